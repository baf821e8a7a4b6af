/*
 * Renders the report hook for an order that moves from CONFIRMED to READY, and listens to what the
 * screen reader is told at each step.
 */
import { order } from '@catalogue/examples/orders';
import { act, renderHook } from '@testing-library/react-native';
import type { Order } from '@/features/Sales/records/orders';
import { screenReader } from '@/platform/screenReader';
import { getVerdict } from '../rules/verdict';
import { useVerdictReport } from './useVerdictReport';

test('thanks that come later are spoken, for the focus is on the title already', () => {
  jest.useFakeTimers();
  const announce = jest.spyOn(screenReader, 'announce');
  const { rerender } = renderHook(
    (status: Order['status']) => {
      const shown = order('a', { status });
      useVerdictReport(shown, getVerdict({ order: shown }));
    },
    { initialProps: 'CONFIRMED' },
  );
  // Fake time moves on by a second before the check, so that an announcement that waits on a timer
  // would have come by now. Without this step the silence would prove little.
  act(() => jest.advanceTimersByTime(1000));
  expect(announce).not.toHaveBeenCalled();
  rerender('READY');
  act(() => jest.advanceTimersByTime(1000));
  expect(announce.mock.calls.map(([text]) => text)).toEqual(['Thank you for your purchase!']);
  jest.useRealTimers();
});
