import { AndroidHaptics, performAndroidHapticsAsync } from 'expo-haptics';
import { haptics } from '.';

jest.mock('../device', () => ({ isIos: false }));
jest.mock('expo-haptics', () => ({
  ...jest.requireActual('../../../node_modules/expo-haptics/src/Haptics.types'),
  performAndroidHapticsAsync: jest.fn(),
}));
const perform = jest.mocked(performAndroidHapticsAsync);

test.each(['success', 'error'] as const)('before Android 11 a %s is felt too', async (kind) => {
  const felt: AndroidHaptics[] = [];
  perform.mockImplementation(async (type) => {
    const isNew = type === AndroidHaptics.Confirm || type === AndroidHaptics.Reject;
    if (isNew) throw new Error('A haptics engine is not available on this device');
    felt.push(type);
  });
  haptics.notification(kind);
  await new Promise(process.nextTick);
  expect(felt).toEqual([AndroidHaptics.Long_Press]);
});
