import { Linking } from 'react-native';
import { debugLog } from '@/utils/debugLog';
import { installation } from '.';

const storePage = 'itms-apps://store.example/app/id1';

test('the store opens although the phone says that it could not', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockRejectedValue(new Error('not listed'));
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await installation.update(storePage);
  expect(open).toHaveBeenCalledWith(storePage);
});

test('a phone without a store stays where it is', async () => {
  const warn = jest.spyOn(debugLog, 'warn').mockImplementation(() => {});
  jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('no app for it'));
  await installation.update(storePage);
  expect(warn).toHaveBeenCalledTimes(1);
});
