import { remoteConfig } from '@/config/remoteConfig';
import { getActiveRoute } from '@/navigation/selectors';
import { links } from '@/platform/links';
import { storage } from '@/platform/storage';
import { createStore } from '@/store/root/store';
import { startApp } from './startSteps';

jest.mock('@/platform/storage', () => ({ storage: { set: async () => {} } }));
jest.mock('@/designSystem/typography/loadFonts', () => ({ loadFonts: async () => {} }));

test('a step that fails or hangs does not stop the start, and a link that comes meanwhile opens at its end', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const onLink = jest.spyOn(links, 'onLink').mockReturnValue(() => {});
  jest.spyOn(remoteConfig, 'init').mockRejectedValue(new Error('no connection'));
  storage.get = () => new Promise(() => {});

  const store = createStore();
  const started = startApp(store);
  onLink.mock.calls[0]?.[0]('velmora://purchases');
  await jest.advanceTimersByTimeAsync(14_000);
  expect(getActiveRoute(store.getState()).routeName).toBe('SplashScreen');
  await jest.advanceTimersByTimeAsync(1000);
  await started;
  expect(getActiveRoute(store.getState()).routeName).toBe('PurchasesOverview');
});
