import {
  basketItem,
  carParkOffer,
  carParkQuote,
  salesLocation,
  ticketQuote,
} from '@catalogue/examples/quotes';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import * as settings from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { BasketItem } from '@/features/Sales/records/products';
import { createStore } from '@/store/root/store';
import * as icons from '../../rules/ticketIcon';
import {
  addToOtherProductBasketSuccess,
  fetchMoreQuotesFailure,
  fetchQuotesFailure,
  fetchQuotesForOtherProductsSuccess,
  fetchQuotesSuccess,
  fetchStalloQuotes,
  initTicketPurchase,
  setBasket,
  setTicketLocationByType,
  setTicketPreferences,
  switchLocation,
} from '../../state/actions';
import { getBasket } from '../../state/selectors';
import { ProductSelectionContainer } from './ProductSelectionContainer';

const route = { departure: salesLocation('Quelmar'), destination: salesLocation('Zevrany') };
const edge = { top: 0, bottom: 0, left: 0, right: 0 };

function open(
  ends: Partial<typeof route>,
  props?: Partial<ComponentProps<typeof ProductSelectionContainer>>,
  basket: BasketItem[] = [],
) {
  jest.useFakeTimers({ now: new Date(2031, 3, 9, 8) });
  const store = createStore();
  store.dispatch(initTicketPurchase(ends));
  store.dispatch(setBasket(basket));
  const dispatch = jest.spyOn(store, 'dispatch');
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={{ insets: edge, frame: { x: 0, y: 0, width: 390, height: 800 } }}>
        <ProductSelectionContainer
          activeTab="TICKETS"
          onRebuyTried={jest.fn()}
          navigateToCheckout={jest.fn()}
          navigateToLocationSearch={jest.fn()}
          navigateToSearchStallo={jest.fn()}
          navigateToStalloQuote={jest.fn()}
          openProductFilter={jest.fn()}
          {...props}
        />
      </SafeAreaProvider>
    </Provider>,
  );
  return {
    answer: (action: { type: string }) => act(() => void store.dispatch(action)),
    basket: () => getBasket(store.getState()).map(({ quote }) => quote),
    requests: () =>
      dispatch.mock.calls.map(([action]) => action).filter(({ type }) => /FETCHING_(?!.*SUCCESS)/.test(type)),
  };
}

afterEach(() => jest.restoreAllMocks());

test('a press on a stepper draws its own row alone', () => {
  const { answer } = open(route);
  answer(fetchQuotesSuccess({ quotes: ['A', 'B', 'C'].map((id) => ticketQuote(id)) }));
  const drawings = jest.spyOn(icons, 'getTicketIcon');
  fireEvent(screen.getByLabelText(/^Product B\./), 'accessibilityAction', {
    nativeEvent: { actionName: 'addOne' },
  });
  expect(drawings.mock.calls).toEqual([['B']]);
});

test('a route without quotes says so, and another tab asks again only once the answer is there', () => {
  const { answer, requests } = open(route);
  fireEvent.press(screen.getByRole('tab', { name: 'Passes' }));
  expect(requests()).toHaveLength(1);

  fireEvent.press(screen.getByRole('tab', { name: 'Tickets' }));
  answer(fetchQuotesSuccess({ quotes: [] }));
  expect(screen.getByText('No products found.')).toBeTruthy();
  fireEvent.press(screen.getByRole('tab', { name: 'Passes' }));
  expect(requests()).toHaveLength(2);
});

test('half a route is no reason to ask, but another day is', () => {
  const { answer, requests } = open({});
  answer(setTicketLocationByType('DEPARTURE', route.departure));
  answer(switchLocation());
  expect(requests()).toHaveLength(1);
  answer(setTicketPreferences({ date: new Date(2031, 3, 12).getTime() }));
  expect(requests()).toHaveLength(2);
});

test('a chosen car park goes into the basket once, also when no row of it is drawn', () => {
  const { answer, basket } = open(route);
  const stalloQuote = carParkQuote();
  answer(addToOtherProductBasketSuccess({ stalloQuote }));
  expect(basket()).toEqual([stalloQuote]);
  answer(setBasket([]));
  expect(basket()).toEqual([]);
});

const boughtCarPark = { type: 'STALLO_TICKET', departure: { id: '8', name: 'Quelmar' } } as const;

test('a car park is taken out in its row, though it was never chosen there, or has another price since', () => {
  jest.spyOn(settings, 'isKolvoEnabled').mockReturnValue(false);
  const { answer, basket } = open(route, { activeTab: 'OTHERS' }, [basketItem(carParkQuote(700))]);
  answer(fetchQuotesForOtherProductsSuccess({ quotesForOtherProductTypes: [carParkOffer] }));
  const row = screen.getByLabelText(/^Car park\./);
  expect(row.props.accessibilityValue).toMatchObject({ now: 1 });
  fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName: 'removeOne' } });
  expect(basket()).toEqual([]);
});

test("a car park's ticket is bought again on its own screen", () => {
  const [rebuyProduct, navigateToStalloQuote] = [boughtCarPark, jest.fn()];
  const { requests } = open(
    {},
    { activeTab: 'OTHERS', rebuyProductIds: ['PARK'], rebuyProduct, navigateToStalloQuote },
  );
  expect(navigateToStalloQuote.mock.calls).toEqual([[{ stalloQuotes: [], rebuyProduct }]]);
  expect(requests()).toContainEqual(fetchStalloQuotes({ locationId: '8', startDate: '2031-04-09' }));
});

test('a reload leaves the quotes of a chosen car park alone, which may be another than the one bought before', () => {
  const { answer, requests } = open(route, { rebuyProduct: boughtCarPark });
  const reload = () => {
    answer(fetchQuotesFailure({ error: new OrvelError(ErrorTypes.SALES_CHECKOUT_ERROR, {}) }));
    fireEvent.press(screen.getByText('Reload'));
    return requests().filter(fetchStalloQuotes.match);
  };
  expect(reload()).toHaveLength(2);
  answer(addToOtherProductBasketSuccess({ stalloQuote: carParkQuote() }));
  expect(reload()).toHaveLength(2);
});

test('without the tab of other products, a start there is one on the tickets', () => {
  jest.spyOn(settings, 'isOtherProductTabEnabled').mockReturnValue(false);
  open(route, { activeTab: 'OTHERS' });
  expect(screen.getAllByRole('tab')).toHaveLength(2);
  expect(screen.getByRole('tab', { name: 'Tickets' })).toBeSelected();
});

test('a basket that is there already, as after a refused payment, gets all products: the short list may lack its own', () => {
  const { requests } = open(route, {}, [basketItem(ticketQuote('089'))]);
  expect(requests()).toMatchObject([{ payload: { useSelection: false } }]);
});

test.each([
  [
    'with a basket, to all products: the short list may lack its own',
    [basketItem(ticketQuote('089'))],
    false,
  ],
  ['without one, to the short list', [], true],
])('another day leads, after a request for all products has failed, %s', (_, basket, useSelection) => {
  const { answer, requests } = open(route);
  answer(setBasket(basket));
  answer(fetchMoreQuotesFailure({ error: new OrvelError(ErrorTypes.SALES_CHECKOUT_ERROR, {}) }));
  answer(setTicketPreferences({ date: new Date(2031, 3, 12).getTime() }));
  expect(requests().at(-1)).toMatchObject({ payload: { useSelection } });
});
