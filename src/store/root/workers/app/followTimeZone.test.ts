import { runSaga, stdChannel } from 'redux-saga';
import { hideLoading, showLoading } from '@/designSystem/overlays/loading/runningWork';
import { storage } from '@/platform/storage';
import { timeZone } from '@/platform/timeZone';
import { followTimeZoneSaga } from './followTimeZone';

const idle = {
  app: { appState: 'active' },
  nav: { routeName: 'Root', index: 0, routes: [{ routeName: 'App' }] },
  profile: { isLoading: false },
  purchase: { isLoadingCheckout: false },
  purchases: { isActivating: false, isLoadingReceivables: false },
};

jest.spyOn(timeZone, 'hasOtherClock').mockReturnValue(true);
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
  return async () => {
    await jest.advanceTimersByTimeAsync(1000);
    const early = startAppAnew.mock.calls.length;
    state = idle;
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

test('without a connection the new start waits for the next return', async () => {
  const app = { ...idle.app, networkState: { isInternetReachable: false } };
  expect(await returnToApp({ app })()).toEqual([0, 0]);
});

test('what could not be saved is not left behind', async () => {
  expect(await returnToApp({}, { isSaved: false })()).toEqual([0, 0]);
});

test('the new start waits for a login that begins while the app saves', async () => {
  expect(await returnToApp({}, { whileSaving: { profile: { isLoading: true } } })()).toEqual([0, 1]);
});
