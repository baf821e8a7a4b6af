import { screen } from '@testing-library/react-native';
import {
  choosePlace,
  isAndroid,
  openTab,
  phone,
  press,
  pullDown,
  startAtHome,
  system,
  tripRows,
} from './kit';

const minutes = 60_000;
const before = { latitude: 44.965, longitude: -34.19 };
const notFound = () => screen.queryAllByText('We could not find your current location.');

/** Where the searches for trips have started. */
const starts = () =>
  system.requests.flatMap((request) => {
    const { pathname, searchParams } = new URL(request);
    return pathname.endsWith('/journey') ? Number(searchParams.get('originCoordLat')) : [];
  });

async function searchFromHere() {
  await press(/^From:/);
  await press(await screen.findByText('Current location'));
  await choosePlace(/^To:/, 'Zevrany');
}

beforeEach(startAtHome);

/**
 * The seconds that the phone takes, the minutes since it last knew, and after how many seconds the search starts where. What
 * the phone last knew may be more than 300 metres off.
 */
const searches: [number, number | null, number, 'here' | 'before' | 'nowhere', number?][] = [
  [1, 1, 1, 'here'],
  [4, null, 4, 'here'],
  [4, 1, 2, 'before'],
  [4, 5, 4, 'here'],
  [10, null, 10, 'here'],
  [4, 0.1, 4, 'here', 301],
  [4, 1, 4, 'here', 301],
  [30, 1, 2, 'before'],
  [30, 1, 10, 'before', 301],
  [30, 5, 10, 'before'],
  [30, 11, 10, 'nowhere'],
];

test('the longer a search waits for a fresh position, the older another one may be', async () => {
  await searchFromHere();
  await tripRows();
  for (const [takes, age, seconds, start, accuracy = 300] of searches) {
    const search = { takes, age, accuracy };
    const lastPosition = age ? { ...before, accuracy, foundAt: Date.now() - age * minutes } : undefined;
    Object.assign(system, { positionTakes: takes * 1000, lastPosition, requests: [] });
    await pullDown();
    await phone.wait(seconds * 1000 - 500);
    const early = starts();
    await phone.wait(700);
    const expected = { here: [system.position.latitude], before: [before.latitude], nowhere: [] }[start];
    expect({ ...search, early, starts: starts() }).toEqual({ ...search, early: [], starts: expected });
    expect(notFound()).toHaveLength(start === 'nowhere' ? 1 : 0);
    await phone.wait(30_000);
  }
});

test('whoever shares only an approximate position starts from that, and is not asked for more', async () => {
  system.sharesExactPosition = false;
  Object.assign(system, { accuracy: 2000, positionTakes: 4000 });
  await phone.leaveApp();
  await phone.returnToApp();
  await searchFromHere();
  await phone.wait(4000);
  await tripRows();
  expect(starts()).toEqual([system.position.latitude]);
  expect(system.asked).toEqual([]);
});

test('a list whose trips have all arrived begins anew where the traveller is by then', async () => {
  await searchFromHere();
  await tripRows();
  await phone.leaveApp();
  await phone.wait(9 * 60 * minutes);
  Object.assign(system, { position: before, positionTakes: 9000, requests: [] });
  await phone.returnToApp();
  await phone.wait(5000);
  expect(screen.getByText('07:55')).toBeOnTheScreen();
  await phone.wait(5000);
  expect(starts()).toEqual([before.latitude]);
  expect(screen.queryByText('07:55')).toBeNull();
});

test('whoever has gone to another tab gets no alert, and reads there what became of the search', async () => {
  system.positionTakes = 30_000;
  await searchFromHere();
  await openTab(/^Stations/);
  await phone.wait(11_000);
  expect(system.alerts).toEqual([]);
  await openTab(/^Home/);
  expect(notFound()).toHaveLength(1);

  system.positionTakes = 4000;
  await pullDown();
  await tripRows();
});

test('a search offers "Location Accuracy" once, and what the app asks by itself never does', async () => {
  system.hasLocationAccuracy = !isAndroid;
  await phone.leaveApp();
  await phone.returnToApp();
  await phone.wait(10_000);
  expect(system.asked).toEqual([]);

  system.positionTakes = 9000;
  system.lastPosition = undefined;
  await searchFromHere();
  if (isAndroid) {
    await phone.wait(15_000);
    await phone.answerQuestion('accuracy', 'refuse');
  }
  await phone.wait(9000);
  await tripRows();
  await pullDown();
  await phone.wait(9000);
  expect(starts()).toHaveLength(2);
  expect(system.asked).toEqual(isAndroid ? ['accuracy'] : []);
});
