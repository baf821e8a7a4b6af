import { render, screen, userEvent } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { navigate } from '@/navigation/actions';
import type { RouteName } from '@/navigation/routes';
import { createScreenNavigation } from '@/navigation/screenNavigation';
import { getActiveRoute } from '@/navigation/selectors';
import { createStore } from '@/store/root/store';
import {
  MyOrvelActivationEmailSuccess,
  MyOrvelPassChangeSuccess,
  MyOrvelPassResetSuccess,
} from './SuccessScreens';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

const screens = { MyOrvelActivationEmailSuccess, MyOrvelPassChangeSuccess, MyOrvelPassResetSuccess };

beforeEach(() => jest.useFakeTimers());

/** Opens a success screen over other routes, after a purchase was begun. Answers how to read the open route. */
function open(routeName: keyof typeof screens, below: readonly RouteName[]) {
  const store = createStore();
  store.dispatch(initTicketPurchase({}));
  for (const route of [...below, routeName]) store.dispatch(navigate(route));
  const { key } = getActiveRoute(store.getState());
  const navigation = createScreenNavigation(
    { key, routeName },
    { dispatch: store.dispatch, getNavigationState: () => store.getState().nav, addListener: () => () => {} },
  );
  const Screen = screens[routeName];
  render(
    <Provider store={store}>
      <Screen navigation={navigation} />
    </Provider>,
  );
  return () => getActiveRoute(store.getState()).routeName;
}

test.each([
  ['MyOrvelPassChangeSuccess', 'MyOrvelChangePassword'],
  ['MyOrvelPassResetSuccess', 'MyOrvelResetPassword'],
] as const)('%s leads to no login, though a link has led out of a purchase before', async (name, form) => {
  const route = open(name, ['ProductSelection', form]);
  await userEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(route()).toBe('MyOrvelOverview');
});

test.each<RouteName[]>([
  ['AccountLogin', 'ResendConfirmation'],
  ['MyOrvelOverview', 'MyOrvelActivationMail'],
])('an activation mail asked for from %s is asked for again there, on %s', async (...forms) => {
  const route = open('MyOrvelActivationEmailSuccess', forms);
  await userEvent.press(screen.getByRole('link', { name: 'Send activation email' }));
  expect(route()).toBe(forms[1]);
});
