import { idTokenWith } from '@catalogue/examples/idTokens';
import { carParkOffer, euros, quoteLabel, salesLocation, ticketQuote } from '@catalogue/examples/quotes';
import type { Action } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import * as settings from '@/config/settings';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import {
  loadTravelerCardsStart,
  loadTravelerCardsSuccess,
  loginSuccess,
} from '@/features/MyOrvel/state/profile/actions';
import { links } from '@/platform/links';
import * as accessibility from '@/services/accessibility';
import { setScreenReaderStatus } from '@/store/app/actions';
import { createStore } from '@/store/root/store';
import * as icons from '../../rules/ticketIcon';
import { setTicketLocationByType } from '../../state/actions';
import { OtherProductQuoteItem } from './OtherProductQuoteItem';
import { QuoteItem } from './QuoteItem';

const onAmountChange = jest.fn();
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

function show(rows: ReactElement, ...actions: Action[]) {
  const store = createStore();
  for (const action of actions) store.dispatch(action);
  render(rows, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
  return (action: Action) => act(() => void store.dispatch(action));
}

const row = () => screen.getByLabelText(/\. Price/);
const offered = () => row().props.accessibilityActions.map(({ name }: { name: string }) => name);
const perform = (actionName: string, element = row()) =>
  fireEvent(element, 'accessibilityAction', { nativeEvent: { actionName } });
const pressPlus = () => userEvent.press(screen.getByLabelText('Increment', { includeHiddenElements: true }));
const drawn = (text: string) => screen.queryByText(text, { includeHiddenElements: true });

describe('a ticket', () => {
  test.each([
    [300, 900, '€ 3.00 - € 9.00'],
    [0, 900, '€ 5.00'],
    [300, 0, '€ 5.00'],
  ])('from %i to %i cents shows "%s", and speaks its own price', (least, most, shown) => {
    const quote = ticketQuote('000', 500, {
      minPrice: euros(least),
      maxPrice: euros(most),
      labels: [quoteLabel('New'), quoteLabel('Cheap')],
      product: { description: 'Any train' },
    });
    show(<QuoteItem quote={quote} amount={2} onAmountChange={onAmountChange} />);
    expect(drawn(shown)).not.toBeNull();
    expect(row().props).toMatchObject({
      accessibilityLabel: 'Product 000. Price of the ticket: € 5.00',
      accessibilityHint: 'Any train. Labels: New, Cheap',
      accessibilityValue: { min: 0, max: 20, now: 2, text: '2 tickets' },
    });
    expect(screen.queryAllByRole('button')).toEqual([]);
  });

  test.each([
    [0, [1]],
    [7, [8, 6]],
    [20, [19]],
  ])('at %i, a screen reader can change it to %j', (amount, amounts) => {
    const quote = ticketQuote('000');
    show(<QuoteItem quote={quote} amount={amount} onAmountChange={onAmountChange} />);
    for (const name of offered()) perform(name);
    expect(onAmountChange.mock.calls).toEqual(amounts.map((changed) => [quote, changed]));
  });

  test('of the zone subscription waits for both ends', async () => {
    const put = show(
      <QuoteItem quote={ticketQuote('TRIVO-1')} amount={1} onAmountChange={onAmountChange} />,
      setTicketLocationByType('DEPARTURE', salesLocation('Quelmar')),
    );
    await pressPlus();
    expect(onAmountChange).not.toHaveBeenCalled();
    expect(offered()).toEqual(['toggleDetails']);
    put(setTicketLocationByType('DESTINATION', salesLocation('Zevrany')));
    expect(offered()).toEqual(['toggleDetails', 'addOne', 'removeOne']);
  });

  test.each([
    ['https://velmora.example/standard', 'All day. More info', 1],
    ['tel:0123', 'All day.', 0],
  ])(
    'leads a screen reader to its conditions, and from there to %s if that is a page',
    async (moreInfoURL, label, opened) => {
      jest.spyOn(links, 'canOpen').mockResolvedValue(true);
      const open = jest.spyOn(links, 'open').mockResolvedValue();
      const focus = jest.spyOn(accessibility, 'focusElement').mockResolvedValue();
      const quote = ticketQuote('000', 500, { product: { longDescription: 'All day.', moreInfoURL } });
      show(
        <QuoteItem quote={quote} amount={0} onAmountChange={onAmountChange} />,
        setScreenReaderStatus(true),
      );
      perform('toggleDetails');
      expect(focus).toHaveBeenCalledTimes(1);
      await act(async () => perform('activate', screen.getByLabelText(label)));
      expect(open).toHaveBeenCalledTimes(opened);
    },
  );

  test('is not drawn again when another one changes', () => {
    const [one, other] = [ticketQuote('000'), ticketQuote('097')];
    const rows = (amount: number) => (
      <>
        <QuoteItem quote={one} amount={amount} onAmountChange={onAmountChange} />
        <QuoteItem quote={other} amount={0} onAmountChange={onAmountChange} />
      </>
    );
    show(rows(0));
    const drawings = jest.spyOn(icons, 'getTicketIcon');
    screen.rerender(rows(1));
    expect(drawings.mock.calls).toEqual([['000']]);
  });
});

describe('the row of the car parks', () => {
  const onSearchStallo = jest.fn();
  const carParks = (quote = carParkOffer) => (
    <OtherProductQuoteItem
      quote={quote}
      amount={0}
      onAmountChange={onAmountChange}
      onSearchStallo={onSearchStallo}
    />
  );

  function signIn() {
    const idToken = idTokenWith();
    const { user } = formatUserFromJWT(idToken);
    if (!user) throw new Error('The token names nobody');
    return loginSuccess({ user, auth: { idToken }, loginToken: null, timestamp: 0 });
  }

  test.each([
    { usesKolvo: false, isSignedIn: false, notice: /Log in/, searches: 0, actions: [] },
    { usesKolvo: true, isSignedIn: false, notice: /Log in/, searches: 1, actions: [] },
    { usesKolvo: false, isSignedIn: true, notice: /QR code/, searches: 1, actions: ['addOne'] },
    { usesKolvo: true, isSignedIn: true, notice: /How do I get/, searches: 1, actions: [] },
  ])(
    'without a card; cards in use $usesKolvo, signed in $isSignedIn',
    async ({ usesKolvo, isSignedIn, notice, searches, actions }) => {
      jest.spyOn(settings, 'isKolvoEnabled').mockReturnValue(usesKolvo);
      const put = show(carParks(), ...(isSignedIn ? [signIn()] : []));
      // The cards of somebody who has just logged in are still to come.
      expect(screen.queryByLabelText(/How do I get/)).toBeNull();
      put(loadTravelerCardsSuccess([]));
      put(loadTravelerCardsStart());
      expect(screen.getByLabelText(notice)).toBeOnTheScreen();
      expect(offered()).toEqual(actions);
      await pressPlus();
      expect(onSearchStallo).toHaveBeenCalledTimes(searches);
    },
  );

  test('without a lowest price shows the highest alone', () => {
    show(carParks({ ...carParkOffer, minPrice: undefined }));
    expect(drawn('€ 14.50')).not.toBeNull();
  });
});
