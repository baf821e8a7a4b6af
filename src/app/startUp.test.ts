import { configureStore } from '@reduxjs/toolkit';
import { navigate } from '@/navigation/actions';
import { linkRouter } from '@/navigation/root/links/linkRouter';
import { reducer as nav } from '@/navigation/root/reducer';
import { getActiveRoute } from '@/navigation/selectors';
import type { RootState } from '@/store/state';
import { leaveStartScreen } from './startUp';

jest.mock('./versionGate', () => ({ isVersionSupported: () => true }));

const createStore = () =>
  configureStore({ reducer: { nav } }) as unknown as Parameters<typeof leaveStartScreen>[0];
const openRoute = ({ getState }: { getState: () => RootState }) => getActiveRoute(getState()).routeName;

beforeAll(() => linkRouter.start());

test.each<[string, typeof linkRouter.evaluateUrl]>([
  ['that no route handles', async () => false],
  ['that fails', async () => Promise.reject(new Error('broken'))],
  ['that takes its time', () => new Promise(() => {})],
])('a launching link %s leads to the tabs', async (_, evaluateUrl) => {
  const store = createStore();
  jest.spyOn(linkRouter, 'evaluateUrl').mockImplementation(evaluateUrl);
  await leaveStartScreen(store, 'velmora://somewhere');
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
  await leaveStartScreen(store, 'velmora://voucher');
  expect([routeAtStart, openRoute(store)]).toEqual(['SplashScreen', 'VoucherOverview']);
});
