import { isHapticFeedbackEnabled } from '@/config/settings';
import { haptics } from '@/platform/haptics';
import { HapticEvents, triggerHaptic } from './haptics';

jest.mock('@/config/settings', () => ({ isHapticFeedbackEnabled: jest.fn(() => true) }));
jest.mock('@/platform/device', () => ({ isIos: false }));
jest.mock('@/platform/haptics', () => ({
  haptics: { impact: jest.fn(), notification: jest.fn(), selection: jest.fn() },
}));
const { impact, notification, selection } = jest.mocked(haptics);

test('each event has its feedback; a selection is felt as a light knock on Android', () => {
  triggerHaptic(HapticEvents.SALES_PAYMENT_FAILED);
  triggerHaptic(HapticEvents.TRIP_BUY_TICKET);
  triggerHaptic(HapticEvents.CHECKED_TABLE_VIEW_CELL);
  expect(notification.mock.calls).toEqual([['error']]);
  expect(impact.mock.calls).toEqual([['medium'], ['light']]);

  jest.requireMock<{ isIos: boolean }>('@/platform/device').isIos = true;
  triggerHaptic(HapticEvents.TAB_SWITCH);
  expect(selection).toHaveBeenCalledTimes(1);
});

test('nothing is felt while it is switched off', () => {
  jest.mocked(isHapticFeedbackEnabled).mockReturnValue(false);
  Object.values(HapticEvents).forEach(triggerHaptic);
  for (const feedback of [impact, notification, selection]) expect(feedback).not.toHaveBeenCalled();
});
