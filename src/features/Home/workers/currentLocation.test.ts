import { position } from '@/platform/position';
import { checkLocationPermission } from '@/services/permissions';
import { restore } from '@/store/restore';
import { featuresSaga } from '@/store/root/featuresSaga';
import { createStore } from '@/store/root/store';
import { fetchLocationAfterDelay, getCurrentLocation } from '../state/currentLocation/actions';
import { lastLocationCoordinates } from '../state/currentLocation/selectors';

jest.mock('@/platform/position', () => ({
  position: { isEnabled: jest.fn(), offerAccuracy: jest.fn(), once: jest.fn(), recall: jest.fn() },
}));
jest.mock('@/services/permissions');
jest.mock('@/services/crashReporting');
const { isEnabled, once } = jest.mocked(position);
const permission = jest.mocked(checkLocationPermission);

const metresNorth = (metres: number) => ({ latitude: 45 + metres / 111_319, longitude: -33 });

let store: ReturnType<typeof createStore>;
const slice = () => store.getState().currentLocation;
const ask = async () => {
  store.dispatch(getCurrentLocation());
  await jest.advanceTimersByTimeAsync(0);
};

beforeEach(() => {
  jest.useFakeTimers();
  permission.mockResolvedValue('granted');
  isEnabled.mockResolvedValue(true);
  once.mockReset().mockResolvedValue(metresNorth(0));
  store = createStore();
  store.startLateWorkers(featuresSaga);
});
afterEach(() => jest.useRealTimers());

test.each([
  [15, 0],
  [16, 16],
])('a fix %d m further renews the time and leaves the position at %d m', async (moved, kept) => {
  await ask();
  await jest.advanceTimersByTimeAsync(1000);
  once.mockResolvedValue(metresNorth(moved));
  await ask();
  expect(lastLocationCoordinates(store.getState())).toEqual(metresNorth(kept));
  expect(slice().timeStampLastLocationUpdate).toBe(Date.now());
});

test.each<[string, () => unknown, object]>([
  ['a refused permission', () => permission.mockResolvedValueOnce('blocked'), { skipLogging: true }],
  ['no latitude', () => once.mockResolvedValueOnce({ latitude: 0, longitude: 0 }), { category: 'TIME_OUT' }],
  [
    'a failing service',
    () => once.mockRejectedValueOnce({ message: 'off' }),
    { message: 'off', skipLogging: false },
  ],
])('%s ends the request as a failure, until the next fix', async (_, arrange, error) => {
  arrange();
  await ask();
  expect(slice()).toMatchObject({ fetchingLocation: false, lastFetchLocation: null, error });
  await ask();
  expect(slice().error).toBeNull();
});

test.each<[string, () => unknown, number]>([
  ['gets a fix', () => {}, 1],
  ['leaves a fix alone that came meanwhile', ask, 1],
  ['does not ask for the location services', () => isEnabled.mockResolvedValue(false), 0],
  ['takes a refusal quietly', () => permission.mockResolvedValue('denied'), 0],
])('the delayed refresh %s', async (_, meanwhile, fixes) => {
  store.dispatch(fetchLocationAfterDelay());
  await jest.advanceTimersByTimeAsync(4000);
  expect(once).not.toHaveBeenCalled();
  await meanwhile();
  await jest.advanceTimersByTimeAsync(2000);
  expect(once).toHaveBeenCalledTimes(fixes);
  expect(slice().error).toBeNull();
});

test('the position of the last run does not come back', async () => {
  await ask();
  const restarted = createStore();
  restarted.dispatch(restore({ currentLocation: slice() }));
  expect(lastLocationCoordinates(restarted.getState())).toBeNull();
});
