import { idTokenWith } from '@catalogue/examples/idTokens';
import { hourMs, logIn, openTab, pass, readSecrets, type Tab, tokens } from '@catalogue/sessionKit';
import type { Action } from '@reduxjs/toolkit';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { initTicketPurchase, redeemVoucherEnd, redeemVoucherStart } from '@/features/BuyTicket/state/actions';
import { resetTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { openId } from '@/platform/openId';
import { OpenIdFailures, USER_CANCELLED } from '@/platform/openId/types';
import { storage } from '@/platform/storage';
import { logError, logoutUser, registerUser } from '@/services/crashReporting';
import { setCurrentLanguage, showToast } from '@/store/app/actions';
import { saveNow } from '@/store/saveNow';
import { delayPromise } from '@/utils/delay';
import { profileApi } from '../api/profileApi';
import { routeAfterLogin } from '../rules/afterLogin';
import { loadTravelerCardsSuccess, login, logout, setTempEmail } from '../state/profile/actions';
import { initialState } from '../state/profile/reducer';
import { getSignedInUser, isAuthenticated } from '../state/profile/selectors';

jest.mock('../api/profileApi');
jest.mock('@/services/crashReporting');
jest.mock('@/config/settings', () => ({
  ...jest.requireActual('@/config/settings'),
  isInstabugEnabled: () => true,
  isInstabugJSErrorLoggingEnabled: () => true,
}));

const toasts = (tab: Tab) => tab.heard.filter(showToast.match).map(({ payload }) => payload.text);
const isCovered = () => runningWork.get().count > 0;

describe('a login', () => {
  test('outlasts a restart, with no token in the record, and the crash reporter learns of it', async () => {
    const tab = await openTab();
    tab.dispatch(setCurrentLanguage('en'));
    await logIn(tab);
    expect(openId.authorize).toHaveBeenCalledWith(
      expect.objectContaining({ additionalParameters: { prompt: 'login', ui_locales: 'en' } }),
    );
    expect(registerUser).toHaveBeenCalledWith(expect.objectContaining({ email: 'ada@mail.example' }));
    expect(await storage.get('root')).not.toMatch(/signature|refresh-0|her-login-token/);
    expect((await openTab()).profile()).toEqual(tab.profile());
    expect(tab.profile()).toMatchObject({
      isAuthenticated: true,
      isLoading: false,
      loginToken: 'her-login-token',
    });
  });

  test('holds in a tab that had missed the same traveller’s logout', async () => {
    const [one, stale] = [await logIn(await openTab()), await openTab()];
    one.dispatch(logout());
    await pass();
    await logIn(stale, tokens(1));
    expect((await openTab()).profile().auth?.refreshToken).toBe('refresh-1');
  });

  test.each([
    ['MyOrvelThanksForSignUp', 'MyOrvelOverview'],
    ['Home', 'Home'],
  ] as const)('that ends over %s leaves the traveller signed in on %s', async (behind, expected) => {
    const tab = await openTab();
    tab.dispatch(navigate(behind));
    await logIn(tab);
    expect(getActiveRoute(tab.getState()).routeName).toBe(expected);
    expect([isAuthenticated(tab.getState()), toasts(tab), isCovered()]).toEqual([true, [], false]);
  });

  test.each([
    ["a purchase's own page, though a voucher has ended that", redeemVoucherEnd(), {}, 'Checkout'],
    [
      'that of the purchases, though a purchase was left open',
      initTicketPurchase({}),
      { from: 'PurchasesOverview' },
      'PurchasesOverview',
    ],
  ])('on %s, leads back there', async (_, before, params, expected) => {
    const tab = await openTab();
    tab.dispatch(navigate('AccountLogin', params));
    tab.dispatch(before);
    await logIn(tab);
    expect(getActiveRoute(tab.getState()).routeName).toBe(expected);
  });

  test('is not asked for again on its page of who has logged in through another tab', async () => {
    const [tab, other] = [await openTab(), await openTab()];
    tab.dispatch(navigate('AccountLogin'));
    await logIn(other);
    tab.run(saveNow);
    await pass();
    tab.dispatch(login());
    await pass();
    expect(openId.authorize).toHaveBeenCalledTimes(1);
    expect(getActiveRoute(tab.getState()).routeName).toBe('Checkout');
  });

  const toLogin = navigate('AccountLogin');
  const toPurchasesLogin = navigate('AccountLogin', { from: 'PurchasesOverview' });
  const toVoucherLogin = navigate('VoucherLogin');
  const confirm = navigate('AccountSignupConfirmation');

  test.each<[string, string, Action[], { address?: string; ageMs?: number }?]>([
    ['the login page', 'Checkout', [toLogin]],
    ['"Please confirm"', 'Checkout', [toLogin, confirm]],
    ['a second mail', 'Checkout', [toLogin, navigate('MyOrvelActivationEmailSuccess')]],
    ["the purchases' login page", 'PurchasesOverview', [toPurchasesLogin, confirm]],
    ['a voucher to exchange', 'VoucherOverview', [redeemVoucherStart(), toVoucherLogin, confirm]],
    ['what was opened since', 'Home', [toLogin, navigate('Home')]],
    [
      "somebody else's mail",
      'AccountSignupConfirmation',
      [toLogin, confirm],
      { address: 'bram@mail.example' },
    ],
    ['a mail of this morning', 'AccountSignupConfirmation', [toLogin, confirm], { ageMs: 3 * hourMs }],
  ])('by the link of a mail, in another tab, leads from %s to %s', async (_, expected, moves, mail = {}) => {
    const [tab, unasked, other] = [await openTab(), await openTab(), await openTab()];
    tab.dispatch(setTempEmail(mail.address ?? 'Ada@mail.example'));
    for (const move of moves) tab.dispatch(move);
    unasked.dispatch(toLogin);
    await pass(mail.ageMs);
    await logIn(other);
    for (const waiting of [tab, unasked]) waiting.run(saveNow);
    await pass();
    const routes = [tab, unasked].map(({ getState }) => getActiveRoute(getState()).routeName);
    expect(routes).toEqual([expected, 'AccountLogin']);
    expect(openId.authorize).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['AccountLogin', false, 'PurchasesOverview'],
    ['AccountLogin', true, 'Checkout'],
    ['ProductSelection', true, 'ProductSelection'],
    ['VoucherLogin', true, 'VoucherOverview'],
    ['PurchasesOverview', false, undefined],
  ])('from %s, purchasing %s, leads to %s', (route, isPurchasing, expected) => {
    expect(routeAfterLogin(route, isPurchasing)).toBe(expected);
  });

  const failing = (message: string, code?: string) => () =>
    Promise.reject(Object.assign(new Error(message), { code }));

  test.each([
    ['is closed', failing(USER_CANCELLED), 'UNKNOWN', 0],
    ['is refused', failing('no', OpenIdFailures.loginRefused), 'FAILED_AUTHENTICATION', 0],
    ['has no connection', failing('Failed to fetch'), 'UNKNOWN', 1],
    ['brings no ID token', async () => ({}), 'NO_DATA_RETURN', 0],
    ['names nobody', async () => ({ idToken: idTokenWith({ b_clientId: undefined }) }), 'NO_DATA_RETURN', 0],
  ])('that %s ends with the toast', async (_, authorize, category, reports) => {
    jest.spyOn(openId, 'authorize').mockImplementation(authorize);
    const tab = await openTab();
    tab.dispatch(login());
    await pass();
    expect(tab.profile()).toMatchObject({ isAuthenticated: false, isLoading: false, error: { category } });
    expect([toasts(tab), isCovered()]).toEqual([[translate('myorvel.errors.LOGIN_ERROR')], false]);
    expect(logError).toHaveBeenCalledTimes(reports);
  });

  test('that is closed signs nobody out who is signed in already', async () => {
    const tab = await logIn(await openTab());
    const before = tab.profile();
    jest.spyOn(openId, 'authorize').mockImplementation(failing(USER_CANCELLED));
    tab.dispatch(login());
    await pass();
    expect([tab.profile(), toasts(tab)]).toEqual([before, [translate('myorvel.errors.LOGIN_ERROR')]]);
  });
});

describe('a logout', () => {
  test.each([
    ['is confirmed', async () => ({ status: 200 }), 'myorvel.success.LOGOUT_SUCCESS'],
    ['gets an error', async () => ({ status: 503 }), 'myorvel.errors.LOGOUT_ERROR'],
    ['has no connection', () => Promise.reject(new Error('offline')), 'myorvel.errors.LOGOUT_ERROR'],
    ['gets no answer', () => new Promise<never>(() => {}), 'myorvel.errors.LOGOUT_ERROR'],
  ] as const)('that %s leaves nothing to the next person', async (_, answer, text) => {
    jest.mocked(profileApi.logOut).mockImplementation(answer);
    const tab = await logIn(await openTab());
    tab.dispatch(loadTravelerCardsSuccess([{ cardNumber: 'her-card' }]));
    await pass();
    tab.dispatch(logout());
    await pass(10_000);

    expect(profileApi.logOut).toHaveBeenCalledWith(tokens(0).idToken);
    expect({ ...tab.profile(), error: null }).toEqual(initialState);
    expect(`${await storage.get('root')} ${readSecrets()}`).not.toMatch(/ada|her-|refresh-0/i);
    expect(logoutUser).toHaveBeenCalled();
    expect(tab.heard).toContainEqual(resetTrivoVoucherBasket());
    expect([toasts(tab), isCovered()]).toEqual([[translate(text)], false]);
  });

  test('holds when the app is closed while the provider keeps it waiting', async () => {
    jest.mocked(profileApi.logOut).mockReturnValue(new Promise(() => {}));
    const tab = await logIn(await openTab());
    tab.dispatch(logout());
    await pass();
    expect([(await openTab()).profile(), readSecrets()]).toEqual([initialState, '']);
  });

  test.each([
    ['', undefined],
    [', though somebody else has logged in there since,', 'bo'],
  ])('in another tab%s clears here too what is never saved', async (_, next) => {
    jest.mocked(profileApi.logOut).mockResolvedValue({ status: 200 });
    const [tab, other] = [await logIn(await openTab()), await openTab()];
    other.dispatch(logout());
    await pass();
    if (next) await logIn(other, { ...tokens(1), idToken: idTokenWith({ b_clientId: next }) });
    tab.run(saveNow);
    await pass();
    expect(tab.heard).toContainEqual(resetTrivoVoucherBasket());
    expect(logoutUser).toHaveBeenCalledTimes(2);
    expect(tab.profile()).toEqual(other.profile());
    expect(getSignedInUser(tab.getState())?.id).toBe(next);
  });

  test('leaves alone who has signed in through another tab while it waited', async () => {
    jest.mocked(profileApi.logOut).mockReturnValue(new Promise(() => {}));
    const tab = await logIn(await openTab());
    tab.dispatch(logout());
    await pass();
    await logIn(await openTab(), tokens(1));
    await pass(10_000);
    expect(tab.profile()).toMatchObject({ isLoading: false, auth: { refreshToken: 'refresh-1' } });
  });

  test('ends a purchase that a link has left: the next login does not lead to its basket', async () => {
    jest.mocked(profileApi.logOut).mockResolvedValue({ status: 200 });
    const tab = await logIn(await openTab());
    tab.dispatch(initTicketPurchase({}));
    tab.dispatch(navigate('ProductSelection'));
    tab.dispatch(navigate('MyOrvelOverview'));
    tab.dispatch(logout());
    await pass();
    await logIn(tab, tokens(1));
    expect(getActiveRoute(tab.getState()).routeName).toBe('MyOrvelOverview');
  });

  test('that could not be saved is not called a success', async () => {
    jest.mocked(profileApi.logOut).mockResolvedValue({ status: 200 });
    const tab = await logIn(await openTab());
    jest.spyOn(storage, 'set').mockRejectedValue(new Error('full'));
    tab.dispatch(logout());
    await pass();
    expect(toasts(tab)).toEqual([translate('myorvel.errors.LOGOUT_ERROR')]);
  });

  test('is not called done before it is saved', async () => {
    jest.mocked(profileApi.logOut).mockResolvedValue({ status: 200 });
    const tab = await logIn(await openTab());
    jest.spyOn(storage, 'set').mockImplementationOnce(() => delayPromise(1000));
    tab.dispatch(logout());
    await pass(999);
    expect([toasts(tab), isCovered()]).toEqual([[], true]);
    await pass(1);
    expect([toasts(tab).length, isCovered()]).toEqual([1, false]);
  });
});
