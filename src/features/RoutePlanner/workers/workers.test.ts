import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { alert } from '@/designSystem/overlays/alert';
import { toast } from '@/designSystem/overlays/toast';
import { back, navigate } from '@/navigation/actions';
import * as permissions from '@/platform/permissions';
import { position } from '@/platform/position';
import { setLocationStatus, setNetworkState } from '@/store/app/actions';
import { featuresSaga } from '@/store/root/featuresSaga';
import { createStore } from '@/store/root/store';
import { routePlannerApi } from '../api/routePlannerApi';
import type { LinkedSearch, Location, Trip } from '../records';
import { getErrorText } from '../rules/searchFailure';
import * as search from '../state/routeplanner/actions';
import * as trips from '../state/trips/actions';
import { getTrip } from '../state/trips/selectors';

jest.mock('@/designSystem/overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('@/designSystem/overlays/toast', () => ({ toast: { show: jest.fn() } }));
jest.mock('@/platform/permissions', () => ({ check: jest.fn(), request: jest.fn() }));
jest.mock('@/platform/position', () => ({
  position: { isEnabled: async () => true, offerAccuracy: jest.fn(), once: jest.fn(), recall: jest.fn() },
}));
jest.mock('@/services/analytics/analyticsService');

/** The questions that the planner has been asked, each to be answered when the test likes. */
let asked: { question: Record<string, unknown>; answer: (result: object) => Promise<void> }[];
let store: ReturnType<typeof createStore>;

const settle = () => jest.advanceTimersByTimeAsync(0);
const ask = (question: object) =>
  new Promise<never>((resolve) => {
    const answer = (result: object) => {
      resolve(result as never);
      return settle();
    };
    asked.push({ question: { ...question }, answer });
  });

const trip = (num: string, others?: Partial<Trip>) =>
  tripOf([leg(num, station('A', { time: at('08:10') }), station('B', { time: at('09:00') }))], others);
const list = (...numbers: string[]) => ({
  data: {
    trips: numbers.map((num, idx) => trip(num, { idx })),
    scrB: `before ${numbers[0]}`,
    scrF: `after ${numbers.at(-1)}`,
  },
});
const listed = () => store.getState().trips.data?.trips.map(({ journeys }) => journeys[0].transport?.num);
const refusal = { error: { status: 400, code: 'SVC_LOC_EQUAL' } };
const here: Location = { type: 'CURRENT-LOCATION', class: 'LOCATION' };

async function searchFor(...numbers: string[]) {
  store.dispatch(trips.fetchTrips());
  await asked.at(-1)?.answer(list(...numbers));
}

beforeEach(() => {
  jest.useFakeTimers({ now: at('08:00') });
  asked = [];
  jest.spyOn(routePlannerApi.trips, 'getTrips').mockImplementation(ask);
  jest.spyOn(routePlannerApi.trips, 'recon').mockImplementation(ask);
  jest.spyOn(routePlannerApi.journeyDetails, 'get').mockImplementation(ask);
  jest.spyOn(routePlannerApi.locations, 'getByName').mockImplementation(ask);
  jest.mocked(permissions.check).mockResolvedValue('granted');
  store = createStore();
  store.startLateWorkers(featuresSaga);
  store.dispatch(search.setRoutePlannerLocations(station('A'), station('B')));
});
afterEach(() => jest.useRealTimers());

describe('a search', () => {
  test('is for now until the traveller chooses a time, and again after a reset', async () => {
    const searchLater = async () => {
      await jest.advanceTimersByTimeAsync(60_000);
      await searchFor('1');
      return asked.at(-1)?.question.optional;
    };
    expect(await searchLater()).toMatchObject({ date: at('08:01') });
    store.dispatch(search.setRoutePlannerDate(at('17:00'), true, true));
    expect(await searchLater()).toMatchObject({ date: at('17:00'), searchForArrival: true });
    store.dispatch(search.resetRoutePlannerLocations());
    store.dispatch(search.setRoutePlannerLocations(station('A'), station('B')));
    await searchLater();
    expect(await searchLater()).toMatchObject({ date: at('08:04'), searchForArrival: false });
  });

  test('with which the list of trips opens is sent at once, and only once', () => {
    store.dispatch(navigate('RoutePlanner', { loadData: true }));
    store.dispatch(navigate('RoutePlanner'));
    expect(asked).toHaveLength(1);
  });

  test('takes the place of one that is running, and of a page', async () => {
    await searchFor('1');
    store.dispatch(trips.fetchNextTrips());
    store.dispatch(trips.fetchTrips());
    await searchFor('new');
    await asked[1]?.answer(list('late page'));
    await asked[2]?.answer(list('late search'));
    expect(listed()).toEqual(['new']);
    expect(store.getState().trips).toMatchObject({ isLoading: false, isNextTripsLoading: false });
  });

  test('is given up when an end changes', async () => {
    store.dispatch(trips.fetchTrips());
    store.dispatch(search.swithRoutePlannerLocations());
    await asked[0]?.answer(list('1'));
    expect(store.getState().trips).toMatchObject({ data: null, isLoading: false });
  });

  test.each([
    [
      'the planner refuses',
      () => asked[1]?.answer(refusal),
      'Your place of departure and destination must be different.',
    ],
    ['there are no trips', () => asked[1]?.answer(list()), 'We found no journeys with your travel options.'],
    ['time is up', () => jest.advanceTimersByTimeAsync(10_000), 'This is taking too long. Try again later.'],
  ])('keeps the old trips and says so when %s', async (_, fail, text) => {
    await searchFor('1');
    store.dispatch(trips.fetchTrips());
    await fail();
    const { error } = store.getState().trips;
    expect([listed(), error && getErrorText(error)]).toEqual([['1'], text]);
  });

  test('without any means of transport finds no trips, and asks for none', () => {
    store.dispatch(search.toggleAutoSetOptions(false));
    const { options } = store.getState().routeplanner;
    store.dispatch(search.setRoutePlannerOptions({ ...options, transportOptions: [] }));
    store.dispatch(trips.fetchTrips());
    const { error } = store.getState().trips;
    expect(error && getErrorText(error)).toBe('We found no journeys with your travel options.');
    expect(asked).toEqual([]);
  });

  test('grows at both ends, and a page that takes too long only says so', async () => {
    await searchFor('3', '4');
    store.dispatch(trips.fetchPrevTrips());
    await asked[1]?.answer(list('1', '2'));
    store.dispatch(trips.fetchNextTrips());
    await asked[2]?.answer(list('5'));
    store.dispatch(trips.fetchPrevTrips());
    await jest.advanceTimersByTimeAsync(10_000);

    expect(asked.slice(1).map(({ question }) => question.optional)).toMatchObject(
      ['before 3', 'after 4', 'before 1'].map((context) => ({ context, numF: 3 })),
    );
    expect(listed()).toEqual(['1', '2', '3', '4', '5']);
    expect(store.getState().trips).toMatchObject({ error: null, isPrevTripsLoading: false });
    expect(toast.show).toHaveBeenCalledTimes(2);
  });

  test('without a next page does not begin anew at its end', async () => {
    store.dispatch(trips.fetchTrips());
    await asked[0]?.answer({ data: { ...list('1').data, scrF: '' } });
    store.dispatch(trips.fetchNextTrips());
    expect(asked).toHaveLength(1);
    expect(store.getState().trips.isNextTripsLoading).toBe(false);
  });
});

test.each([
  ['has gone home', search.resetRoutePlannerConfig({ now: at('08:00') })],
  ['has chosen another end', search.setRoutePlannerDestination(station('C'))],
])('a link whose places come late changes nothing for a traveller who %s', async (_, move) => {
  store.dispatch(search.setRoutePlannerOptionsFromDeeplink({ departure: 'A', destination: 'B' }));
  store.dispatch(move);
  const { params } = store.getState().routeplanner;
  await asked[0]?.answer({ data: [station('A')] });
  await asked[1]?.answer({ data: [station('B')] });
  expect(store.getState().routeplanner.params).toEqual(params);
  expect(asked).toHaveLength(2);
});

test.each([
  ['neither day nor time still means now', {}, at('11:00')],
  ['a time keeps it', { time: '9:30' }, at('09:30')],
  ['a day keeps its own', { date: '2-1-2030' }, at('08:00', '2030-01-02')],
])('a link with %s three hours later', async (_, when, date) => {
  store.dispatch(search.setRoutePlannerOptionsFromDeeplink({ departure: 'A', destination: 'B', ...when }));
  await asked[0]?.answer({ data: [station('A')] });
  await asked[1]?.answer({ data: [station('B')] });
  jest.setSystemTime(at('11:00'));
  store.dispatch(trips.fetchTrips());
  expect(asked.at(-1)?.question.optional).toMatchObject({ date });
});

test.each<[string, LinkedSearch, object, string]>([
  ['takes too long', { departure: 'C' }, {}, 'We could not load your journey. Try again later.'],
  ['names no place', { departure: '?', destination: '?' }, { data: [] }, 'We could not find your place of'],
  ['names no time', { departure: 'C', time: '25:00' }, {}, 'This link names a day or a time that does not'],
])('a link that %s says so, over the search before it', async (_, link, result, text) => {
  store.dispatch(setNetworkState({ type: 'wifi', isConnected: true, isInternetReachable: true }));
  await searchFor('1');
  const { params } = store.getState().routeplanner;
  store.dispatch(search.setRoutePlannerOptionsFromDeeplink(link));
  if ('data' in result) for (const { answer } of asked.slice(1)) await answer(result);
  await jest.advanceTimersByTimeAsync(10_000);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(alert).toHaveBeenCalledWith(expect.stringContaining(text));
  expect(listed()).toEqual(['1']);
  expect(store.getState().routeplanner).toMatchObject({ params, isReadingLink: false });
});

describe('the position as an end', () => {
  beforeEach(() => {
    store.dispatch(setLocationStatus('granted'));
    jest.mocked(position.once).mockResolvedValue({ latitude: 45, longitude: -33 });
  });

  test('a link without a departure searches from a fresh fix', async () => {
    store.dispatch(search.setRoutePlannerOptionsFromDeeplink({ destination: 'B', time: '9:30' }));
    await asked[0]?.answer({ data: [station('B')] });
    expect(asked).toHaveLength(2);
    expect(asked[1]?.question).toMatchObject({
      departure: { coordinates: { latitude: 45, longitude: -33 } },
      destination: { name: 'B' },
      optional: { date: at('09:30') },
    });
  });

  test('each search gets a fresh fix, and a page keeps that of its list when a later search has failed', async () => {
    store.dispatch(search.setRoutePlannerDeparture(here));
    store.dispatch(trips.fetchTrips());
    await settle();
    await asked[0]?.answer(list('1'));
    jest.mocked(position.once).mockResolvedValue({ latitude: 46, longitude: -33 });
    store.dispatch(trips.fetchTrips());
    await settle();
    await asked[1]?.answer(refusal);
    store.dispatch(trips.fetchNextTrips());
    expect(asked.map(({ question }) => question.departure)).toMatchObject(
      [45, 46, 45].map((latitude) => ({ coordinates: { latitude } })),
    );
  });

  test('a list that is over begins anew from a fresh fix, or not at all: nobody is asked for it', async () => {
    store.dispatch(search.setRoutePlannerDeparture(here));
    store.dispatch(trips.fetchTrips());
    await settle();
    await asked[0]?.answer(list('1'));
    jest.setSystemTime(at('17:00'));
    jest.mocked(position.recall).mockResolvedValue({ latitude: 45, longitude: -33 });
    for (const arrange of [
      () => jest.mocked(permissions.check).mockResolvedValueOnce('denied'),
      () => jest.mocked(position.once).mockRejectedValueOnce(new Error('In a tunnel')),
    ]) {
      arrange();
      store.dispatch(trips.renewTrips());
      await settle();
    }
    expect([asked.length, listed()]).toEqual([1, ['1']]);
    expect(permissions.request).not.toHaveBeenCalled();
    expect(alert).not.toHaveBeenCalled();

    jest.mocked(position.once).mockResolvedValue({ latitude: 46, longitude: -33 });
    store.dispatch(trips.renewTrips());
    await settle();
    await asked[1]?.answer(list('2'));
    expect(asked[1]?.question.departure).toMatchObject({ coordinates: { latitude: 46 } });
    expect(listed()).toEqual(['2']);
  });

  test('a name that is not found is not replaced by it', async () => {
    const link = {
      departure: '?',
      destinationCoordinate: '',
      destinationLatitude: '10.5',
      destinationLongitude: '20.25',
    };
    store.dispatch(search.setRoutePlannerOptionsFromDeeplink(link));
    await asked[0]?.answer({ data: [] });
    expect(store.getState().routeplanner).toMatchObject({
      params: { departure: null, destination: { name: '20.25 10.5' } },
      isReadingLink: false,
    });
  });

  test('a permission that was taken back meanwhile ends the search', async () => {
    jest.mocked(permissions.check).mockResolvedValue('blocked');
    store.dispatch(search.setRoutePlannerDeparture(here));
    store.dispatch(trips.fetchTrips());
    await settle();
    expect(alert).toHaveBeenCalledTimes(1);
    expect(asked).toEqual([]);
    expect(store.getState()).toMatchObject({
      trips: { isLoading: false },
      routeplanner: { params: { departure: null } },
    });
  });
});

describe('an open trip', () => {
  const open = (shown: Trip, route: 'Trip' | 'StationJourneyScreen' = 'Trip') => {
    store.dispatch(trips.setRoutplannerTrip({ trip: shown, route }));
    store.dispatch(navigate(route));
  };

  test('is refreshed in the list too, and a failure leaves both alone', async () => {
    await searchFor('1', '2');
    open(trip('2'));
    store.dispatch(trips.fetchTrip({ ctxRecon: 'run-2' }));
    await asked[1]?.answer({ data: trip('2', { duration: 1 }) });
    store.dispatch(trips.fetchTrip({ ctxRecon: 'run-2' }));
    await asked[2]?.answer(refusal);

    const state = store.getState();
    expect(getTrip(state)?.duration).toBe(1);
    expect(state.trips).toMatchObject({
      error: null,
      data: { trips: [{ duration: 3000 }, { duration: 1, idx: 1 }] },
    });
    expect(state.trips.isLoadingTrip).toBe(false);
  });

  test('is not replaced by a late answer for another', async () => {
    open(trip('1'));
    store.dispatch(trips.fetchTrip({ ctxRecon: 'run-1' }));
    store.dispatch(back());
    open(trip('2'));
    await asked[0]?.answer({ data: trip('1') });
    expect(getTrip(store.getState())?.ctxRecon).toBe('run-2');
  });

  test('belongs to its route: it outlives a new search, and goes with the route, its stops too', async () => {
    open(trip('1'));
    open(trip('2'), 'StationJourneyScreen');
    store.dispatch(trips.fetchJourneyDetails({ id: 'run-1' }));
    store.dispatch(trips.fetchJourneyDetails({ id: 'run-2' }));
    for (const { question, answer } of asked) await answer({ data: question });
    store.dispatch(trips.resetTripsData());
    expect(Object.keys(store.getState().trips.journeyDetails)).toEqual(['run-1', 'run-2']);

    store.dispatch(back());
    const state = store.getState();
    expect([getTrip(state)?.ctxRecon, getTrip(state, 'StationJourneyScreen')]).toEqual(['run-1', null]);
    expect(Object.keys(state.trips.journeyDetails)).toEqual(['run-1']);
  });

  test('goes with its stops when its route is asked for another', async () => {
    open(trip('1'));
    store.dispatch(trips.fetchJourneyDetails({ id: 'run-1' }));
    await asked[0]?.answer({ data: asked[0].question });
    store.dispatch(trips.fetchTrip({ ctxRecon: 'run-2' }));
    expect([getTrip(store.getState()), store.getState().trips.journeyDetails]).toEqual([null, {}]);
  });

  test('that the app asks for by itself turns no wheel and brings no toast, until the traveller presses', async () => {
    open(trip('1'));
    const { isLoadingTrip } = store.getState().trips;
    const ask = (byItself?: true) => {
      store.dispatch(trips.fetchTrip({ ctxRecon: 'run-1', isRefresh: true, byItself }));
      return store.getState().trips.isLoadingTrip;
    };
    expect([isLoadingTrip, ask(true)]).toEqual([false, false]);
    await asked[0]?.answer(refusal);
    expect(toast.show).not.toHaveBeenCalled();
    expect([ask(true), ask()]).toEqual([false, true]);
    await asked[2]?.answer(refusal);
    expect(toast.show).toHaveBeenCalledTimes(1);
    expect(store.getState().trips.openTrips.Trip).toMatchObject({ failures: 2, isRefused: true });
  });

  test('is not said to be old because another could not be renewed', async () => {
    open(trip('1'));
    store.dispatch(trips.fetchTrip({ ctxRecon: 'run-1', isRefresh: true }));
    store.dispatch(back());
    open(trip('2'));
    await asked[0]?.answer(refusal);
    expect(store.getState().trips.openTrips.Trip?.failures).toBeUndefined();
  });
});
