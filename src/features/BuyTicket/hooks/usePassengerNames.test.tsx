/*
 * Runs the passenger names hook against a real store, from the first copy of the basket to the
 * names written back. The basket mixes two tickets on one quote, a car park and a ticket whose
 * quote was never fetched, to show which items can be edited and which merely survive.
 */
import { loginOf } from '@catalogue/examples/idTokens';
import { basketItem, carParkQuote, ticketQuote } from '@catalogue/examples/quotes';
import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store/root/store';
import { fetchQuotesSuccess, fetchStalloQuotesSuccess, setBasket } from '../state/actions';
import { getBasket } from '../state/selectors';
import { usePassengerNames } from './usePassengerNames';

test('only the edited names are written back, without outer blanks and with the newest quotes', () => {
  jest.useFakeTimers({ now: new Date(2031, 3, 9, 8) });
  const [ticket, parking] = [basketItem(ticketQuote('A')), basketItem(carParkQuote())];
  // Same quote as the first ticket but another id, so an edit must find its item by id.
  const own = basketItem(ticket.quote);
  const unquoted = basketItem(ticketQuote('B'));
  const store = createStore();
  store.dispatch(loginOf('Ada'));
  store.dispatch(fetchQuotesSuccess({ quotes: [ticket.quote] }));
  store.dispatch(fetchStalloQuotesSuccess({ stalloQuotes: [parking.quote] }));
  store.dispatch(setBasket([ticket, own, parking, unquoted]));
  const { result: names } = renderHook(usePassengerNames, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  expect(names.current).toMatchObject({
    items: [{ id: ticket.id }, { id: own.id, firstname: 'Ada' }],
    canSubmit: false,
  });

  // Trimmed, the blank becomes an empty string, which blocks the submission.
  act(() => names.current.edit(ticket.id, { firstname: ' ' }));
  expect(names.current.canSubmit).toBe(false);
  act(() => names.current.edit(ticket.id, { firstname: ' Anke Lise ' }));
  expect(names.current.canSubmit).toBe(true);

  // This quote arrives after the hook has copied its items, so a submit that used the copies would
  // bring the old price back.
  const dearer = ticketQuote('A', 1100);
  store.dispatch(fetchQuotesSuccess({ quotes: [dearer] }));
  names.current.submit();
  const named = { ...ticket, firstname: 'Anke Lise', lastname: 'Verlo', quote: dearer };
  // The unedited ticket gets the new quote too, but not the name Ada that it was shown with.
  expect(getBasket(store.getState())).toEqual([named, { ...own, quote: dearer }, parking, unquoted]);
});
