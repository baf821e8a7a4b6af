import { order } from '@catalogue/examples/orders';
import { renderHook } from '@testing-library/react-native';
import { screenReader } from '@/platform/screenReader';
import { getVerdict } from '../rules/verdict';
import { useVerdictReport } from './useVerdictReport';

test('the thanks are spoken also when the screen opens with them', () => {
  const announce = jest.spyOn(screenReader, 'announce');
  const ready = order('a', { status: 'READY' });
  renderHook(() => useVerdictReport(ready, getVerdict({ order: ready })));
  expect(announce.mock.calls).toEqual([['Thank you for your purchase!']]);
});
