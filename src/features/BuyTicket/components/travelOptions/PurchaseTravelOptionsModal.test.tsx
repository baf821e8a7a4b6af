import { basketItem, ticketQuote } from '@catalogue/examples/quotes';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { PortalHost } from '@/designSystem';
import * as alerts from '@/designSystem/overlays/alert';
import { createStore } from '@/store/root/store';
import { toDateString } from '@/utils/dates/format';
import { fetchQuotesSuccess, initTicketPurchase, setBasket, setTicketTravelClass } from '../../state/actions';
import { getDate, getReturnDate, getTicketsClass } from '../../state/selectors';
import { PurchaseTravelOptionsModal } from './PurchaseTravelOptionsModal';

jest.mock('@react-native-community/datetimepicker', () => ({ __esModule: true, default: 'DateTimePicker' }));

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const april = (day: number, hour = 0) => new Date(2031, 3, day, hour);
const onClose = jest.fn();
const alert = jest.spyOn(alerts, 'alert').mockImplementation(() => {});

beforeEach(() => jest.useFakeTimers({ now: april(9, 8) }));
afterEach(() => jest.useRealTimers());

/** A return on the 15th, with one ticket in the basket. */
function open() {
  const store = createStore();
  const quote = ticketQuote('000');
  store.dispatch(initTicketPurchase({ itinerary: 'ROUNDTRIP', travelDate: april(15).getTime() }));
  store.dispatch(fetchQuotesSuccess({ quotes: [quote] }));
  store.dispatch(setBasket([basketItem(quote)]));
  render(
    <Provider store={store}>
      <PurchaseTravelOptionsModal isVisible selectedProductTab="TICKETS" onClose={onClose} />
      <PortalHost />
    </Provider>,
  );
  return store;
}

const pick = (label: string, date: Date) => fireEvent(screen.getByLabelText(label), 'valueChange', {}, date);
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
const goOn = () => act(() => alert.mock.lastCall?.[2]?.find(({ text }) => text === 'Continue')?.onPress?.());

test.each([
  { travel: 20, stored: ['2031-04-20', '2031-04-20'] },
  { travel: 11, stored: ['2031-04-11', '2031-04-15'] },
])('leaving on day $travel stores the days that the form showed', ({ travel, stored }) => {
  const { getState } = open();
  pick('Departure date', april(travel));
  expect(screen.getByLabelText('Return date').props.minimumDate).toEqual(april(travel));
  press('Done');
  goOn();
  expect([getDate(getState()), getReturnDate(getState())].map(toDateString)).toEqual(stored);
});

test('another hour of the same day is no change, and needs no question', () => {
  const { getState } = open();
  pick('Departure date', april(15, 17));
  press('Done');
  expect(alert).not.toHaveBeenCalled();
  expect(onClose).toHaveBeenCalled();
  expect(getDate(getState())).toBe(april(15).getTime());
});

test('a change that was not confirmed stays in the form until the stored one changes', () => {
  const { getState, dispatch } = open();
  press('First class');
  press('Done');
  expect(onClose).not.toHaveBeenCalled();
  expect(getTicketsClass(getState())).toBe('SECOND');
  expect(screen.getByRole('radio', { name: 'First class' })).toBeChecked();

  for (const travelClass of ['FIRST', 'SECOND'] as const)
    act(() => void dispatch(setTicketTravelClass(travelClass)));
  expect(screen.getByRole('radio', { name: 'Second class' })).toBeChecked();
});
