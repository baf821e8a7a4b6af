import { remoteConfig } from '@/config/remoteConfig';
import { linkRouter } from '@/navigation/root/links/linkRouter';
import { getActiveRoute } from '@/navigation/selectors';
import { links } from '@/platform/links';
import { storage } from '@/platform/storage';
import { createStore } from '@/store/root/store';
import { startApp } from './startSteps';

jest.mock('@/platform/storage', () => ({ storage: { set: async () => {} } }));
jest.mock('@/designSystem/typography/loadFonts', () => ({ loadFonts: async () => {} }));

test('a step that fails or hangs does not stop the start, and a link that comes meanwhile waits for the version gate', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const onLink = jest.spyOn(links, 'onLink').mockReturnValue(() => {});
  jest.spyOn(remoteConfig, 'init').mockRejectedValue(new Error('no connection'));
  storage.get = () => new Promise(() => {});

  const store = createStore();
  const started = startApp(store);
  onLink.mock.calls[0]?.[0]('velmora://purchases');
  await jest.advanceTimersByTimeAsync(15_000);
  await started;
  expect(getActiveRoute(store.getState()).routeName).toBe('SplashScreen');
  linkRouter.start();
  await jest.advanceTimersByTimeAsync(0);
  expect(getActiveRoute(store.getState()).routeName).toBe('PurchasesOverview');
});
