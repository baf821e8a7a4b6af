import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { toast } from '@/designSystem/overlays/toast';
import { eventTracking } from '@/services/analytics/analytics';
import { featuresSaga } from '@/store/root/featuresSaga';
import { createStore } from '@/store/root/store';
import { routePlannerApi } from '../api/routePlannerApi';
import type { Trip } from '../records';
import { setRoutePlannerDate, setRoutePlannerLocations } from '../state/routeplanner/actions';
import * as actions from '../state/trips/actions';
import { getAgeOfOldTimes } from '../state/trips/selectors';

jest.mock('@/designSystem/overlays/toast', () => ({ toast: { show: jest.fn() } }));
jest.mock('@/services/analytics/analytics', () => ({ eventTracking: jest.fn() }));

const HOUR = 60 * 60_000;

/** The trains that the planner knows, by their time, each with its delay in minutes. */
let trains: Record<string, number>;
/** How long they take, if not an hour. */
let durations: Record<string, number>;
/** The planner may write a trip's context anew. */
let contexts: string;
let asked: { date: number; context?: string }[];
let isPlannerWell: boolean;
let store: ReturnType<typeof createStore>;

const durationOf = (time: string) => durations[time] ?? HOUR;

function trainAt(time: string): Trip {
  const [start, late] = [at(time), (trains[time] ?? 0) * 60_000];
  const ends = [start, start + durationOf(time)].map((planned, end) =>
    station(end ? 'B' : 'A', { time: planned, rtTime: planned + late }),
  ) as [ReturnType<typeof station>, ReturnType<typeof station>];
  return tripOf([leg(time, ...ends)], { ctxRecon: `${contexts} ${time}`, startTime: start });
}

/** Six trips from the asked time on, or those that arrive by then; and likewise from where a page goes on. */
const getTrips: typeof routePlannerApi.trips.getTrips = async ({ optional }) => {
  const { date, context, searchForArrival, numF = 6 } = optional;
  asked.push({ date: date ?? 0, context });
  if (asked.length > 20) throw new Error('The planner is asked without end');
  if (!isPlannerWell) return { error: { status: 500 } } as never;
  const times = Object.keys(trains).sort();
  const [way, from = ''] = (context ?? (searchForArrival ? 'before' : 'from')).split(' ');
  const fits = (time: string) => {
    if (from) return way === 'after' ? time > from : time < from;
    return way === 'from' ? at(time) >= (date ?? 0) : at(time) + durationOf(time) <= (date ?? 0);
  };
  const fitting = times.filter(fits);
  const page = way === 'before' ? fitting.slice(-numF) : fitting.slice(0, numF);
  return {
    data: {
      trips: page.map((time, idx) => ({ ...trainAt(time), idx })),
      scrB: `before ${page[0]}`,
      scrF: `after ${page.at(-1)}`,
    },
  };
};

const settle = () => jest.advanceTimersByTimeAsync(0);
async function happen(action: Parameters<typeof store.dispatch>[0]) {
  store.dispatch(action);
  await settle();
}
const renew = () => happen(actions.renewTrips());

/** "08:10+5", in the order of the rows. */
const listed = () =>
  store.getState().trips.data?.trips.map(({ journeys: [{ transport, departure }] }) => {
    const late = ((departure.rtTime ?? 0) - (departure.time ?? 0)) / 60_000;
    return `${transport?.num}${late ? `+${late}` : ''}`;
  });
const rows = () => store.getState().trips.data?.trips.map(({ idx, startTime }) => `${startTime} ${idx}`);

beforeEach(async () => {
  jest.useFakeTimers({ now: at('08:00') });
  [trains, durations, contexts, asked, isPlannerWell] = [{}, {}, 'first', [], true];
  for (let hour = 6; hour < 20; hour++)
    for (const minute of ['10', '40']) trains[`${String(hour).padStart(2, '0')}:${minute}`] = 0;
  jest.spyOn(routePlannerApi.trips, 'getTrips').mockImplementation(getTrips);
  store = createStore();
  store.startLateWorkers(featuresSaga);
  store.dispatch(setRoutePlannerLocations(station('A'), station('B')));
});
afterEach(() => jest.useRealTimers());

test.each([
  ['departure', at('08:00'), false, at('08:10'), ['08:10', '10:40']],
  ['arrival', at('12:00'), true, at('14:40'), ['08:10', '10:40']],
])(
  'all rows of a search by %s get new times, in as few questions as can be, and nobody hears of it',
  async (_, date, isArrival, from, ends) => {
    store.dispatch(setRoutePlannerDate(date, isArrival, true));
    await happen(actions.fetchTrips());
    expect([listed()?.[0], listed()?.at(-1)]).toEqual(ends);
    for (let page = 0; page < 2; page++) await happen(actions.fetchNextTrips());
    expect(listed()).toHaveLength(12);
    const before = { rows: rows(), state: store.getState() };
    jest.mocked(eventTracking).mockClear();
    [asked, contexts] = [[], 'second'];

    for (const time of Object.keys(trains)) trains[time] = 5;
    jest.setSystemTime(at('08:06'));
    const states: boolean[] = [];
    const stop = store.subscribe(() => states.push(store.getState().trips.isLoading));
    await renew();
    stop();

    expect(asked).toMatchObject([{ date: from }, { date: from }]);
    expect(listed()?.every((row) => row.endsWith('+5'))).toBe(true);
    expect(rows()).toEqual(before.rows);
    const { trips, routeplanner } = store.getState();
    expect(trips).toMatchObject({
      searched: before.state.trips.searched,
      limit: before.state.trips.limit,
      data: { scrF: before.state.trips.data?.scrF },
      heardAt: at('08:06'),
    });
    expect(routeplanner).toEqual(before.state.routeplanner);
    expect(states).not.toContain(true);
    expect(eventTracking).not.toHaveBeenCalled();
  },
);

test('what has left stays, a new train stands between the others, and one that is no longer offered goes', async () => {
  await happen(actions.fetchTrips());
  trains['08:10'] = 20;
  jest.setSystemTime(at('08:12'));
  await renew();
  expect(listed()?.[0]).toBe('08:10+20');

  // Late as it is, it has not left, and so is asked for once more.
  delete trains['09:10'];
  trains['09:25'] = 0;
  jest.setSystemTime(at('08:45'));
  await renew();
  expect(listed()).toEqual(['08:10+20', '08:40', '09:25', '09:40', '10:10', '10:40']);
  expect(asked.at(-1)?.date).toBe(at('08:10'));
  await happen(actions.fetchNextTrips());
  expect(listed()?.slice(-3)).toEqual(['11:10', '11:40', '12:10']);
  // Two buses may leave in the same minute, so the numbers alone must tell the rows apart.
  expect(new Set(store.getState().trips.data?.trips.map(({ idx }) => idx)).size).toBe(9);

  jest.setSystemTime(at('08:50'));
  await renew();
  expect(asked.at(-2)?.date).toBe(at('09:25'));
});

test.each([
  ['a new search', () => actions.fetchTrips(), 6],
  ['a later page', () => actions.fetchNextTrips(), 9],
  ['another end', () => actions.resetTripsData(), undefined],
])('%s goes before what the app asks by itself, whichever answer comes first', async (_, ask, count) => {
  await happen(actions.fetchTrips());
  const answers: (() => void)[] = [];
  jest.spyOn(routePlannerApi.trips, 'getTrips').mockImplementation(async (question) => {
    const answer = await getTrips(question);
    return new Promise((resolve) => answers.push(() => resolve(answer)));
  });
  trains['08:10'] = 5;
  await renew();
  trains['08:10'] = 10;
  await happen(ask());
  for (const answer of answers.reverse()) {
    answer();
    await settle();
  }
  expect(listed()?.length).toBe(count);
  expect(listed() ?? []).not.toContain('08:10+5');
  expect(store.getState().trips).toMatchObject({ isLoading: false, isNextTripsLoading: false, failures: 0 });
});

test('a search by arrival keeps a slow train that others overtake, also when a new one has come between them', async () => {
  durations = { '08:10': 3.8 * HOUR };
  store.dispatch(setRoutePlannerDate(at('12:00'), true, true));
  await happen(actions.fetchTrips());
  expect(listed()?.[0]).toBe('08:10');
  trains['10:25'] = 0;
  await renew();
  expect(listed()).toEqual(['08:10', '08:40', '09:10', '09:40', '10:10', '10:25', '10:40']);
});

test('an answer that holds nothing of the list leaves it as it is', async () => {
  trains = { '09:10': 0 };
  await happen(actions.fetchTrips());
  trains = { '09:12': 0 };
  await renew();
  expect(listed()).toEqual(['09:10']);
  expect(store.getState().trips.failures).toBe(1);
});

test('a failure leaves the old times, and no toast tells of it; a planner that gets no further is not asked for ever', async () => {
  await happen(actions.fetchTrips());
  isPlannerWell = false;
  await renew();
  expect(store.getState().trips).toMatchObject({ failures: 1, error: null, heardAt: at('08:00') });
  isPlannerWell = true;
  asked = [];
  jest
    .spyOn(routePlannerApi.trips, 'getTrips')
    .mockImplementation((question) =>
      getTrips({ ...question, optional: { ...question.optional, numF: 2, context: undefined } }),
    );
  await renew();
  expect(asked).toHaveLength(2);
  expect(store.getState().trips.failures).toBe(2);
  expect(listed()).toHaveLength(6);
  expect(toast.show).not.toHaveBeenCalled();
});

describe('once the last trip has arrived', () => {
  const seeList = async (time: string) => {
    jest.setSystemTime(at(time));
    await renew();
    return listed()?.[0];
  };

  test('a search for "now" is made anew, and nobody hears of it before its answer', async () => {
    await happen(actions.fetchTrips());
    const { options } = store.getState().routeplanner;
    jest.mocked(eventTracking).mockClear();
    expect(await seeList('11:39')).toBe('08:10');
    isPlannerWell = false;
    expect(await seeList('11:41')).toBe('08:10');
    expect(store.getState()).toMatchObject({
      trips: { isLoading: false, error: null, failures: 1 },
      routeplanner: { params: { date: at('08:00') } },
    });

    isPlannerWell = true;
    expect(await seeList('11:42')).toBe('12:10');
    expect(listed()).toHaveLength(6);
    expect(store.getState()).toMatchObject({
      trips: { failures: 0, searched: { date: at('11:42') } },
      routeplanner: { params: { date: at('11:42') }, adjustedTime: false, options },
    });
    expect(eventTracking).not.toHaveBeenCalled();
    expect(toast.show).not.toHaveBeenCalled();
  });

  test.each(['SVC_LOC_EQUAL', 'SVC_LOC_NEAR'])(
    'whoever is there by then (%s) reads of no failure, unless the next question is lost',
    async (code) => {
      await happen(actions.fetchTrips());
      const refusal = { error: { ok: false, status: 400, code } } as const;
      jest.spyOn(routePlannerApi.trips, 'getTrips').mockResolvedValueOnce(refusal);
      expect(await seeList('17:00')).toBe('08:10');
      expect(getAgeOfOldTimes(store.getState())).toBeNull();
      isPlannerWell = false;
      await seeList('17:01');
      expect(getAgeOfOldTimes(store.getState())).toBe(at('08:00'));
    },
  );

  test.each([
    ['by departure', '08:00', false, true],
    ['by arrival', '11:40', true, true],
    ['by arrival now', '11:40', true, false],
  ])('one for a chosen time stays: %s', async (_, time, isArrival, isChosen) => {
    if (!isChosen) jest.setSystemTime(at(time));
    store.dispatch(setRoutePlannerDate(at(time), isArrival, isChosen));
    await happen(actions.fetchTrips());
    expect(await seeList('17:00')).toBe('08:10');
  });
});
