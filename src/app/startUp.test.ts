import { configureStore } from '@reduxjs/toolkit';
import { remoteConfig } from '@/config/remoteConfig';
import { navigate } from '@/navigation/actions';
import { linkRouter } from '@/navigation/root/links/linkRouter';
import { reducer as nav } from '@/navigation/root/reducer';
import { getActiveRoute } from '@/navigation/selectors';
import type { RootState } from '@/store/state';
import { delayPromise } from '@/utils/delay';
import { checkAndContinue, thawIfSupported } from './startUp';
import { isVersionSupported } from './versionGate';

jest.mock('./versionGate', () => ({ isVersionSupported: jest.fn(() => true) }));

const createStore = () =>
  configureStore({ reducer: { nav } }) as unknown as Parameters<typeof checkAndContinue>[0];
const openRoute = ({ getState }: { getState: () => RootState }) => getActiveRoute(getState()).routeName;

test.each<[string, typeof linkRouter.evaluateUrl]>([
  ['that no route handles', async () => false],
  ['that fails', async () => Promise.reject(new Error('broken'))],
  ['that takes its time', () => new Promise(() => {})],
])('a launching link %s leads to the tabs', async (_, evaluateUrl) => {
  const store = createStore();
  jest.spyOn(linkRouter, 'evaluateUrl').mockImplementation(evaluateUrl);
  await checkAndContinue(store, Promise.resolve('velmora://somewhere'));
  expect(openRoute(store)).toBe('Home');
});

test('what a launching link opens stays on top, and can tell that it started the app', async () => {
  const store = createStore();
  let routeAtStart = '';
  jest.spyOn(linkRouter, 'evaluateUrl').mockImplementation(async () => {
    routeAtStart = openRoute(store);
    store.dispatch(navigate('VoucherOverview'));
    return true;
  });
  await checkAndContinue(store, Promise.resolve('velmora://voucher'));
  expect([routeAtStart, openRoute(store)]).toEqual(['SplashScreen', 'VoucherOverview']);
});

test('a phone that is slow to tell the launching link does not hold the start, and the link still opens', async () => {
  const store = createStore();
  jest
    .spyOn(linkRouter, 'evaluateUrl')
    .mockImplementation(async () => Boolean(store.dispatch(navigate('ViewTicket'))));
  let tell = (_: string) => {};
  await checkAndContinue(
    store,
    new Promise((resolve) => {
      tell = resolve;
    }),
  );
  expect(openRoute(store)).toBe('Home');
  tell('velmora://ticket');
  await delayPromise(0);
  expect(openRoute(store)).toBe('ViewTicket');
});

test('an app that is about to stop asks anew, however young the last answer is', async () => {
  const store = createStore();
  const refresh = jest.spyOn(remoteConfig, 'refresh');
  jest.mocked(isVersionSupported).mockReturnValueOnce(false);
  await checkAndContinue(store, Promise.resolve(null));
  expect(refresh).toHaveBeenCalledWith({ isUrgent: true });
  expect(openRoute(store)).toBe('Home');
});

test('an app that is too old lets no link through', async () => {
  const store = createStore();
  const start = jest.spyOn(linkRouter, 'start');
  jest.mocked(isVersionSupported).mockReturnValueOnce(false).mockReturnValueOnce(false);
  await checkAndContinue(store, Promise.resolve('velmora://purchases'));
  expect(openRoute(store)).toBe('AppVersionFreezeScreen');
  expect(start).not.toHaveBeenCalled();
});

test('an app that was stopped starts anew once, however late a second return is answered', async () => {
  const store = createStore();
  store.dispatch(navigate('AppVersionFreezeScreen'));
  await thawIfSupported(store);
  expect(openRoute(store)).toBe('SplashScreen');
  store.dispatch(navigate('ViewTicket'));
  await thawIfSupported(store);
  expect(openRoute(store)).toBe('ViewTicket');
});
