import { hourMs, logIn, openTab, pass, type Tab } from '@catalogue/sessionKit';
import type { Action } from '@reduxjs/toolkit';
import { Alert } from 'react-native';
import { loading } from '@/designSystem/overlays/loading';
import { type TextKey, translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { openId } from '@/platform/openId';
import { crashReporter } from '@/services/crashReporting/crashReporter';
import { getSessionIdFromUser } from '@/services/headers';
import { setCurrentLanguage, setNetworkState } from '@/store/app/actions';
import { saveNow } from '@/store/saveNow';
import { answer } from '../../../../sandbox/answer';
import { writeIdToken } from '../../../../sandbox/identity/tokens';
import { accountWithEmail, resetAccounts } from '../../../../sandbox/profile/accounts';
import { examplePassword, travellers, type User } from '../../../../sandbox/profile/travellers';
import { cardsOf } from '../../../../sandbox/sales/travelerCards';
import type { SignupValues } from '../records';
import * as actions from '../state/profile/actions';

/* The account's forms and the travel cards, against the sandbox's services. */

const mirel = travellers.withOneCard;
const newcomer: SignupValues = {
  firstname: 'Ilvane',
  lastname: 'Dorrask',
  email: 'ilvane@post.example',
  birthdate: '1990-03-02',
  gender: 'F',
  language: 'G',
  isPromoAllowed: true,
  password: 'Her-secret-1',
};

const signUp = actions.signup(newcomer);
const reset = actions.resetPass(mirel.email);
const change = actions.changePass({ currentPassword: examplePassword, newPassword: 'Her-secret-2' });
const sendMail = actions.sendEmail({ email: mirel.email });
const confirm = actions.confirmEmail(`https://www.orvel.example/confirm?clientId=${mirel.id}`);
const update = actions.updateUser({ email: mirel.email, language: 'F', isPromoAllowed: false });

let tab: Tab;
let requests: Request[];
/** Stands between the app and the two GraphQL services. */
let network: (request: Request) => Promise<Response>;

const never = () => new Promise<never>(() => {});
const answering = (body: object) => async () => Response.json(body);

const alerts = () => jest.mocked(Alert.alert).mock.calls.map(([title]) => title);
const texts = (...keys: TextKey[]) => keys.map((key) => translate(key));
const route = () => getActiveRoute(tab.getState()).routeName;
const overlays = () =>
  jest.mocked(loading.show).mock.calls.length - jest.mocked(loading.hide).mock.calls.length;

async function submit(action: Action, ms = 100) {
  tab.dispatch(action);
  await pass(ms);
}

function logInAs(user: User, lifeMs = hourMs) {
  const session = { iss: 'sandbox', aud: 'app', sub: user.id, sid: '1', scope: 'openid b_fullProfile' };
  return logIn(tab, {
    idToken: writeIdToken(session, user, lifeMs / 1000),
    accessTokenExpirationDate: new Date(Date.now() + lifeMs).toISOString(),
    refreshToken: 'refresh',
  });
}

beforeEach(async () => {
  resetAccounts();
  requests = [];
  network = answer;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    if (!String(url).endsWith('/graphql')) return new Response();
    const request = new Request(String(url), options);
    requests.push(request.clone());
    return network(request);
  });
  jest.spyOn(Alert, 'alert').mockImplementation((_, __, buttons) => buttons?.[0]?.onPress?.());
  jest.spyOn(loading, 'show');
  jest.spyOn(loading, 'hide');
  tab = await openTab();
  await logInAs(mirel);
});

describe('a form', () => {
  afterEach(() => {
    expect(tab.profile().isLoading).toBe(false);
    expect(overlays()).toBe(0);
  });

  test('makes an account, sends its mail again and confirms it', async () => {
    await submit(actions.signup({ ...newcomer, fromPurchase: true } as SignupValues));
    const account = accountWithEmail(newcomer.email);
    expect(account).toMatchObject({
      user: { birthdate: '1990-03-02', gender: 'FEMALE', language: 'GERMAN', isPromoAllowed: true },
      password: newcomer.password,
      isConfirmed: false,
    });
    expect(tab.profile()).toMatchObject({ tempEmail: newcomer.email, accountLanguage: 'G' });
    expect(route()).toBe('MyOrvelThanksForSignUp');

    tab.dispatch(setCurrentLanguage('nl'));
    await submit(actions.sendEmail({ email: newcomer.email }));
    expect((await requests.at(-1)?.json())?.variables.input.language).toBe('DUTCH');
    expect(route()).toBe('MyOrvelActivationEmailSuccess');

    await submit(actions.confirmEmail(`https://www.orvel.example/confirm?a=1&clientId=${account?.user.id}`));
    expect(account?.isConfirmed).toBe(true);
    expect(route()).toBe('MyOrvelConfirmSuccess');
    expect(alerts()).toEqual([]);
  });

  test('resets and changes the password', async () => {
    await submit(reset);
    expect([route(), tab.profile().tempEmail]).toEqual(['MyOrvelPassResetSuccess', mirel.email]);

    await submit(change);
    expect(accountWithEmail(mirel.email)?.password).toBe('Her-secret-2');
    expect(route()).toBe('MyOrvelPassChangeSuccess');
  });

  test('changes language and consent, on the service as in the app, and nothing else', async () => {
    await submit(update);
    const changed = { ...mirel, language: 'FRENCH', isPromoAllowed: false };
    expect(accountWithEmail(mirel.email)?.user).toEqual(changed);
    expect(tab.profile().user).toEqual(changed);
    expect(requests[0]?.headers.get('X-Session')).toBe(getSessionIdFromUser(mirel));
    expect(route()).toBe('MyOrvelInfoSaveSuccess');
  });

  test.each([
    ['ORVELLOGIN_1', actions.changePass({ currentPassword: 'wrong', newPassword: 'new' })],
    ['ORVELLOGIN_4', actions.resetPass('nobody@post.example')],
    ['ORVELLOGIN_4', actions.confirmEmail('https://www.orvel.example/confirm')],
    ['ORVELLOGIN_6', actions.signup({ ...newcomer, email: mirel.email })],
    [
      'ORVELLOGIN_7',
      actions.signup({ ...newcomer, ...mirel, email: 'm@post.example', gender: 'F', language: 'D' }),
    ],
    ['INTERNAL_SERVER_ERROR', actions.signup({ ...newcomer, birthdate: 'in spring' })],
  ] as const)('tells the cause %s, and stays where it is', async (code, action) => {
    const before = route();
    await submit(action);
    expect(alerts()).toEqual(texts(`settings.apiErrors.${code}`));
    expect([route(), tab.profile().tempEmail]).toEqual([before, null]);
  });

  const unexpected = 'global.errors.undefined';

  describe.each<[Action['type'], Action, TextKey, TextKey[]]>([
    [signUp.type, signUp, unexpected, [unexpected]],
    [reset.type, reset, unexpected, []],
    [change.type, change, 'myorvel.errors.password', []],
    [sendMail.type, sendMail, unexpected, []],
    [confirm.type, confirm, unexpected, ['myorvel.errors.confirm']],
    [update.type, update, 'myorvel.errors.update', []],
  ])('%s', (type, action, text, ahead) => {
    test.each([
      ['says nothing in time', never, ahead],
      ['says no', answering({ data: { result: { success: false } } }), ahead],
      ['answers null', answering({ data: { result: null } }), ahead],
      ['names no cause', answering({ errors: [{ message: 'Alas' }] }), []],
      ['is out of reach', () => Promise.reject(new TypeError('Network request failed')), []],
    ])('fails when the service %s', async (_, trouble, first) => {
      const before = route();
      network = trouble;
      await submit(action, 10_100);
      expect(alerts()).toEqual(texts(...first, text));
      expect(tab.heard.map((heard) => heard.type)).toContain(`${type}_FAILURE`);
      expect(route()).toBe(before);
    });
  });

  test.each([change, update])('$type without a token fails after one alert', async (action) => {
    jest.spyOn(openId, 'refresh').mockRejectedValue(new TypeError('Network request failed'));
    await pass(hourMs);
    requests = [];
    await submit(action);
    expect(alerts()).toEqual(texts('global.errors.connectionUnavailable'));
    expect(requests).toEqual([]);
  });

  test('without a login token sends nothing', async () => {
    const { user, auth } = tab.profile();
    if (user && auth)
      tab.dispatch(actions.loginSuccess({ user, auth, loginToken: null, timestamp: Date.now() }));
    await submit(change);
    expect(alerts()).toEqual(texts('myorvel.errors.password'));
    expect(requests).toEqual([]);
  });

  test('that is sent again while it waits counts once', async () => {
    network = never;
    await submit(reset);
    expect([tab.profile().isLoading, overlays()]).toEqual([true, 1]);
    network = answer;
    await submit(reset, 20_000);
    expect([route(), alerts()]).toEqual(['MyOrvelPassResetSuccess', []]);
  });

  test('is reported without its password when the service refuses it and repeats what it was sent', async () => {
    const report = jest.spyOn(crashReporter, 'logJSError');
    await submit(actions.signup({ ...newcomer, lastname: undefined as never }));

    expect(report).toHaveBeenCalledWith(expect.objectContaining({ httpStatusCode: 400 }));
    const told = JSON.stringify([
      report.mock.calls.map(([error]) => [error, error.message, error.stack]),
      tab.getState(),
    ]);
    expect(told).not.toContain(newcomer.password);
  });
});

describe('the travel cards', () => {
  const held = (user: User) => ({ isLoading: false, cards: cardsOf(user.id) });

  test("come three seconds after a login, for the token's traveller, and again at a start", async () => {
    await pass(2900);
    expect(requests).toEqual([]);
    await pass(200);
    expect(tab.profile().travelerCards).toEqual(held(mirel));
    expect(requests[0]?.headers.get('X-Session')).toBe(getSessionIdFromUser(mirel));

    await submit(actions.initUser(), 3100);
    expect(requests).toHaveLength(2);
  });

  test.each([
    ['says nothing', never],
    ['is out of reach', () => Promise.reject(new TypeError('Network request failed'))],
    ['names an error', answering({ data: { travelerCards: null }, errors: [{ message: 'Alas' }] })],
  ])('stay, without a word, when the service %s', async (_, trouble) => {
    await pass(3100);
    network = trouble;
    await submit(actions.initUser(), 13_100);
    expect(tab.profile().travelerCards).toEqual(held(mirel));
    expect([alerts(), overlays()]).toEqual([[], 0]);
  });

  test('that could not be had after a login are asked for again where the traveller needs one', async () => {
    network = answering({ data: { travelerCards: null } });
    await pass(3100);
    network = answer;
    await submit(navigate('Home'));
    expect(tab.profile().travelerCards).toEqual({ isLoading: false, cards: [] });
    await submit(navigate('PurchasesOverview'));
    expect(tab.profile().travelerCards).toEqual(held(mirel));
    await submit(navigate('ProductSelection'));
    expect(requests).toHaveLength(2);
  });

  test.each([
    ['broken off', () => Promise.reject(new TypeError('Network request failed'))],
    ['still out', never],
  ])('come after a gap in the connection, at whose end their question is %s', async (_, trouble) => {
    network = trouble;
    await submit(navigate('PurchasesOverview'), 5100);
    network = answer;
    await submit(setNetworkState({ type: 'cellular', isConnected: true, isInternetReachable: true }), 8000);
    expect(tab.profile().travelerCards).toEqual(held(mirel));
  });

  test('come to a tab that has learned of the login from another, which may be closed by then', async () => {
    await submit(actions.logout());
    const visitor = await openTab();
    await logInAs(mirel);
    visitor.run(saveNow);
    await pass(3100);
    expect(visitor.profile().travelerCards).toEqual(held(mirel));
  });

  test('that one tab loads again are not asked for by the next', async () => {
    await pass(3100);
    const other = await openTab();
    network = never;
    await submit(actions.initUser(), 3100);
    other.run(saveNow);
    await pass(3100);
    expect(requests).toHaveLength(2);
  });

  test('are read one by one: a card without a number costs only itself', async () => {
    network = answering({
      data: { travelerCards: [null, { status: 'ACTIVE' }, { cardNumber: 7, status: null }] },
    });
    await pass(3100);
    expect(tab.profile().travelerCards.cards).toEqual([{ cardNumber: '7' }]);
  });

  test.each([
    ['a logout', () => submit(actions.logout())],
    ["another traveller's login", () => logInAs(travellers.withoutCard)],
  ])('are dropped when they come after %s', async (_, leave) => {
    network = async (request) => {
      await new Promise((resolve) => setTimeout(resolve, 1000));
      return answer(request);
    };
    await pass(3100);
    await leave();
    await pass(1500);
    expect(requests).toHaveLength(1);
    expect(tab.profile().travelerCards.cards).toEqual([]);
  });

  test("are not asked for a visitor, who is no fault, is told nothing and keeps others' overlay", async () => {
    const report = jest.spyOn(crashReporter, 'logJSError');
    await submit(actions.logout());
    await submit(actions.initUser(), 3100);
    expect([requests, alerts(), overlays()]).toEqual([[], [], 0]);
    expect(report).not.toHaveBeenCalled();
    expect(tab.profile().travelerCards.isLoading).toBe(false);
  });
});
