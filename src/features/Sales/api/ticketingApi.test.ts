import { getSessionIdFromUser } from '@/services/headers';
import { getLocationsForRoute } from './locationsForRoute';
import { ticketingApi } from './ticketingApi';

const send = jest.spyOn(globalThis, 'fetch');
const answerWith = (body: object) => send.mockImplementation(async () => Response.json(body));

function stationsFor(body: object) {
  answerWith(body);
  return ticketingApi.getStations({ language: 'nl' });
}

test('an odd field of a location costs only itself', async () => {
  const odd = { id: 7, name: 'Quelmar', synonyms: ['Quelmar', null], coordinates: { lat: 45, lon: null } };
  expect(await stationsFor({ data: { locations: [null, { name: 'No id' }, odd] } })).toMatchObject([
    { id: '7', extId: null, synonyms: ['Quelmar'], isChoosable: false, coordinates: null },
  ]);
});

test('an answer without the list is an empty one, unless it names an error', async () => {
  expect(await stationsFor({ data: {} })).toEqual([]);
  await expect(stationsFor({ data: { locations: [] }, errors: [{ message: 'm' }] })).rejects.toThrow(
    'SALES_CHECKOUT_ERROR',
  );
});

test('each end of a route is read by itself', async () => {
  answerWith({ data: { departureLocation: { name: 'No id' }, destinationLocation: { id: 7, name: null } } });
  expect(
    await getLocationsForRoute({ language: 'nl', departureExtId: '1', destinationExtId: '2' }),
  ).toMatchObject({ departure: null, destination: { id: '7', name: '' } });
});

const day = { language: 'nl', travelDate: '2031-04-09' } as const;
const route = { departureId: '1', destinationId: '2' };

test.each([
  [{ departureId: '1', destinationId: '', returnDate: '', birthDateUser: '' }, {}],
  [
    { destinationId: '2', lastPurchasesUser: [], selection: false },
    { lastPurchasesUser: [], selection: false },
  ],
  [
    { ...route, returnDate: '2031-04-10' },
    { ...route, returnDate: '2031-04-10' },
  ],
])("quotes for %j are asked for with %j, in the traveller's session", async (request, sent) => {
  const user = { id: '41' };
  answerWith({ data: {} });
  await ticketingApi.getQuotes({ ...day, ...request }, user);
  const [, options] = send.mock.lastCall ?? [];
  expect(JSON.parse(String(options?.body)).variables).toEqual({ ...day, ...sent });
  expect(options?.headers).toMatchObject({ 'X-Session': getSessionIdFromUser(user) });
});

describe('a quote', () => {
  const sound = { product: { id: '097' }, price: { amount: 0, currency: 'EUR' } };
  const quotesOf = (...quotes: unknown[]) => {
    answerWith({ data: { quotes } });
    return ticketingApi.getQuotes(day);
  };

  test.each([
    { product: null },
    { product: { id: '', name: 'No id' } },
    { price: null },
    { price: { amount: null } },
    { price: { amount: 8.5 } },
    { price: { amount: -100 } },
  ])('with %j is not sold', async (fault) => {
    expect(await quotesOf({ ...sound, ...fault }, null, sound)).toMatchObject([sound]);
  });

  test('loses only its odd fields', async () => {
    const odd = {
      travelClass: 'THIRD',
      returnDate: null,
      beginValidityDateTime: '2031-02-31T00:00:00',
      endValidityDateTime: '2031-04-09T22:00:00Z',
      minPrice: {},
      labels: [null, { value: '' }, { value: 'New', textColor: null }],
      priority: null,
      departure: null,
      destination: { id: 2, name: null },
    };
    expect(await quotesOf({ ...sound, ...odd })).toEqual([
      {
        product: { id: '097', name: '' },
        price: sound.price,
        endValidityDateTime: Date.UTC(2031, 3, 9, 22),
        labels: [{ value: 'New' }],
        priority: 0,
        destination: { id: '2', name: '' },
      },
    ]);
  });
});

test.each([
  [null, undefined],
  [[], []],
])('the passes of a route answered with %j are %j', async (quotes, passes) => {
  answerWith({ data: { quotes } });
  expect(await ticketingApi.getPassQuotes({ ...day, ...route })).toEqual(passes);
});
