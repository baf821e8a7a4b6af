/*
 * Renders the checkout on a real store and checks the lines, the total, the pay button and what a
 * press on it leads to. `open` fills the store with quotes and a basket, renders, and accepts the
 * conditions. The tests then dispatch actions as the rest of the app would, and count the payment
 * initialisations that the checkout itself asks for. Prices are in cents, so 1250 is shown as €
 * 12.50.
 */
import { loginOf } from '@catalogue/examples/idTokens';
import { basketItem, carParkQuote, passQuote, ticketQuote } from '@catalogue/examples/quotes';
import type { Action } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { leadTo } from '@/designSystem/inputs/leadTo';
import { lightTheme } from '@/designSystem/theme/lightTheme';
import { loadTravelerCardsSuccess, logoutPending } from '@/features/MyOrvel/state/profile/actions';
import { initPayment, initPaymentFailure } from '@/features/Payments/state/actions';
import type { Quote } from '@/features/Sales/records/products';
import { createStore } from '@/store/root/store';
import { Links } from '../../effects/salesLinks';
import * as actions from '../../state/actions';
import { CheckoutContainer } from './CheckoutContainer';

// Replaced so that a test can read which row it was called with; nothing scrolls or takes focus.
jest.mock('@/designSystem/inputs/leadTo', () => ({ leadTo: jest.fn() }));

const edge = { top: 0, bottom: 0, left: 0, right: 0 };
const ticket = ticketQuote('A', 1250);
/**
 * Kept as one object, because `open` tells it from the ticket quotes by identity.
 */
const parking = carParkQuote(650, { product: { name: 'A garage' } });

/**
 * There must be exactly one checkbox on the screen: `getByRole` throws on none and on several.
 */
const terms = () => screen.getByRole('checkbox');
const payButton = () => screen.getByRole('button', { name: /^Pay/ });
/**
 * Fires the event that a screen reader sends when somebody picks a custom action of the element.
 */
const perform = (element: ReturnType<typeof terms>, actionName: string) =>
  fireEvent(element, 'accessibilityAction', { nativeEvent: { actionName } });

/** Opens the checkout of one item for each quote, and accepts the conditions. */
function open(...quotes: Quote[]) {
  // Months count from 0, so this is 9 April 2031, 8:00. Card issue dates are compared with this
  // day.
  jest.useFakeTimers({ now: new Date(2031, 3, 9, 8) });
  const store = createStore();
  store.dispatch(loginOf('Ada'));
  // The first class quote for product A: 2000 - 1250 gives the "€7.50 more" that the tests look
  // for.
  const first = ticketQuote('A', 2000, { travelClass: 'FIRST' });
  store.dispatch(
    actions.fetchQuotesSuccess({ quotes: [...quotes.filter((quote) => quote !== parking), first] }),
  );
  // Car parks come from an action of their own, and are therefore filtered out of the ticket
  // quotes above.
  store.dispatch(actions.fetchStalloQuotesSuccess({ stalloQuotes: [parking] }));
  store.dispatch(actions.setBasket(quotes.map((quote) => basketItem(quote))));
  // Spied on only now, so the actions that set up the store are not counted. It must come before
  // the render, or the first initialisation would be missed.
  const dispatch = jest.spyOn(store, 'dispatch');

  const checkout = (isFocused: boolean) => (
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={{ insets: edge, frame: { x: 0, y: 0, width: 390, height: 800 } }}>
        <CheckoutContainer
          isFocused={isFocused}
          onBackPressed={jest.fn()}
          navigateToPassengerInfo={jest.fn()}
          navigateToSelectKolvo={jest.fn()}
          navigateToNewPaymentMethods={jest.fn()}
          navigateToSavedPaymentMethods={jest.fn()}
        />
      </SafeAreaProvider>
    </Provider>
  );
  // Focused at first, and with the conditions accepted by the press below. A later press on the
  // checkbox takes that back.
  render(checkout(true));
  fireEvent.press(terms());
  return {
    // `void` drops the dispatch's return value, so that `act` is given nothing to wait for.
    happen: (action: Action) => act(() => void store.dispatch(action)),
    setFocused: (isFocused: boolean) => screen.rerender(checkout(isFocused)),
    // Counts from the first render on, so a test that starts later has to subtract what came
    // before.
    initialisations: () => dispatch.mock.calls.filter(([action]) => initPayment.match(action)).length,
  };
}

afterEach(() => jest.restoreAllMocks());

test('all that is charged has a line: tickets, passes, car parks, and what has no type', () => {
  // 650 + 100 + 9000 + 1250 = 11000, the € 110 below. The basket's order differs on purpose from
  // that of the expected lines.
  open(parking, ticketQuote('0', 100, { product: { type: undefined } }), passQuote('1', 9000), ticket);
  const names = screen.getAllByText(/^(Product \w|A garage)$/).map(({ children }) => children[0]);
  expect(names).toEqual(['Product A', 'Product 1', 'A garage', 'Product 0']);
  expect(payButton()).toHaveTextContent('Pay € 110');
});

test('the payment is readied once for each total, but never under another screen', () => {
  const { happen, setFocused, initialisations } = open(ticket);
  expect(initialisations()).toBe(1);
  // First class raises the total from 1250 to 2000, which asks for a second initialisation.
  perform(screen.getByRole('button', { name: /^Want more comfort\?, .*€7\.50 more/ }), 'action');
  expect(payButton()).toHaveTextContent('Pay € 20');
  perform(screen.getByRole('button', { name: /^Don't need extra comfort/ }), 'action');
  expect(payButton()).toHaveTextContent('Pay € 12.50');
  // One each for 1250, 2000 and 1250 again: going back to an earlier total counts as a change.
  expect(initialisations()).toBe(3);

  setFocused(false);
  // Two tickets make 2500, but the new total has to wait until the checkout has focus again.
  happen(actions.setBasket([basketItem(ticket), basketItem(ticket)]));
  expect(initialisations()).toBe(3);
  setFocused(true);
  expect(initialisations()).toBe(4);
});

test('whoever logs in meanwhile gets the payment readied, and the tickets that nobody was named for', () => {
  const { happen, initialisations } = open(ticket);
  // The first item names no passenger, the second does.
  happen(actions.setBasket([basketItem(ticket), basketItem(ticket, { firstname: 'Ilo', lastname: 'Orst' })]));
  perform(screen.getByRole('button', { name: /^Want more comfort/ }), 'action');
  // Taken after the basket and the class have changed, so the one more at the end belongs to the
  // new login.
  const before = initialisations();

  happen(logoutPending());
  happen(loginOf('Bram'));
  const names = screen.getAllByText(/ (Verlo|Orst)$/).map(({ children }) => children[0]);
  // The unnamed ticket now bears the name of whoever logged in last; the named one keeps its own.
  expect(names).toEqual(['Bram Verlo', 'Ilo Orst']);
  expect(initialisations()).toBe(before + 1);
});

test('the other class holds the same lines, and wakes no item that had none', () => {
  const { happen } = open(ticket);
  // Product B exists in first class only, product A in both.
  const [firstOnly, first] = ['B', 'A'].map((id) => ticketQuote(id, 2000, { travelClass: 'FIRST' })) as [
    Quote,
    Quote,
  ];
  happen(actions.fetchQuotesSuccess({ quotes: [ticket, first, firstOnly] }));
  // 1250 + 650 = 1900: the item for B adds nothing while second class is chosen. In first class
  // the sum is 2000 + 650 = 2650, still without B, though its quote would fit.
  happen(actions.setBasket([ticket, parking, firstOnly].map((quote) => basketItem(quote))));
  expect(payButton()).toHaveTextContent('Pay € 19');
  perform(screen.getByRole('button', { name: /€7\.50 more/ }), 'action');
  expect(payButton()).toHaveTextContent('Pay € 26.50');
});

test('a failed initialisation offers a reload, after which the conditions are still accepted', () => {
  const { happen, initialisations } = open(ticket);
  // Dispatched by hand in place of a real failure, while one initialisation has already been
  // counted.
  happen(initPaymentFailure({ message: 'No answer' }));
  fireEvent.press(screen.getByRole('button', { name: 'Reload' }));
  expect(initialisations()).toBe(2);
  // The row is gone while the error stands, so the tick has to be kept outside it.
  expect(terms()).toBeChecked();
});

test('no ticket is paid while its quote is fetched, and without one the basket is empty', () => {
  const { happen } = open(ticket);
  expect(payButton()).toBeEnabled();
  happen(actions.fetchQuotesStart({ useSelection: true }));
  expect(payButton()).toBeDisabled();
  // The basket still holds its item, but without a quote that gives no line.
  happen(actions.fetchQuotesSuccess({ quotes: [] }));
  expect(screen.getByText('Your basket is empty.')).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^Pay/ })).toBeNull();
});

test('a car park waits for a card, and one that is not issued yet makes no choice necessary', () => {
  const { happen } = open(parking);
  const notice = () => screen.queryByRole('button', { name: /^Your account must be linked/ });
  // The cards of somebody who has just logged in are still to come.
  expect(notice()).toBeNull();
  // An empty list that has been loaded differs from one that is still to come: only now is the
  // notice due.
  happen(loadTravelerCardsSuccess([]));
  expect(notice()).toBeTruthy();
  expect(payButton()).toBeDisabled();
  // On 9 April the card issued on 1 May is not valid yet. That leaves 22 as the only one, which is
  // used without a choice and so offers no action.
  const cards = [{ cardNumber: '11', issueDate: '2031-05-01' }, { cardNumber: '22' }];
  happen(loadTravelerCardsSuccess(cards));
  expect(screen.getByLabelText('Kolvo card, 22').props.accessibilityActions).toEqual([]);
  expect(screen.getByText('Kolvo 22')).toBeTruthy();
  expect(notice()).toBeNull();
  expect(payButton()).toBeEnabled();
});

test('a press on the disabled button leads to what is missing, and to nothing while something loads', () => {
  const { happen } = open(parking, ticket);
  const reason = /^To finish your purchase, accept/;
  const pressPay = () => {
    // Cleared at each press, so that an earlier call cannot be taken for the answer to this one.
    jest.mocked(leadTo).mockClear();
    expect(payButton()).toBeDisabled();
    fireEvent.press(payButton());
    // The first argument is the ref of the row. Without a call there is no row, and the result is
    // undefined.
    const [row] = jest.mocked(leadTo).mock.lastCall ?? [];
    return (row?.current as { props?: object } | undefined)?.props;
  };
  happen(loadTravelerCardsSuccess([]));
  expect(pressPay()).toMatchObject({ accessibilityLabel: expect.stringMatching(/^Your account must/) });
  // Two cards that both fit: none is taken by itself, so the press leads to the card row.
  happen(loadTravelerCardsSuccess([{ cardNumber: '11' }, { cardNumber: '22' }]));
  expect(pressPay()).toMatchObject({ accessibilityLabel: expect.stringMatching(/^Kolvo card, A Kolvo/) });
  expect(screen.getByText(/^A Kolvo/, { includeHiddenElements: true })).toHaveStyle({
    color: lightTheme.colors.error_text_02,
  });
  // The conditions were accepted in `open`, so only the card is reported as missing.
  expect(screen.queryByText(reason)).toBeNull();

  // One card settles that choice. The press then takes the acceptance back, which leaves the
  // conditions as the only thing missing.
  happen(loadTravelerCardsSuccess([{ cardNumber: '22' }]));
  fireEvent.press(terms());
  expect(pressPay()).toMatchObject({ accessibilityRole: 'checkbox' });
  expect(terms().props.accessibilityHint).toMatch(reason);
  // While quotes are fetched nothing can be mended by the traveller, so no row is led to.
  happen(actions.fetchQuotesStart({ useSelection: true }));
  expect(pressPay()).toBeUndefined();
});

test('a car park that is no longer on offer asks for no card', () => {
  const { happen } = open(ticket, parking);
  // The car park stays in the basket without a quote, and so counts neither for the total nor for
  // the need of a card.
  happen(actions.fetchStalloQuotesSuccess({ stalloQuotes: [] }));
  expect(payButton()).toHaveTextContent('Pay € 12.50');
  expect(payButton()).toBeEnabled();
});

test("a phone's screen reader opens the conditions by an action", () => {
  // Resolved at once, so that no page is opened.
  const openPage = jest.spyOn(Links, 'onPressSalesLink').mockResolvedValue();
  open(ticket);
  perform(terms(), 'salesConditionsLinkName');
  expect(openPage).toHaveBeenCalledWith('en');
  // Opening the link must not toggle the box as well.
  expect(terms()).toBeChecked();
});
