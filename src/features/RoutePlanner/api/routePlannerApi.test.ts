import { at, station } from '@catalogue/examples/trips';
import type { Location } from '../records';
import { routePlannerApi } from './routePlannerApi';
import type { SearchOptions } from './tripQuery';

const fetchMock = jest.fn();
globalThis.fetch = fetchMock;

const answerWith = (status: number, body: string) =>
  fetchMock.mockResolvedValueOnce(new Response(body, { status }));

const options: SearchOptions = {
  date: at('23:30'),
  searchForArrival: true,
  startTrip: 'ALL',
  endTrip: 'WALK',
  transferTime: 5,
  transportOptions: ['BUS', 'TRAIN', 'TRAM', 'METRO'],
  economic: 0,
  numF: 6,
};
const position: Location = {
  type: 'CURRENT-LOCATION',
  class: 'LOCATION',
  coordinates: { latitude: 45.5, longitude: -33 },
};
const search = (changes?: Partial<SearchOptions>) =>
  routePlannerApi.trips.getTrips({
    departure: position,
    destination: station('Quelmar', { extId: '7730001' }),
    optional: { ...options, ...changes },
    lang: 'nl',
  });

test('a search says everything that the planner must know, and nothing empty', async () => {
  answerWith(200, '{"Trip":[],"scrB":"b","scrF":"f"}');
  expect(await search()).toEqual({ data: { trips: [], scrB: 'b', scrF: 'f' } });

  const [address, { headers }] = fetchMock.mock.lastCall;
  expect(address.split('/planner')[1]).toBe(
    '/journey?originCoordLat=45.5&originCoordLong=-33&destExtId=7730001&lang=nl&date=2031-04-09&time=23%3A30%3A00' +
      '&searchForArrival=1&originWalk=1%2C%2C2000&originBike=1%2C%2C6000&originCar=1%2C%2C12000' +
      '&destWalk=1%2C%2C2000&destBike=0&destCar=0&minChangeTime=5&products=1908&economic=0&numF=6',
  );
  expect(headers).toMatchObject({
    e_platform: 'mobile',
    'X-API-KEY': 'sandbox-planner-key',
    'X-Session': '------NO_USER------',
    'X-Correlation-ID': expect.any(String),
  });
});

test.each([
  [
    400,
    '{"errorCode":"SVC_LOC_EQUAL","errorText":"same"}',
    { status: 400, code: 'SVC_LOC_EQUAL', message: 'same' },
  ],
  [500, '{"errorText":{}}', { status: 500, message: undefined }],
  [502, '<html>', { status: 503 }],
  [200, '{"Trip":[{}]}', { status: 503 }],
])('an answer of %d with %s is an error', async (status, body, error) => {
  answerWith(status, body);
  expect(await search()).toMatchObject({ error });
});

test('what cannot be asked is not sent', async () => {
  expect(await search({ transportOptions: [] })).toMatchObject({ error: { status: 503 } });
  expect(await routePlannerApi.locations.getDepartures({ UicCode: null })).toMatchObject({
    error: { status: 503 },
  });
  expect(fetchMock).not.toHaveBeenCalled();
});

test('a place that cannot be shown or travelled to costs only itself', async () => {
  const found = [null, { extId: '7730001' }, { name: 'Nowhere' }, { name: 'Quelmar', extId: '7730001' }];
  answerWith(
    200,
    JSON.stringify({ stopLocationOrCoordLocation: found.map((StopLocation) => ({ StopLocation })) }),
  );
  expect(await routePlannerApi.locations.getByName({ name: 'q' })).toMatchObject({
    data: [{ name: 'Quelmar' }],
  });
});

test('a board is asked of the stations host with the key alone', async () => {
  answerWith(200, '{"entries":[]}');
  await routePlannerApi.locations.getArrivals({ UicCode: '7730001', optional: { Count: 100 } });
  expect(fetchMock).toHaveBeenCalledWith(
    expect.stringMatching(/stations\/dacs\?query=ArrivalsApp&UicCode=7730001&Count=100$/),
    {
      headers: { 'X-API-KEY': 'sandbox-planner-key' },
      signal: expect.anything(),
      cache: 'no-store',
    },
  );
});

test('a reconstruction without a trip fails', async () => {
  answerWith(200, '{"Trip":[]}');
  await expect(routePlannerApi.trips.recon({ ctxRecon: 'gone' })).rejects.toMatchObject({
    category: 'NO_DATA_RETURN',
  });
});
