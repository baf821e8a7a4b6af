import { idTokenWith } from '@catalogue/examples/idTokens';
import { orderedAt, passReceivable } from '@catalogue/examples/orders';
import { salesLocation } from '@catalogue/examples/quotes';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { User } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { loginSuccess } from '@/features/MyOrvel/state/profile/actions';
import type { Receivable } from '@/features/Sales/records/orders';
import type { TicketingLocation } from '@/features/Sales/records/products';
import { createScreenNavigation } from '@/navigation/screenNavigation';
import { createStore } from '@/store/root/store';
import { PurchasesNavigationActions } from '../hooks/navigation';
import { activateTrip } from '../state/purchases/actions';
import { ActivateTrip } from './ActivateTrip';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const [quelmar, zevrany] = ['Quelmar', 'Zevrany'].map((name) => salesLocation(name));

beforeEach(() => jest.useFakeTimers({ now: orderedAt }));
afterEach(() => jest.useRealTimers());

function open(pass: Partial<Receivable>, destination: TicketingLocation | undefined = zevrany) {
  const store = createStore();
  const user = formatUserFromJWT(idTokenWith()).user as User;
  store.dispatch(loginSuccess({ user, auth: {}, loginToken: null, timestamp: 0 }));
  const dispatch = jest.spyOn(store, 'dispatch');
  const { nav } = store.getState();
  const params = { receivable: passReceivable('P', 'P', pass), departure: quelmar, destination };
  const navigation = createScreenNavigation<'ActivateTrip'>(
    { key: '', routeName: 'ActivateTrip', params },
    { dispatch: store.dispatch, getNavigationState: () => nav, addListener: () => () => {} },
  );
  navigation.isFocused = () => true;
  render(
    <Provider store={store}>
      <ActivateTrip navigation={navigation} />
    </Provider>,
  );
  return () => dispatch.mock.calls.map(([action]) => action).find(activateTrip.match)?.payload;
}

const press = (label: string | RegExp) => fireEvent.press(screen.getByLabelText(label));

const enter = (nth: number, name: string) => {
  const field = screen.getAllByPlaceholderText('First name')[nth];
  if (field) fireEvent.changeText(field, name);
};

test('two travel on a pass with two rides left, each with a name, and no third', () => {
  const asked = open({ amountOfActivationsLeft: 2 });
  press('Increment');
  press('Increment');
  expect(screen.getByText("You don't have enough rides left on your Twelve rides")).toBeVisible();

  enter(0, 'Ada');
  enter(1, 'B ');
  press('Activate 2 journeys');
  expect(asked()).toBeUndefined();
  enter(1, 'Bo ');
  enter(0, 'Ada');
  press('Activate 2 journeys');
  expect(asked()).toMatchObject({ tripsOnPass: [{ firstname: 'Ada' }, { firstname: 'Bo' }] });
});

test('a pass in a name is used in that name, however short, from its first day on', () => {
  const begin = new Date(2031, 3, 16).getTime();
  const product = { id: 'DP5', name: 'Six rides', hasFixedTraveler: true };
  const traveler = { firstname: 'Bo', lastname: 'É' };
  const asked = open({ product, traveler, beginValidityDateTime: begin });
  expect(screen.queryByLabelText('Increment')).toBeNull();
  expect(screen.getByLabelText('Departure date').props.minimumDate).toBe(begin);
  press('Activate 1 journey');
  expect(asked()).toMatchObject({ tripsOnPass: [traveler], departureDate: begin });
});

test('a ride needs two different stations', () => {
  const asked = open({}, quelmar);
  expect(screen.getByText('Your place of departure and destination must be different.')).toBeVisible();
  press('Activate 1 journey');
  expect(asked()).toBeUndefined();
});

test.each([
  ['that is as it was', undefined, 1],
  ['but not if it is for the way back by then', 'Swap departure and destination', 0],
])('a ride that was made after a failure leads away from the form %s', (_, change, times) => {
  const lead = jest.spyOn(PurchasesNavigationActions, 'navigateToPurchasesOverView').mockReturnValue();
  const asked = open({});
  press('Activate 1 journey');
  act(() => asked()?.onError?.());
  if (change) press(change);
  act(() => asked()?.onSuccess?.([]));
  expect(lead).toHaveBeenCalledTimes(times);
});
