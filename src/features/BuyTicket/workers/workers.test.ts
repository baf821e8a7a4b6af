/*
 * Runs the ticketing workers inside a real store, with a fake clock and with four calls of the
 * sales API replaced by a recorder. A test dispatches actions, finds the questions they led to in
 * `asked`, and settles each one when and in whatever order it likes, which makes races and stalls
 * repeatable. The outcome is read from the purchase slice, the filtered basket and the actions
 * collected in `heard`. A fresh store, empty records and a clock at 23:00 on 9 April 2031 precede
 * each test, so midnight is one hour away.
 */
import { idTokenWith } from '@catalogue/examples/idTokens';
import {
  basketItem,
  carPark,
  carParkOffer,
  carParkQuote,
  salesLocation,
  ticketQuote,
} from '@catalogue/examples/quotes';
import { trivoBasketItem } from '@catalogue/examples/vouchers';
import type { Action } from '@reduxjs/toolkit';
import { delay } from 'typed-redux-saga';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { loginSuccess } from '@/features/MyOrvel/state/profile/actions';
import { getJWTSaga, tellWhyNoToken } from '@/features/MyOrvel/workers/getJWT';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Quote } from '@/features/Sales/records/products';
import { updateTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { setAppState } from '@/store/app/actions';
import { createStore } from '@/store/root/store';
import { takeEvery } from '@/store/watch';
import { getProductAmount } from '../rules/basket';
import * as actions from '../state/actions';
import { getFilteredBasket } from '../state/basketSelectors';
import { ticketingProductsSaga } from '.';

jest.mock('@/features/MyOrvel/workers/getJWT');
jest.mock('@/services/analytics/analyticsService');

/** What the service has been asked, each to be answered when the test likes. */
let asked: { question: object; user: unknown; answer: (list: unknown) => Promise<void> }[];
/**
 * The actions seen since the last reset. `fillBasket` empties it as well, so counts taken
 * afterwards leave out the preparation.
 */
let heard: Action[];
let store: ReturnType<typeof createStore>;

/**
 * Moves the fake clock and lets pending promise callbacks run on the way, which the synchronous
 * timer functions would not do.
 */
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
/**
 * Stands in for the four API methods at once; a promise of `never` fits whatever result type each
 * of them declares.
 */
const ask = (question: object, user?: unknown) =>
  new Promise<never>((resolve, reject) => {
    // An Error rejects the question and anything else resolves it. The wait of 0 ms gives the
    // workers time to handle the answer, so a test must await it before it looks at the store.
    const answer = (list: unknown) => {
      (list instanceof Error ? reject : resolve)(list as never);
      return wait(0);
    };
    asked.push({ question, user, answer });
  });
/**
 * Settles the newest question, which is not always the one a test began with; older ones are
 * reached by index.
 */
const answerLast = (list: unknown) => asked.at(-1)?.answer(list);

/**
 * Months count from zero, so 3 is April: `april(9, 23)` is 9 April at 23:00 local time.
 */
const april = (day: number, hour = 0) => new Date(2031, 3, day, hour).getTime();
const slice = () => store.getState().purchase;
/**
 * Reads through the selector, which can hold back items that are still in the slice. Tests that
 * must know whether an item is really gone read `slice().basket` instead.
 */
const bought = () => getFilteredBasket(store.getState()).map(({ quote }) => quote);
const syncs = () => heard.filter(actions.updateBasket.match).length;
const fetchQuotes = () => store.dispatch(actions.fetchQuotesStart({ useSelection: true }));

/** A ticket in both classes, and an upgrade. */
const offerOn = (travelDate: string): [Quote, Quote, Quote] => [
  ticketQuote('000', 1000, { travelDate }),
  ticketQuote('000', 1500, { travelDate, travelClass: 'FIRST' }),
  ticketQuote('S02', 500, { travelDate, travelClass: 'CLASS_UPGRADE' }),
];
/**
 * Both lists have the same order, so a test can expect `today[1]` to turn into `tomorrow[1]`, the
 * first class ticket of the next day.
 */
const [today, tomorrow] = [offerOn('2031-04-09'), offerOn('2031-04-10')];

/**
 * Leaves one answered question behind, `asked[0]`, so whatever a test asks next starts at index 1.
 * The answer is today's list even when the basket is given other quotes.
 */
async function fillBasket(...quotes: Quote[]) {
  fetchQuotes();
  await answerLast(today);
  store.dispatch(actions.setBasket(quotes.map((quote) => basketItem(quote))));
  heard = [];
}

/**
 * Takes the user from the sample token itself, so the profile and the token in the store agree.
 */
function signIn() {
  const idToken = idTokenWith();
  const { user } = formatUserFromJWT(idToken);
  if (user)
    store.dispatch(loginSuccess({ user, auth: { idToken }, loginToken: null, timestamp: Date.now() }));
}

beforeEach(() => {
  // The clock has to stand before the store is made and the purchase begins, since no test date is
  // given there and the questions are expected to name 9 April.
  jest.useFakeTimers({ now: april(9, 23) });
  [asked, heard] = [[], []];
  for (const name of ['quotes', 'quotesForOtherProducts', 'getStalloLocations', 'getStalloQuotes'] as const)
    jest.spyOn(salesApi, name).mockImplementation(ask);
  store = createStore();
  // The listener matches every action and is started ahead of the ticketing workers, so it already
  // listens when they begin to work.
  store.startLateWorkers(function* () {
    yield* takeEvery(
      (_): _ is Action => true,
      function* (action) {
        yield heard.push(action);
      },
    );
    yield* ticketingProductsSaga();
  });
  // Comes after the workers have started. Its route is the one that the expected ids of departure
  // and destination refer to.
  store.dispatch(
    actions.initTicketPurchase({
      departure: salesLocation('Quelmar'),
      destination: salesLocation('Zevrany'),
    }),
  );
});
afterEach(() => jest.useRealTimers());

describe('the question for quotes', () => {
  test("names a visitor's route and day, and no return for a single", () => {
    // The return day is set although the trip is a single. The strict comparison below would fail
    // even on a `returnDate` key that holds undefined.
    store.dispatch(actions.setTicketPreferences({ returnDate: april(12) }));
    fetchQuotes();
    expect(asked[0]?.user).toBeNull();
    expect(asked[0]?.question).toStrictEqual({
      language: 'en',
      departureId: 'id of Quelmar',
      destinationId: 'id of Zevrany',
      travelDate: '2031-04-09',
      lastPurchasesUser: [],
      selection: true,
    });
  });

  test('names the birth date of who is signed in, and no destination without a departure', () => {
    signIn();
    const destination = salesLocation('Zevrany');
    // A round trip with an outward day but no return day: the question is expected to use 11 April
    // for the return too.
    store.dispatch(
      actions.initTicketPurchase({ destination, itinerary: 'ROUNDTRIP', travelDate: april(11) }),
    );
    store.dispatch(actions.fetchMoreQuotesStart());
    expect(asked[0]).toMatchObject({
      user: { id: 'ada' },
      question: {
        destinationId: '',
        returnDate: '2031-04-11',
        birthDateUser: '1990-03-02',
        selection: false,
      },
    });
  });
});

// Each row gives the field in the slice, the action that asks for it, a sample answer and the flag
// for failure, so four lists are held to the same rules.
describe.each([
  ['quotes', actions.fetchQuotesStart({ useSelection: true }), today, 'hasFetchingQuotesFailed'],
  [
    'quotesForOtherProducts',
    actions.fetchQuotesForOtherProducts(),
    [carParkOffer],
    'hasFetchingQuotesForOtherProductsFailed',
  ],
  [
    'stalloLocations',
    actions.fetchStalloLocations({ startDate: '2031-04-09' }),
    [carPark('Quelmar')],
    'hasFetchingStalloLocationsFailed',
  ],
  [
    'stalloQuotes',
    actions.fetchStalloQuotes({ locationId: 'P1', startDate: '2031-04-09' }),
    [carParkQuote()],
    'hasFechingStalloQuotesFailed',
  ],
] as const)('the list of %s', (field, start, list, failed) => {
  // Without the g flag only the first letter is replaced: `stalloQuotes` becomes
  // `isFetchingStalloQuotes`.
  const isFetching = `isFetching${field.replace(/./, (letter) => letter.toUpperCase())}`;

  test('is that of the last question, until one stalls', async () => {
    store.dispatch(start);
    store.dispatch(start);
    // The second question is answered first. The empty answer to the first one then arrives late
    // and must not overwrite the list.
    await answerLast(list);
    await asked[0]?.answer([]);
    expect(slice()).toMatchObject({ [field]: list, [isFetching]: false, [failed]: false });

    store.dispatch(start);
    // After ten seconds without an answer the question counts as failed. The list that still comes
    // in afterwards is ignored, so the field stays empty.
    await wait(10_000);
    await answerLast(list);
    expect(slice()).toMatchObject({ [field]: [], [isFetching]: false, [failed]: true });
    const error = { message: 'SALES_CHECKOUT_ERROR', code: 100_999, skipLogging: false };
    // Looks at the payload alone, so the same check holds whatever type the failure action of a
    // row has.
    expect(heard).toContainEqual(
      expect.objectContaining({ payload: { error: expect.objectContaining(error) } }),
    );
  });

  test('never comes from the purchase before', async () => {
    store.dispatch(start);
    // The new purchase begins while the question is open, so the answer arrives in a slice it was
    // not meant for.
    store.dispatch(actions.initTicketPurchase({}));
    await answerLast(list);
    expect(slice()[field]).toEqual([]);
  });
});

describe('the basket', () => {
  test('takes the new day in one step, upgrades too, and keeps its names', async () => {
    store.dispatch(actions.setTicketTravelClass('FIRST'));
    await fillBasket();
    // One item has a name and the other has none, which shows that names stay with their own item
    // when the quotes are exchanged.
    store.dispatch(actions.setBasket([basketItem(today[1], { firstname: 'Ilo' }), basketItem(today[2])]));
    store.dispatch(actions.setTicketPreferences({ travelClass: 'FIRST', date: april(10) }));
    fetchQuotes();
    await answerLast(tomorrow);
    expect(bought()).toEqual([tomorrow[1], tomorrow[2]]);
    expect(slice()).toMatchObject({ basket: [{ firstname: 'Ilo' }, {}], isBasketUpdating: false });
    // `heard` was emptied before the basket was set, so setting it, changing the day and receiving
    // the new quotes add up to a single sync.
    expect(syncs()).toBe(1);
  });

  test.each([actions.setTicketPreferences({ travelClass: 'FIRST' }), actions.setTicketTravelClass('FIRST')])(
    'follows $type without a request',
    async (change) => {
      await fillBasket(today[0]);
      store.dispatch(change);
      expect(bought()).toEqual([today[1]]);
      // The one question is that of `fillBasket`: the list already holds both classes, so a change
      // of class needs no request.
      expect([syncs(), asked.length]).toEqual([1, 1]);
    },
  );

  test('ends in the class that was chosen during a fetch', async () => {
    await fillBasket(today[0]);
    fetchQuotes();
    // The class changes while the question is open. The result must combine both changes: first
    // class and 10 April.
    store.dispatch(actions.setTicketTravelClass('FIRST'));
    await answerLast(tomorrow);
    expect(bought()).toEqual([tomorrow[1]]);
  });

  test('brings back an item of the other class with the day that holds by then', async () => {
    store.dispatch(actions.setTicketTravelClass('FIRST'));
    await fillBasket(today[2]);
    // In second class the upgrade is held back but not forgotten. When first class returns, it has
    // to be the upgrade of 10 April, not the one that was put in.
    store.dispatch(actions.setTicketTravelClass('SECOND'));
    fetchQuotes();
    await answerLast(tomorrow);
    expect(bought()).toEqual([]);
    store.dispatch(actions.setTicketTravelClass('FIRST'));
    expect(bought()).toEqual([tomorrow[2]]);
  });

  test('buys nothing while the quotes have failed, and all again after a reload', async () => {
    await fillBasket(today[0]);
    fetchQuotes();
    await answerLast(new Error('Failed to fetch'));
    expect(bought()).toEqual([]);
    fetchQuotes();
    await answerLast(tomorrow);
    expect(bought()).toEqual([tomorrow[0]]);
  });
});

describe('"show more"', () => {
  beforeEach(async () => {
    await fillBasket(today[0]);
    store.dispatch(actions.fetchMoreQuotesStart());
  });

  test('leaves the amounts with the rows of the longer list', async () => {
    // A second list with equal content but new objects: the amount must still be found for a row
    // that is not the same object as the quote first put in.
    const all = offerOn('2031-04-09');
    await answerLast(all);
    expect(getProductAmount(slice().basket, all[0])).toBe(1);
  });

  test('costs neither list nor basket when it fails', async () => {
    await answerLast(new Error('Failed to fetch'));
    expect(slice()).toMatchObject({
      quotes: today,
      isFetchingMoreQuotes: false,
      hasFetchingMoreQuotesFailed: true,
    });
    expect(bought()).toEqual([today[0]]);
  });

  test('is given up for the quotes of another route', async () => {
    const wayBack = [ticketQuote('000', 1000, { departure: salesLocation('Zevrany') })];
    // By now `asked[1]` is the open question for more and `asked[2]` the one for the way back. The
    // older is answered last, with quotes of the old route, and must change nothing.
    store.dispatch(actions.switchLocation());
    fetchQuotes();
    expect(slice().isFetchingMoreQuotes).toBe(false);
    await answerLast(wayBack);
    await asked[1]?.answer(today);
    expect([slice().quotes, bought()]).toEqual([wayBack, wayBack]);
  });
});

describe('after midnight', () => {
  // Sets the clock without firing timers, as when a phone sleeps through the night. What follows
  // must therefore come from the return to the app or from an answer, not from a timer at
  // midnight.
  const hoursLater = () => jest.setSystemTime(april(10, 7));
  const returnToApp = () => store.dispatch(setAppState('active'));

  test("the return to the app brings today's tickets, in a list as long as it was", async () => {
    store.dispatch(actions.setTicketPreferences({ date: april(9, 8) }));
    await fillBasket(today[0]);
    store.dispatch(actions.fetchMoreQuotesStart());
    await answerLast(today);
    hoursLater();
    returnToApp();
    // Matching an array also checks its length, so exactly one question follows the first two. It
    // does without the selection because the list had been lengthened.
    expect(asked.slice(2)).toMatchObject([{ question: { travelDate: '2031-04-10', selection: false } }]);
    await answerLast(tomorrow);
    expect(bought()).toEqual([tomorrow[0]]);
    expect(asked).toHaveLength(3);
  });

  test('an answer to a question of the evening is asked for again', async () => {
    fetchQuotes();
    hoursLater();
    // The question was asked at 23:00 for 9 April and is answered at 7:00 on the 10th, so the same
    // question goes out again with the new day.
    await answerLast(today);
    expect(asked.slice(1)).toMatchObject([{ question: { travelDate: '2031-04-10', selection: true } }]);
  });

  // The number counts the question of `fillBasket` too: 2 means that the screen's own question is
  // the only new one, and 1 means none.
  test.each([
    ['a screen has asked already', actions.fetchQuotesStart({ useSelection: false }), 2],
    ['another purchase begins', actions.initTicketPurchase({}), 1],
    ['the purchase is left', actions.cancelPurchase(), 1],
  ])('nothing more is asked when %s', async (_, action, questions) => {
    await fillBasket(today[0]);
    hoursLater();
    store.dispatch(action);
    returnToApp();
    expect(asked).toHaveLength(questions);
  });

  test("yesterday's car park leaves the basket, and what is for today stays", async () => {
    const forToday = carParkQuote(350, { travelDate: '2031-04-10', product: { id: 'BIKE' } });
    store.dispatch(actions.setTicketPreferences({ date: april(10) }));
    // The tickets are already for 10 April, so after midnight only the car park of the 9th is out
    // of date and no new quotes are needed.
    await fillBasket(tomorrow[0], carParkQuote(), forToday);
    hoursLater();
    returnToApp();
    expect(slice().basket.map(({ quote }) => quote)).toEqual([tomorrow[0], forToday]);
    expect(asked).toHaveLength(1);
  });

  test('a car park leaves at midnight, though the tickets are for a later day and nothing is pressed', async () => {
    store.dispatch(actions.setTicketPreferences({ date: april(12) }));
    await fillBasket(carParkQuote());
    // From 23:00 this is 3,599,999 ms, which ends one millisecond before midnight. The car park
    // must still be there, and gone one millisecond later.
    await wait(april(10) - Date.now() - 1);
    expect(slice().basket).toHaveLength(1);
    await wait(1);
    expect(slice().basket).toEqual([]);
  });

  test('a car park that was chosen the evening before does not stay in the basket', async () => {
    // The clock passes midnight before the basket is filled, so neither a timer nor a return to
    // the app can be what removes the car park.
    hoursLater();
    await fillBasket(carParkQuote());
    expect(slice().basket).toEqual([]);
  });
});

describe('"View basket"', () => {
  // The token takes a second to come, which leaves room to act in between. Starting on
  // `ProductSelection` makes it visible when nothing opens.
  function viewBasket(token: string | null) {
    jest.mocked(getJWTSaga).mockImplementation(function* () {
      yield* delay(1000);
      return token;
    } as typeof getJWTSaga);
    store.dispatch(navigate('ProductSelection'));
    store.dispatch(actions.initCheckout());
  }
  const route = () => getActiveRoute(store.getState()).routeName;

  // The visitor's row has a token as well, so being signed in is the only thing that tells the two
  // apart.
  test.each([
    ['a visitor', false, 'token', 'AccountLogin'],
    ['a traveller with a token', true, 'token', 'Checkout'],
  ])('leads %s on', async (_, isSignedIn, token, expected) => {
    if (isSignedIn) signIn();
    viewBasket(token);
    await wait(1000);
    expect(route()).toBe(expected);
  });

  test('asks nobody to log in who is signed in, but gets no token for now', async () => {
    signIn();
    viewBasket(null);
    await wait(1000);
    expect(route()).toBe('ProductSelection');
    expect(tellWhyNoToken).toHaveBeenCalledTimes(1);
  });

  test('leads back to the vouchers from a login that comes before the basket of their uses', async () => {
    store.dispatch(updateTrivoVoucherBasket(trivoBasketItem('2031-04-09')));
    viewBasket(null);
    await wait(1000);
    expect(getActiveRoute(store.getState())).toMatchObject({
      routeName: 'AccountLogin',
      params: { from: 'PurchasesOverview' },
    });
  });

  test('opens nothing for a purchase that was left while the token came', async () => {
    signIn();
    viewBasket('token');
    // Falls within the second that the token takes. Its arrival must not open the checkout of a
    // purchase that no longer exists.
    store.dispatch(actions.cancelPurchase());
    await wait(1000);
    expect(route()).toBe('ProductSelection');
  });
});
