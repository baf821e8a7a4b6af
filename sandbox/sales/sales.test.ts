/*
 * Checks the sales service from question to answer: prices, validity, the selection, refusals,
 * slow or failing products, and parking. The global fetch is replaced by the sandbox's own answer
 * function, so no request leaves the process. Small helpers look up the station ids and ask for
 * quotes on one default route and day, and each test states only what differs. The situations are
 * shared by the whole module, so they are set back after each test.
 */
import type { QuotesRequest } from '@/features/Sales/api/quoteQueries';
import { salesApi } from '@/features/Sales/api/salesApi';
import { ticketingApi } from '@/features/Sales/api/ticketingApi';
import { answer } from '../answer';
import { type StationName, stations } from '../network/stations';
import { setSituations } from '../situations';
import { lastDayOf } from './days';

/* Asked through the app's own client, so that documents, service and readers are seen to agree. */

const language = 'en';
/**
 * Fixed days of one week, since weekend prices and weekend products depend on the day.
 */
const [wednesday, friday, saturday, sunday] = ['2031-04-09', '2031-04-11', '2031-04-12', '2031-04-13'];

beforeAll(() => {
  globalThis.fetch = (url, options) => answer(new Request(String(url), options));
});
afterEach(() => setSituations());

async function route(from: StationName, to: StationName) {
  // Tests name stations, but the service wants its own ids; the station's code links the two.
  const all = await salesApi.getStations({ language });
  const idOf = (name: StationName) => all.find(({ extId }) => extId === stations[name].code)?.id ?? '';
  return { departureId: idOf(from), destinationId: idOf(to) };
}

/**
 * The changes come last, so that they can replace the day or either end of the default route.
 */
const quotesFor = async (changes?: Partial<QuotesRequest>) =>
  salesApi.quotes({ language, travelDate: wednesday, ...(await route('Quelmar', 'Zevrany')), ...changes });

const quotesOf = async (id: string, changes?: Partial<QuotesRequest>) =>
  (await quotesFor(changes)).filter(({ product }) => product.id === id);

/**
 * A product has a quote for each class it is sold in; the set keeps its id once, in the order of
 * the list.
 */
const idsFor = async (changes: Partial<QuotesRequest>) => [
  ...new Set((await quotesFor(changes)).map(({ product }) => product.id)),
];

// Weekend days cost a fifth less, and each way is priced by its own day: Friday at 1700 and Sunday
// at 1360 make 3060. A weekend return that ends on a later Saturday has no price. The commuter
// pass costs 11 * 1700 = 18700, whatever the day and with or without a return.
test.each([
  ['000', {}, { SECOND: 1700, FIRST: 2550 }],
  ['000', { travelDate: saturday }, { SECOND: 1360, FIRST: 2040 }],
  ['000', { travelDate: friday, returnDate: sunday }, { SECOND: 3060, FIRST: 4590 }],
  ['094', { travelDate: saturday, returnDate: sunday }, { SECOND: 1900, FIRST: 2860 }],
  ['094', { travelDate: sunday, returnDate: '2031-04-19' }, {}],
  ['094', { travelDate: saturday }, {}],
  ['001', {}, { SECOND: 850 }],
  ['097', {}, { SECOND: 0, FIRST: 0 }],
  ['S02', {}, { CLASS_UPGRADE: 850 }],
  ['700', {}, {}],
  ['DP3', { travelDate: saturday, returnDate: sunday }, { SECOND: 18700, FIRST: 28050 }],
])('over 109 km, product %s with %j costs %j', async (id, changes, prices) => {
  const quotes = await quotesOf(id, changes);
  // Keyed by class, so an empty object means that the product isn't offered at all.
  expect(Object.fromEntries(quotes.map((quote) => [quote.travelClass, quote.price.amount]))).toEqual(prices);
});

test('a return from the capital to the airport holds its days, its stations and the supplement', async () => {
  const ends = await route('Oskavell-Centraal', 'Oskavell-Luchthaven');
  // The first quote is the one for second class. Each way costs 340 and the supplement of 380, so
  // both make 1440. The months in the expected dates count from zero: 3 is April.
  const [quote] = await quotesOf('000', { ...ends, language: 'nl', returnDate: friday });
  expect(quote).toMatchObject({
    product: { name: 'Standaardticket', type: 'STANDARD_TICKET', productValidityBehavior: 'ON_DATE' },
    price: { amount: 2 * (340 + 380), currency: 'EUR' },
    itineraryType: 'ROUNDTRIP',
    travelDate: wednesday,
    returnDate: friday,
    beginValidityDateTime: new Date(2031, 3, 9).getTime(),
    endValidityDateTime: new Date(2031, 3, 11, 23, 59, 59).getTime(),
    labels: [{ value: 'Populair', textColor: { light: expect.any(String), dark: expect.any(String) } }],
    departure: { id: ends.departureId, name: 'Oskavell-Centraal' },
    displayDeparture: { name: 'Zone Oskavell' },
    displayDestination: { id: ends.destinationId },
  });
  // The supplement is sold by itself on this route, once for each class.
  expect(await quotesOf('700', ends)).toHaveLength(2);
});

test('without a route there are only the passes that hold everywhere, and they name no stations', async () => {
  // DP3 is absent because its cost is counted in fares, and without a route there is no fare.
  expect(await idsFor({ destinationId: '' })).toEqual(['DP1', 'DP5', 'DP7', 'DP9']);
  // A return date given with a pass is dropped; a month from 9 April ends on 8 May, at the last
  // second of the day.
  const [pass] = await quotesOf('DP7', { returnDate: friday });
  expect(pass).toMatchObject({
    departure: undefined,
    returnDate: undefined,
    endValidityDateTime: new Date(2031, 4, 8, 23, 59, 59).getTime(),
  });
});

test('the passes of a route are asked for without its tickets', async () => {
  const passes = await ticketingApi.getPassQuotes({
    language,
    travelDate: wednesday,
    ...(await route('Quelmar', 'Zevrany')),
  });
  // Compared as sets, since the order and the two classes of a pass don't matter here.
  expect(new Set(passes?.map(({ product }) => product.id))).toEqual(
    new Set(['DP1', 'DP3', 'DP5', 'DP7', 'DP9']),
  );
});

// The last day still counts. From 31 January there is no 31 February to count to, so the month
// ends on the 28th.
test.each([
  ['2031-01-31', '2031-02-28'],
  ['2031-03-01', '2031-03-31'],
  ['2031-12-15', '2032-01-14'],
])('a month from %s lasts to %s', (first, last) => {
  expect(lastDayOf({ value: 1, unit: 'MONTH' }, first)).toBe(last);
});

// The day of travel is 9 April 2031: a birthday on the 10th still leaves one 29, and one on the
// 9th makes one 30. Born in November 1959 one is 71, which adds the senior ticket. The expected
// ids stand in the order of the product list.
test.each([
  [{ birthDateUser: '2001-04-10' }, ['001', 'DP5']],
  [{ birthDateUser: '2001-04-09' }, []],
  [{ birthDateUser: '1959-11-24', lastPurchasesUser: ['089'] }, ['65P', '089']],
  [{ selection: false }, ['001', '65P', '039', '046', '089', 'DP5', 'DP9']],
])('%j adds %j to the selection', async (changes, added) => {
  const selection = await idsFor({ selection: true });
  const ids = await idsFor({ selection: true, ...changes });
  expect(ids.filter((id) => !selection.includes(id))).toEqual(added);
});

// In turn: a day that doesn't exist, a return before the departure, and a station that isn't
// known.
test.each([{ travelDate: '2031-02-31' }, { returnDate: '2031-04-08' }, { departureId: '1' }])(
  '%j is refused',
  async (changes) => {
    await expect(quotesFor(changes)).rejects.toThrow('SALES_CHECKOUT_ERROR');
  },
);

test('a product that fails costs the full list, and not the selection', async () => {
  setSituations({ fullProductList: 'oneFailing' });
  await expect(quotesFor()).rejects.toThrow('SALES_CHECKOUT_ERROR');
  // The selection leaves the failing product out before it is quoted, so it still answers.
  expect(await idsFor({ selection: true })).toContain('000');
});

test('a product that is late lets a selection overtake the full list', async () => {
  setSituations({ fullProductList: 'oneLate', slowSeconds: 0.5 });
  // Both are asked before either is awaited, and the full list goes first, so it can only lose the
  // race by its delay.
  const [all, selection] = [idsFor({}), idsFor({ selection: true })];
  expect(await Promise.race([all, selection])).not.toContain('DP9');
  expect(await all).toContain('DP9');
});

test('a car park is full or not by the day, and its quotes say the same', async () => {
  // Puts the spots of the car park beside those of its quotes, so that one comparison covers both.
  const carParkOn = async (startDate: string) => {
    const all = await salesApi.getStalloLocations({ language, startDate });
    const carPark = all.find(({ name }) => name === 'Lunèvra');
    const quotes = await salesApi.getStalloQuotes({ language, startDate, locationId: carPark?.id ?? '' });
    return [
      carPark?.availableParkingSpots,
      ...quotes.map((quote) => [quote.stalloAvailableSpots, quote.price.amount, quote.travelDate]),
    ];
  };
  // A full car park still has a quote, with no spots. Saturday costs half of Wednesday: 240
  // instead of 480.
  expect(await carParkOn(wednesday)).toEqual([0, [0, 480, wednesday]]);
  expect(await carParkOn(saturday)).toEqual([55, [55, 240, saturday]]);
  expect(await salesApi.quotesForOtherProducts({ language })).toMatchObject([
    { product: { type: 'STALLO_TICKET' }, minPrice: { amount: 180 }, maxPrice: { amount: 1480 } },
  ]);
});
