import { idTokenWith } from '@catalogue/examples/idTokens';
import { basketItem, carParkQuote, passQuote, ticketQuote } from '@catalogue/examples/quotes';
import { remoteConfig } from '@/config/remoteConfig';
import type { TravelerCard } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { combinedReducer } from '@/store/root/rootReducer';
import type { RootState } from '@/store/state';
import { toDateString } from '@/utils/dates/format';
import {
  getFilteredBasket,
  getIssuedTravelCards,
  getNumberOfBasketItems,
  getOrderPayload,
  getPaymentIsNeeded,
  isBasketReadyToOrder,
  stalloItemHasTravelerCard,
} from './basketSelectors';
import type { TicketingPurchaseState } from './reducer';
import { getDate, getReturnDate } from './selectors';

const april = (day: number, hour = 0) => new Date(2031, 3, day, hour).getTime();

const ticket = ticketQuote('000', 1000);
const parking = { ...carParkQuote(650), departureId: 'P1', departure: { name: 'Quelmar' } };

function stateWith(purchase: Partial<TicketingPurchaseState>, cards: TravelerCard[] = []): RootState {
  const state = combinedReducer(undefined, { type: 'start' });
  const user = formatUserFromJWT(idTokenWith()).user ?? null;
  return {
    ...state,
    profile: { ...state.profile, user, travelerCards: { isLoading: false, cards } },
    purchase: { ...state.purchase, quotes: [ticket], stalloQuotes: [carParkQuote()], ...purchase },
  };
}

const switchCards = (value: string) => jest.spyOn(remoteConfig, 'get').mockReturnValue(value);

beforeEach(() => jest.useFakeTimers({ now: april(9, 23) }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const first = ticketQuote('000', 1500, { travelClass: 'FIRST' });
const upgrade = ticketQuote('S02', 500, { travelClass: 'CLASS_UPGRADE' });

test.each([
  ['a ticket of the chosen class', ticket, 'SECOND', [ticket], 1],
  ['a ticket of the other class', ticket, 'FIRST', [ticket], 0],
  ['a ticket that is no longer quoted', ticket, 'SECOND', [], 0],
  ['a ticket that is quoted in the other class only by now', ticket, 'SECOND', [first], 0],
  ['an upgrade in first class', upgrade, 'FIRST', [upgrade], 1],
  ['a car park, in either class', parking, 'FIRST', [], 1],
] as const)('%s counts as it should', (_, quote, travelClass, quotes, count) => {
  const state = stateWith({ basket: [basketItem(quote)], travelClass, quotes: [...quotes] });
  expect(getNumberOfBasketItems(state)).toBe(count);
  expect(getOrderPayload(state)?.items).toHaveLength(count);
  expect(getOrderPayload(state)?.price).toBe(count * quote.price.amount);
});

test('a ticket of 0 cents needs no payment', () => {
  const free = ticketQuote('097', 0);
  const quotes = [free, ticket];
  expect(getPaymentIsNeeded(stateWith({ quotes, basket: [basketItem(free)] }))).toBe(false);
  expect(getPaymentIsNeeded(stateWith({ quotes, basket: [basketItem(free), basketItem(ticket)] }))).toBe(
    true,
  );
});

test('the order names the buyer, and of each item only what it has', () => {
  switchCards('FALSE');
  const roundTrip = ticketQuote('000', 1000, { returnDate: '2031-04-11' });
  const pass = passQuote('DP1', 9000);
  const basket = [basketItem(pass), basketItem(roundTrip, { firstname: 'Ilo' }), basketItem(parking)];
  const ada = { firstname: 'Ada', lastname: 'Verlo', email: 'ada@mail.example', birthdate: '1990-03-02' };
  const each = { ...ada, travelDate: '2031-04-09', stalloDuration: { value: 1, unit: 'DAY' } };
  expect(getOrderPayload(stateWith({ basket, quotes: [roundTrip, pass] }))).toStrictEqual({
    ...ada,
    customerId: 'ada',
    language: 'nl',
    salesChannel: 'MOBILE_IOS',
    price: 10_650,
    items: [
      { ...each, productId: 'PARK', price: 650, travelClass: 'NONE', departureId: 'P1', stalloType: 'CAR' },
      {
        ...each,
        firstname: 'Ilo',
        productId: '000',
        price: 1000,
        travelClass: 'SECOND',
        returnDate: '2031-04-11',
        departureId: 'id of Quelmar',
        destinationId: 'id of Zevrany',
      },
      { ...each, productId: 'DP1', price: 9000, travelClass: 'SECOND' },
    ],
  });
});

describe('travel cards', () => {
  const [one, other] = [{ cardNumber: '1', issueDate: '2030-01-01' }, { cardNumber: '2' }];
  const toCome = { cardNumber: '3', issueDate: '2031-04-10' };
  const inUse = { cardNumber: '4', issueDate: '2031-01-01', status: 'ACTIVE' };
  const expired = { cardNumber: '5', issueDate: '2021-01-01', expireDate: '2030-12-31', status: 'ACTIVE' };

  test.each([
    ['no card', [], null, ''],
    ['the only card, whatever was chosen', [one], '2', '1'],
    ['the only one that is issued', [toCome, one], null, '1'],
    ['two cards and no choice', [one, other], null, ''],
    ['the chosen one of two', [one, other], '2', '2'],
    ['a chosen one that is not issued', [one, other, toCome], '3', ''],
    ['a blocked one beside one in use', [{ ...one, status: 'BLOCKED' }, inUse], '1', '4'],
    ['one that has expired beside one in use', [expired, inUse], null, '4'],
    [
      'one in use that expires before the day of the car park',
      [one, { ...inUse, expireDate: '2031-04-09' }],
      '1',
      '1',
    ],
    ['the only one, though it has expired', [expired], null, '5'],
  ])('button and order agree on %s', (_, cards, selectedKolvoCard, cardNumber) => {
    switchCards('TRUE');
    const state = stateWith(
      { basket: [basketItem({ ...parking, travelDate: '2031-04-10' })], selectedKolvoCard },
      cards,
    );
    expect(getOrderPayload(state)?.items[0]?.travelerCard).toEqual({ cardType: 'KOLVO', cardNumber });
    expect(stalloItemHasTravelerCard(state)).toBe(cardNumber !== '');
  });

  test('a ticket needs none', () => {
    expect(stalloItemHasTravelerCard(stateWith({ basket: [basketItem(ticket)] }))).toBe(true);
  });

  test('a card counts from its day of issue, though nothing else has changed', () => {
    const state = stateWith({}, [one, toCome]);
    expect(getIssuedTravelCards(state)).toEqual([one]);
    jest.setSystemTime(april(10, 1));
    expect(getIssuedTravelCards(state)).toEqual([one, toCome]);
  });
});

describe('over midnight, though nothing else has changed', () => {
  test.each([
    ['no day was chosen', null, null, ['2031-04-10', '2031-04-10']],
    ['the chosen days have passed', april(9, 8), april(9, 8), ['2031-04-10', '2031-04-10']],
    ['only the return is still to come', april(9, 8), april(12), ['2031-04-10', '2031-04-12']],
    ['the chosen day is still to come', april(11), null, ['2031-04-11', '2031-04-11']],
  ])('the days follow the clock when %s', (_, date, returnDate, expected) => {
    const state = stateWith({ date, returnDate });
    const days = () => [getDate(state), getReturnDate(state)].map((day) => toDateString(day));
    days();
    jest.setSystemTime(april(10, 1));
    expect(days()).toEqual(expected);
  });

  test("the next day's car park is not paid without the ticket whose quote is being renewed", () => {
    const basket = [ticket, { ...parking, travelDate: '2031-04-10' }].map((quote) => basketItem(quote));
    jest.setSystemTime(april(10, 1));
    expect(isBasketReadyToOrder(stateWith({ basket, isFetchingQuotes: true }))).toBe(false);
    expect(isBasketReadyToOrder(stateWith({ basket: basket.slice(1), isFetchingQuotes: true }))).toBe(true);
  });

  test("yesterday's tickets and car parks are not ordered", () => {
    const state = stateWith({ basket: [basketItem(ticket), basketItem(parking)] });
    expect(getOrderPayload(state)?.items).toHaveLength(2);
    expect(getFilteredBasket({ ...state })).toBe(getFilteredBasket(state));
    jest.setSystemTime(april(10, 1));
    expect(getOrderPayload(state)).toMatchObject({ price: 0, items: [] });
  });
});
