import { place } from '@catalogue/examples/places';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { restore } from '@/store/restore';
import { featuresSaga } from '@/store/root/featuresSaga';
import { createStore } from '@/store/root/store';
import { delayPromise } from '@/utils/delay';
import { getCurrentLocationModel } from '../rules/currentLocation';
import {
  deleteFavourites,
  markLocationAsUsed,
  searchLocation,
  setFavoriteLocation,
} from '../state/locations/actions';
import { getFavorites, getRecentUsedLocations } from '../state/locations/selectors';

/** Finds what it is asked for, after as many seconds as that has letters. */
const getByName = jest.spyOn(routePlannerApi.locations, 'getByName').mockImplementation(async ({ name }) => {
  await delayPromise(name.length * 1000);
  return { data: [place(name)] };
});

let store: ReturnType<typeof createStore>;
const recentNames = () => getRecentUsedLocations(store.getState()).map(({ location }) => location.name);

beforeEach(() => {
  jest.useFakeTimers();
  getByName.mockClear();
  store = createStore();
  store.startLateWorkers(featuresSaga);
});
afterEach(() => jest.useRealTimers());

test('the newest search wins over a slower one before it', async () => {
  store.dispatch(searchLocation('slow'));
  store.dispatch(searchLocation({ input: 'A', optional: { maxNo: 5 } }));
  await jest.advanceTimersByTimeAsync(5000);
  expect(getByName.mock.calls.map(([{ optional }]) => optional)).toEqual([{ maxNo: 50 }, { maxNo: 5 }]);
  expect(store.getState().locations).toMatchObject({ data: [place('A')], isLoading: false });
});

test('an answer that comes too late stays a failure', async () => {
  store.dispatch(searchLocation('far too slow'));
  await jest.advanceTimersByTimeAsync(20_000);
  expect(store.getState().locations).toMatchObject({
    data: null,
    isLoading: false,
    error: { category: 'TIME_OUT' },
  });
});

test('the recent places are the last fifteen, each once', () => {
  for (const name of 'ABCDEFGHIJKLMNOPE') store.dispatch(markLocationAsUsed(place(name)));
  expect(recentNames().join('')).toBe('EPONMLKJIHGFDCB');
});

test('neither a favourite nor the position becomes a recent place', () => {
  store.dispatch(setFavoriteLocation({ id: 'WORK', index: 2, location: place('A') }));
  for (const used of [place('A'), getCurrentLocationModel()]) store.dispatch(markLocationAsUsed(used));
  expect(recentNames()).toEqual([]);
});

test('a restart keeps the places of the traveller, without Home if it was removed, and no search', () => {
  store.dispatch(deleteFavourites({ id: 'HOME', index: 1 }));
  store.dispatch(markLocationAsUsed(place('A')));
  store.dispatch(searchLocation('B'));
  const saved = JSON.parse(JSON.stringify({ locations: store.getState().locations }));

  store = createStore();
  store.dispatch(restore(saved));
  expect(getFavorites(store.getState()).map(({ id }) => id)).toEqual(['WORK']);
  expect(recentNames()).toEqual(['A']);
  expect(store.getState().locations).toMatchObject({ data: [], isLoading: false });
});
