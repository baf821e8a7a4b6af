import { remoteConfig } from '@/config/remoteConfig';
import { initUser } from '@/features/MyOrvel/state/profile/actions';
import { reset } from '@/navigation/actions';
import { linkRouter } from '@/navigation/root/links/linkRouter';
import { getActiveRoute } from '@/navigation/selectors';
import { links } from '@/platform/links';
import { storage } from '@/platform/storage';
import { togglePermissionsModalShowed } from '@/store/app/actions';
import { createStore } from '@/store/root/store';
import { startApp } from './startSteps';

jest.mock('@/designSystem/typography/loadFonts', () => ({ loadFonts: async () => {} }));

test('a step that fails or hangs does not stop the start, and a link that comes meanwhile waits for the version gate', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'error').mockImplementation(() => {});
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const onLink = jest.spyOn(links, 'onLink').mockReturnValue(() => {});
  jest.spyOn(remoteConfig, 'init').mockRejectedValue(new Error('no connection'));
  jest.spyOn(storage, 'exclusively').mockReturnValueOnce(new Promise(() => {}));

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

test('the traveller is made known when the saved state is there, also when the start did not wait for it', async () => {
  jest.useFakeTimers();
  const read = jest.spyOn(storage, 'get').mockRejectedValue(new Error('locked'));
  const store = createStore();
  const dispatch = jest.spyOn(store, 'dispatch');
  const started = startApp(store);
  await jest.advanceTimersByTimeAsync(15_000);
  const stop = await started;
  expect(dispatch).not.toHaveBeenCalledWith(initUser());

  read.mockResolvedValue(null);
  await jest.advanceTimersByTimeAsync(30_000);
  expect(dispatch).toHaveBeenCalledWith(initUser());
  stop();
});

test("what changes while the app's window is gone is saved", async () => {
  jest.useFakeTimers();
  jest.spyOn(storage, 'get').mockResolvedValue(null);
  const write = jest.spyOn(storage, 'set').mockResolvedValue();
  const store = createStore();
  const started = startApp(store);
  await jest.advanceTimersByTimeAsync(15_000);
  (await started)();

  store.dispatch(togglePermissionsModalShowed(true));
  await jest.advanceTimersByTimeAsync(0);
  expect(write.mock.lastCall?.[1]).toContain('"permissionModalShowed":true');
});

test('after a purchase, which leaves no start screen beneath, a new window still opens its link', async () => {
  jest.useFakeTimers();
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  jest.spyOn(links, 'initial').mockResolvedValue('velmora://purchases');
  const open = jest.spyOn(linkRouter, 'evaluateUrl').mockResolvedValue(true);
  const store = createStore();
  store.dispatch(reset([{ routeName: 'App' }]));
  startApp(store);
  await jest.advanceTimersByTimeAsync(15_000);
  expect(open).toHaveBeenCalledWith('velmora://purchases');
});
