import { act, render, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { WebPage } from '@/platform/webPage';
import { PaymentPage } from './PaymentPage';

jest.mock('@/platform/webPage', () => ({ WebPage: () => null, isPageInApp: true }));

test('a pull reloads only while the page says that it is at its top', () => {
  const page = { ref: null, address: 'https://pay.example', title: 'Pay', shouldLoad: () => true };
  render(<PaymentPage {...page} onClosed={() => {}} onRefresh={() => {}} />);
  const canPull = () => screen.UNSAFE_getByType(RefreshControl).props.enabled;
  expect(canPull()).toBe(false);

  for (const [message, isEnabled] of [
    ['{"scrollTop":0}', true],
    ['no JSON', true],
    ['null', true],
    ['{"height":40}', true],
    ['{"scrollTop":40}', false],
  ] as const) {
    act(() => screen.UNSAFE_getByType(WebPage).props.onMessage(message));
    expect([message, canPull()]).toEqual([message, isEnabled]);
  }
});
