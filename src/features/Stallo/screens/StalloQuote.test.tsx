import { carParkQuote } from '@catalogue/examples/quotes';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import * as alerts from '@/designSystem/overlays/alert';
import {
  fetchStalloQuotes,
  fetchStalloQuotesSuccess,
  initTicketPurchase,
} from '@/features/BuyTicket/state/actions';
import { getStalloQuote, getSuggestedParking, isPurchasing } from '@/features/BuyTicket/state/selectors';
import { navigate } from '@/navigation/actions';
import { createScreenNavigation } from '@/navigation/screenNavigation';
import { getActiveRoute } from '@/navigation/selectors';
import { createStore } from '@/store/root/store';
import { StalloQuote } from './StalloQuote';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

beforeEach(() => jest.useFakeTimers({ now: new Date(2031, 3, 9, 23, 59) }));

function buyAgain() {
  const store = createStore();
  const dispatched = jest.spyOn(store, 'dispatch');
  const params = {
    rebuyQuotes: { stalloQuotes: [], rebuyProduct: { departure: { id: '8', name: 'Zevrany' } } },
  };
  const route = () => getActiveRoute(store.getState());
  store.dispatch(initTicketPurchase({}));
  store.dispatch(navigate('ProductSelection'));
  store.dispatch(navigate('StalloQuote', params));
  const navigation = createScreenNavigation(
    { key: route().key, routeName: 'StalloQuote', params },
    { dispatch: store.dispatch, getNavigationState: () => store.getState().nav, addListener: () => () => {} },
  );
  render(
    <Provider store={store}>
      <StalloQuote navigation={navigation} />
    </Provider>,
  );
  const unknownSpots = carParkQuote(300, {
    stalloAvailableSpots: undefined,
    product: { id: 'ROOF', name: 'Roof' },
  });
  act(() => void store.dispatch(fetchStalloQuotesSuccess({ stalloQuotes: [unknownSpots, carParkQuote()] })));
  return { getState: store.getState, route, dispatched };
}

test('a ticket that is bought again names its car park, and leaves no suggestion', () => {
  const { getState, route } = buyAgain();
  expect(screen.getByLabelText('Roof. Sorry, Full')).toBeDisabled();
  fireEvent.press(screen.getByLabelText('Car park, for the price of 6.50'));
  fireEvent.press(screen.getByLabelText(/^Add to Basket/));
  expect(getStalloQuote(getState())).toMatchObject({ departureId: '8', departure: { name: 'Zevrany' } });
  expect(getSuggestedParking(getState())).toEqual([]);
  expect(route().routeName).toBe('ProductSelection');
});

test('the way back from buying again asks first, and cancels the purchase', () => {
  const alert = jest.spyOn(alerts, 'alert').mockImplementation(() => {});
  const { getState, route } = buyAgain();
  fireEvent.press(screen.getByLabelText('Back'));
  expect(route().routeName).toBe('StalloQuote');
  act(() => alert.mock.lastCall?.[2]?.find(({ text }) => text === 'Yes')?.onPress?.());
  expect(isPurchasing(getState())).toBe(false);
  expect(route().routeName).toBe('ProductSelection');
});

test("at midnight the day moves on, and yesterday's choice is dropped", () => {
  const { dispatched } = buyAgain();
  fireEvent.press(screen.getByLabelText('Car park, for the price of 6.50'));
  act(() => jest.advanceTimersByTime(2 * 60_000));
  expect(screen.getByLabelText(/^Add to Basket/)).toBeDisabled();
  expect(dispatched).toHaveBeenLastCalledWith(
    fetchStalloQuotes({ locationId: '8', startDate: '2031-04-10' }),
  );
});
