/*
 * Checks how the ID token is refreshed across callers, tabs, failures and logouts, with simulated
 * tabs, a mocked provider and simulated time. Most tests sign in, let an hour pass so that the
 * token has to be refreshed, ask for a token through getJWTSaga and move the clock on to the
 * answer. What was saved is checked by opening another tab, which has to read it from the storage.
 * The last group goes through askAsCustomer, which adds a time-out of its own to the refresh.
 */
import { idTokenWith } from '@catalogue/examples/idTokens';
import { hourMs, logIn, openTab, pass, readSecrets, type Tab, tokens } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { ErrorTypes } from '@/errors/codes';
import { translate } from '@/i18n/translate';
import { openId } from '@/platform/openId';
import { OpenIdFailures, type TokenResponse } from '@/platform/openId/types';
import { storage } from '@/platform/storage';
import { setNetworkState } from '@/store/app/actions';
import { delayPromise } from '@/utils/delay';
import { profileApi } from '../api/profileApi';
import { logout, refreshAuthenticationToken } from '../state/profile/actions';
import { initialState } from '../state/profile/reducer';
import { askAsCustomer, type Customer } from './askAsCustomer';
import { getJWTSaga } from './getJWT';

jest.mock('../api/profileApi');
jest.mock('@/designSystem/overlays/alert');

const refusal = Object.assign(new Error('invalid_grant'), { code: OpenIdFailures.refreshRefused });

/** Takes each refresh token once, at the moment it arrives; only the answer takes its time. */
function playProvider({ answerMs = 100, lifeMs = hourMs } = {}) {
  let nth = 0;
  return jest.spyOn(openId, 'refresh').mockImplementation(async (_, { refreshToken }) => {
    // Checked and counted before the delay, as the token is spent on arrival. The first refresh-0
    // matches and earns tokens(1); a second refresh-0 finds nth at 1 and is refused, even while
    // the first answer is still under way.
    const answer = refreshToken === `refresh-${nth}` && tokens(++nth, lifeMs);
    await delayPromise(answerMs);
    if (!answer) throw refusal;
    return answer;
  });
}

async function withExpiredToken(first?: TokenResponse) {
  const tab = await logIn(await openTab(), first);
  await pass(hourMs);
  return tab;
}

/**
 * Starts the call without waiting for it. Its answer stays undefined for as long as the saga runs,
 * and null means that it ended without a token.
 */
const getToken = (tab: Tab, withAlert = false) => tab.run(() => getJWTSaga(withAlert));
const alerts = () => jest.mocked(alert).mock.calls.map(([title]) => title);
const pressOk = () => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.();

beforeEach(() => {
  // A logout counts as done with status 200 alone, so the mocked provider has to answer that.
  jest.mocked(profileApi.logOut).mockResolvedValue({ status: 200 });
});

test('twenty calls at once cause one refresh, and its new token is saved', async () => {
  const refresh = playProvider();
  const tab = await withExpiredToken();
  const calls = Array.from({ length: 20 }, () => getToken(tab));
  await pass(100);
  // A set of one member shows that all twenty callers got the same token.
  expect(new Set(calls.map(({ answer }) => answer))).toEqual(new Set([tokens(1).idToken]));
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(readSecrets()).toContain('refresh-1');
});

test.each([
  ['five minutes', 300_000],
  ['no time at all', 0],
])('a token that lives %s causes no endless refreshes', async (_, lifeMs) => {
  const refresh = playProvider({ lifeMs });
  const tab = await withExpiredToken();
  getToken(tab);
  await pass(59_000);
  // Almost 59 seconds after it came, the token is still handed out, even with a life of zero. Were
  // its expiry alone to count, each call would start another refresh.
  expect(getToken(tab).answer).toBe(tokens(1).idToken);
  await pass(hourMs);
  expect(refresh).toHaveBeenCalledTimes(1);
});

test('a provider that keeps its refresh token is sent the same one again', async () => {
  // takeTokens falls back on the token that was sent when the answer brings none; without that the
  // session could not be refreshed again.
  jest.spyOn(openId, 'refresh').mockResolvedValue({ ...tokens(1, 2 * hourMs), refreshToken: undefined });
  const tab = await withExpiredToken();
  tab.dispatch(refreshAuthenticationToken());
  await pass();
  expect(tab.profile().auth).toMatchObject({ idToken: tokens(1).idToken, refreshToken: 'refresh-0' });
});

// The last column is the refresh token that must be saved afterwards. In the third case the answer
// has no ID token but does bring refresh-1, which has to replace the spent refresh-0 all the same.
test.each<[string, () => Promise<TokenResponse>, string]>([
  ['no connection', () => Promise.reject(new TypeError('Failed to fetch')), 'refresh-0'],
  ['no answer', () => new Promise(() => {}), 'refresh-0'],
  ['an answer without an ID token', async () => ({ refreshToken: 'refresh-1' }), 'refresh-1'],
])('with %s the traveller stays signed in, and is not told to log in', async (_, answer, refreshToken) => {
  const refresh = jest.spyOn(openId, 'refresh').mockImplementation(answer);
  const tab = await withExpiredToken();
  const before = tab.profile();
  const calls = [getToken(tab), getToken(tab, true)];
  await pass(10_000);
  // The first call ends with null. The second shows the alert, and has no answer until its button
  // is pressed.
  expect(calls.map(({ answer }) => answer)).toEqual([null, undefined]);
  expect(alerts()).toEqual([translate('global.errors.connectionUnavailable')]);
  pressOk();
  // With the 10 seconds above this makes 30, enough for the three time-outs after which an
  // unanswered request counts as lost. Any sooner, the later call would join that request and send
  // nothing.
  await pass(20_000);
  expect(calls[1]?.answer).toBeNull();
  expect((await openTab()).profile()).toEqual({ ...before, auth: { ...before.auth, refreshToken } });

  refresh.mockResolvedValue(tokens(2));
  const later = getToken(tab);
  await pass();
  expect(later.answer).toBe(tokens(2).idToken);
  expect(refresh.mock.calls.map(([, sent]) => sent.refreshToken)).toEqual(['refresh-0', refreshToken]);
});

test('whoever is online is told of a busy provider in other words than of a lost connection', async () => {
  jest.spyOn(openId, 'refresh').mockRejectedValue(new Error('slow_down'));
  const tab = await withExpiredToken();
  // The test above sets no network state and gets the text about the connection. Here the
  // connection is known to work, so the general text is expected.
  tab.dispatch(setNetworkState({ isConnected: true, isInternetReachable: true, type: 'wifi' }));
  getToken(tab, true);
  await pass();
  expect(alerts()).toEqual([translate('global.errors.undefined')]);
});

// The optional last column changes the tokens of the first login. In the third case there is no
// refresh token, so the session ends before the provider is asked and the answer given here goes
// unused.
test.each<[string, () => Promise<TokenResponse>, Partial<TokenResponse>?]>([
  ['is refused', () => Promise.reject(refusal), {}],
  ['names no readable user', async () => ({ idToken: idTokenWith({ b_mail: undefined }) }), {}],
  ['has no refresh token to send', async () => tokens(1), { refreshToken: undefined }],
])('a refresh that %s signs out, and the alert asks to log in', async (_, answer, change) => {
  jest.spyOn(openId, 'refresh').mockImplementation(answer);
  const tab = await withExpiredToken({ ...tokens(0), ...change });
  getToken(tab, true);
  await pass();
  expect(alerts()).toEqual([translate('myorvel.loginNeededAlert.title')]);
  expect(tab.profile()).toEqual(initialState);
  expect(readSecrets()).toBe('');
  // endSession does put logout, but a session that ends this way must not lead to a logout request
  // at the provider.
  expect(profileApi.logOut).not.toHaveBeenCalled();
});

// The answer comes after the caller has gone. It is still stored because askProvider is spawned:
// neither a cancelled caller nor the end of the race that joins it stops the request.
test.each([
  ['the caller was cancelled', 100, true],
  ['the time-out', 15_000, false],
  ['the request was given up for lost', 600_000, false],
])('a new refresh token that comes after %s is kept', async (_, answerMs, isCancelled) => {
  playProvider({ answerMs });
  const tab = await withExpiredToken();
  const call = getToken(tab);
  if (isCancelled) call.cancel();
  await pass(answerMs);
  expect(call.answer).toBeFalsy();
  expect((await openTab()).profile().auth?.refreshToken).toBe('refresh-1');
});

test('a second try joins a slow refresh, and does not send the spent token again', async () => {
  const refresh = playProvider({ answerMs: 15_000 });
  const tab = await withExpiredToken();
  getToken(tab);
  await pass(11_000);
  // The first caller has given up by now, but its request is still open. Sending refresh-0 again
  // would be refused and would end the session; joining gets the answer after another 4 seconds.
  const second = getToken(tab);
  await pass(4000);
  expect(second.answer).toBe(tokens(1).idToken);
  expect(refresh).toHaveBeenCalledTimes(1);
});

test.each([
  ['this tab', false],
  ['another tab', true],
])('a refresh that answers after a logout in %s signs nobody in', async (_, isOtherTab) => {
  playProvider({ answerMs: 5000 });
  const [tab, other] = [await withExpiredToken(), await openTab()];
  const call = getToken(tab);
  await pass(1000);
  // The answer arrives 4 seconds later. By then the stored refresh token is no longer the one that
  // was sent, so isSameSession turns the answer down; for the other tab it learns this through
  // saveNow.
  (isOtherTab ? other : tab).dispatch(logout());
  await pass(5000);
  expect([call.answer, tab.profile(), readSecrets()]).toEqual([null, initialState, '']);
});

// The number picks the provider's reaction: it expects refresh-0, so a session with refresh-5 is
// refused, while one with refresh-0 is answered with tokens(1). Neither may touch the session of
// refresh-6.
test.each([
  ['a refusal', 'this tab', 5],
  ['a refusal', 'another tab', 5],
  ['an answer', 'another tab', 0],
])('%s that comes after a new login in %s leaves that alone', async (_, where, nth) => {
  playProvider({ answerMs: 5000 });
  const [tab, other] = [await withExpiredToken(tokens(nth)), await openTab()];
  getToken(tab);
  await pass(1000);
  await logIn(where === 'this tab' ? tab : other, tokens(6));
  await pass(5000);
  expect((await openTab()).profile().auth?.refreshToken).toBe('refresh-6');
});

test('two tabs never refresh with the same token', async () => {
  const refresh = playProvider();
  const [one, two] = [await withExpiredToken(), await openTab()];
  const calls = [getToken(one), getToken(two)];
  // 100 ms for the answer, and an hour for the new token to need a refresh in its turn.
  await pass(hourMs + 100);
  expect(calls.map(({ answer }) => answer)).toEqual([tokens(1).idToken, tokens(1).idToken]);

  // Each tab has to send what the other one got: the first turn sends refresh-1, and the second
  // refresh-2. A tab that relied on its own memory would send refresh-1 twice and be refused.
  for (const tab of [two, one]) {
    getToken(tab);
    await pass(hourMs + 100);
  }
  expect(refresh.mock.calls.map(([, sent]) => sent.refreshToken)).toEqual([
    'refresh-0',
    'refresh-1',
    'refresh-2',
  ]);
});

test('the token is not spent while the storage fails, but is where nothing is ever stored', async () => {
  const refresh = playProvider();
  const tab = await withExpiredToken();
  // The failing read makes saveIfLasting answer false. refreshUnlessDone then stops before it
  // asks, since a new token that can't be saved would leave the other tabs with a spent one.
  jest.spyOn(storage, 'get').mockRejectedValueOnce(new Error('locked'));
  const whileLocked = getToken(tab);
  await pass(1000);
  expect([whileLocked.answer, refresh.mock.calls]).toEqual([null, []]);

  // Where the storage doesn't last there is no saved copy to fall behind, so the refresh goes
  // ahead.
  jest.spyOn(storage, 'isLasting').mockResolvedValue(false);
  const inMemory = getToken(tab);
  await pass(100);
  expect(inMemory.answer).toBe(tokens(1).idToken);
});

describe('a customer call', () => {
  const options = { type: ErrorTypes.MYORVEL_GET_USER_ERROR, timeoutMs: 2000, showLoginNeededAlert: false };
  const ask = (tab: Tab, ms: number) =>
    tab.run(() => askAsCustomer((customer: Customer) => delayPromise(ms).then(() => customer), options));

  test('gets a fresh token, and its whole time-out after the refresh', async () => {
    playProvider({ answerMs: 5000 });
    const tab = await withExpiredToken();
    // The time-out is 2000 ms and the refresh takes 5000. If the clock ran from the call, both
    // would fail; as it starts after the refresh, 1999 is in time and 2001 is not. The 8000 below
    // cover the longest course, 7001.
    const [quick, slow] = [ask(tab, 1999), ask(tab, 2001)];
    await pass(8000);
    expect(quick.answer).toMatchObject({
      jwt: tokens(1).idToken,
      user: { id: 'ada' },
      loginToken: 'her-login-token',
    });
    expect(slow.failure).toMatchObject({ name: options.type, category: 'TIME_OUT' });
  });

  test('has no answer for a traveller who has gone since, and asks nothing for nobody', async () => {
    const tab = await logIn(await openTab());
    const call = ask(tab, 1000);
    tab.dispatch(logout());
    await pass(1000);
    // The second call is made with nobody signed in, and has its null at once, without any time
    // passing.
    expect([call.answer, ask(tab, 1000).answer]).toEqual([null, null]);
  });
});
