import { idTokenWith } from '@catalogue/examples/idTokens';
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import * as settings from '@/config/settings';
import { setI18nConfig } from '@/i18n/translate';
import { createScreenNavigation } from '@/navigation/screenNavigation';
import { getActiveRoute } from '@/navigation/selectors';
import { setScreenReaderStatus } from '@/store/app/actions';
import { createStore } from '@/store/root/store';
import { MyOrvelNavigationActions } from '../hooks/navigation';
import { getSignInHelp } from '../rules/overview';
import { formatUserFromJWT } from '../rules/token';
import * as inbox from '../state/communication/selectors';
import { loginPending, loginSuccess, logoutPending } from '../state/profile/actions';
import { MyOrvelOverview } from './MyOrvelOverview';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

function open() {
  const store = createStore();
  const navigation = createScreenNavigation(
    { key: 'overview', routeName: 'MyOrvelOverview' },
    { dispatch: store.dispatch, getNavigationState: () => store.getState().nav, addListener: () => () => {} },
  );
  MyOrvelNavigationActions.navigateToMyOrvelOverview(navigation);
  render(
    <Provider store={store}>
      <MyOrvelOverview navigation={navigation} />
    </Provider>,
  );
  const put: (action: { type: string }) => void = (action) => act(() => void store.dispatch(action));
  return { store, navigation, put, route: () => getActiveRoute(store.getState()).routeName };
}

function signedIn(claims?: object) {
  const idToken = idTokenWith(claims);
  const { user } = formatUserFromJWT(idToken);
  if (!user) throw new Error('The token names nobody');
  return loginSuccess({ user, auth: { idToken }, loginToken: null, timestamp: 0 });
}

const buttons = () => screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel);
const menu = ['Messages', 'Settings', 'Support', 'About'];

test('the ways in make way for the name, and no button is pressed twice while a request runs', () => {
  const { put } = open();
  expect(buttons()).toEqual(['Log in', 'Create an account', ...menu]);
  put(loginPending());
  expect(screen.getByRole('button', { name: /^Loading/ })).toBeDisabled();

  put(signedIn({ b_firstname: 'ZOÉ-LÉNA', b_lastName: "VAN D'ÈMEL" }));
  expect(screen.getByText("Zoé-Léna Van D'Èmel")).toBeOnTheScreen();
  expect(buttons()).toEqual(['View my account', ...menu, 'Log out']);
  expect(screen.queryAllByRole('link')).toEqual([]);
  put(logoutPending());
  expect(buttons()).not.toContain('Log out');
});

test('with the account switched off only the menu is left, also for who is signed in', () => {
  jest.spyOn(settings, 'isMyOrvelEnabled').mockReturnValue(false);
  const { put } = open();
  expect(buttons()).toEqual(menu);
  put(signedIn());
  expect(buttons()).toEqual(menu);
  expect(screen.queryByText('Ada Verlo')).toBeNull();
});

test.each([
  [0, 'Messages', undefined],
  [9, 'Messages9', 'Unread: 9'],
  [10, 'Messages9+', 'Unread: 10'],
])('%i unread messages are shown and spoken', (count, shown, spoken) => {
  jest.spyOn(inbox, 'getNumberOfUnreadMessages').mockReturnValue(count);
  open();
  const row = screen.getByRole('button', { name: 'Messages' });
  expect(row).toHaveTextContent(shown);
  expect(row.props.accessibilityHint).toBe(spoken);
});

test('the plain words of the help line lead on only for a screen reader', async () => {
  const { put, route } = open();
  const pressPlainWords = () => userEvent.press(screen.getByText('your password or', { hidden: true }));
  await pressPlainWords();
  expect(route()).toBe('MyOrvelOverview');
  put(setScreenReaderStatus(true));
  await pressPlainWords();
  expect(route()).toBe('MyOrvelResetPassword');
});

test('a move to a route without a screen stays, and a start over leaves nothing to go back to', () => {
  const { store, navigation, route } = open();
  MyOrvelNavigationActions.navigateToMyOrvelFavorites(navigation);
  expect(route()).toBe('MyOrvelOverview');
  MyOrvelNavigationActions.navigateToSplashScreen(navigation);
  expect(store.getState().nav.routes).toMatchObject([{ routeName: 'SplashScreen' }]);
});

test.each([
  ['nl', '[Wachtwoord vergeten] of geen[ activatiemail] ontvangen?'],
  ['fr', '[Mot de passe oublié] ou pas reçu[ l’e-mail d’activation\u00a0?]'],
  ['de', '[Passwort vergessen] oder[ Aktivierungsmail] nicht erhalten ?'],
  ['en', '[Reset] your password or send[ activation email]'],
] as const)('the help line in %s is %s', async (language, sentence) => {
  await setI18nConfig(language);
  const parts = Object.values(getSignInHelp(language));
  expect(parts.map(({ before = '', link, after = '' }) => `${before}[${link}]${after}`).join('')).toBe(
    sentence,
  );
});
