import { runSaga, stdChannel } from 'redux-saga';
import { hideLoading, showLoading } from '@/designSystem/overlays/loading/runningWork';
import { links } from '@/platform/links';
import { storage } from '@/platform/storage';
import { timeZone } from '@/platform/timeZone';
import { followTimeZoneSaga } from './followTimeZone';

const idle = {
  app: { appState: 'active' },
  nav: {
    routeName: 'Root',
    index: 0,
    routes: [{ routeName: 'App', index: 0, routes: [{ routeName: 'Home' }] }],
  },
  profile: { isLoading: false },
  purchase: { isLoadingCheckout: false },
  purchases: { isActivating: false, isLoadingReceivables: false },
};
const onTab = (routeName: string) => ({
  nav: { ...idle.nav, routes: [{ routeName: 'App', index: 0, routes: [{ routeName }] }] },
});
const openTrip = onTab('Trip');
const offline = { app: { ...idle.app, networkState: { isInternetReachable: false } } };

const hasOtherClock = jest.spyOn(timeZone, 'hasOtherClock').mockReturnValue(true);
const forgetLink = jest.spyOn(links, 'forgetInitial');
const startAppAnew = jest.spyOn(timeZone, 'startAppAnew').mockResolvedValue();
beforeEach(() => {
  jest.useFakeTimers();
  startAppAnew.mockClear();
});
afterEach(() => jest.useRealTimers());

function returnToApp(before: object, { isSaved = true, end = () => {}, whileSaving = {} } = {}) {
  let state = { ...idle, ...before };
  const channel = stdChannel();
  const save = async () => {
    if (state !== idle) state = { ...state, ...whileSaving };
    return isSaved;
  };
  const context = { save };
  runSaga({ channel, context, getState: () => state, dispatch: () => {} }, followTimeZoneSaga);
  return async (next = idle) => {
    await jest.advanceTimersByTimeAsync(1000);
    const early = startAppAnew.mock.calls.length;
    state = next;
    end();
    channel.put({ type: 'OVER' });
    await jest.advanceTimersByTimeAsync(1000);
    return [early, startAppAnew.mock.calls.length];
  };
}

test.each([
  [
    'a ticket on show',
    { nav: { ...idle.nav, index: 1, routes: [...idle.nav.routes, { routeName: 'ViewTicket' }] } },
  ],
  ['a look at the tickets', onTab('PurchasesOverview')],
  ['a login', { profile: { isLoading: true } }],
  ['a checkout that a link has left', { purchase: { isLoadingCheckout: true } }],
  ['an activation', { purchases: { isActivating: true, isLoadingReceivables: false } }],
])('the new start waits for the end of %s', async (_, before) => {
  expect(await returnToApp(before)()).toEqual([0, 1]);
});

test('the new start waits for what covers the screen, as the making of a favourite', async () => {
  showLoading();
  expect(await returnToApp({}, { end: hideLoading })()).toEqual([0, 1]);
});

test('the new start leaves no session behind with a token that its refresh has spent', async () => {
  let end = () => {};
  const refresh = new Promise<void>((resolve) => {
    end = resolve;
  });
  void storage.exclusively('refresh', () => refresh);
  expect(await returnToApp({}, { end })()).toEqual([0, 1]);
});

test('without a connection a trip that is open stays until one goes Home, also when that is back', async () => {
  const online = (ms: number) => ({ app: { ...idle.app, onlineSince: Date.now() + ms } });
  expect(await returnToApp(offline)()).toEqual([1, 1]);
  startAppAnew.mockClear();
  const goOn = returnToApp({ ...openTrip, ...offline });
  expect(await goOn({ ...idle, ...openTrip, ...online(800) })).toEqual([0, 0]);
  expect(await goOn()).toEqual([0, 1]);
  // Nor does the new start open what a link had opened, and one has left.
  expect(forgetLink).toHaveBeenCalled();
  startAppAnew.mockClear();
  // It was there all the time, and is only told late.
  expect(await returnToApp({ ...openTrip, ...online(300) })()).toEqual([1, 1]);
});

test('a time zone that the phone learns under the eyes of its traveller is followed at Home alone', async () => {
  hasOtherClock.mockReturnValueOnce(false);
  expect(await returnToApp({})()).toEqual([1, 1]);
  startAppAnew.mockClear();
  hasOtherClock.mockReturnValueOnce(false);
  expect(await returnToApp(openTrip)()).toEqual([0, 1]);
});

test('what could not be saved is not left behind', async () => {
  expect(await returnToApp({}, { isSaved: false })()).toEqual([0, 0]);
});

test.each([
  ['a login begins', { profile: { isLoading: true } }],
  ['the connection of an open trip breaks off', offline],
])('the new start still waits when %s while the app saves', async (_, whileSaving) => {
  expect(await returnToApp(openTrip, { whileSaving })()).toEqual([0, 1]);
});
