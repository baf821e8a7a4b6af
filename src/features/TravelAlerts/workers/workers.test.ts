import { period, plannedOn } from '@catalogue/examples/subscriptions';
import { at, station } from '@catalogue/examples/trips';
import type { Action } from '@reduxjs/toolkit';
import { remoteConfig } from '@/config/remoteConfig';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { toast } from '@/designSystem/overlays/toast';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import type { Trip } from '@/features/RoutePlanner/records';
import { getTrainNumbers } from '@/features/RoutePlanner/rules/sameTrip';
import {
  fetchTripSuccess,
  fetchTripsSuccess,
  setRoutplannerTrip,
} from '@/features/RoutePlanner/state/trips/actions';
import { type Weekday, weekdays } from '@/i18n/dayNames';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { eventTracking } from '@/services/analytics/analytics';
import { logError } from '@/services/crashReporting';
import { setAppState, setNetworkState } from '@/store/app/actions';
import { catchUp, restore } from '@/store/restore';
import { createStore } from '@/store/root/store';
import { toDateString } from '@/utils/dates/format';
import { answer } from '../../../../sandbox/answer';
import { stations } from '../../../../sandbox/network/stations';
import { setSituations, situations } from '../../../../sandbox/situations';
import * as actions from '../state/actions';
import { getDayOfAlert } from '../state/favourites';
import { keptOfTravelAlerts } from '../state/kept';
import { getNumberOfDisruptedTrips, getTrip, isRefreshing } from '../state/selectors';
import { favoritesSaga } from '.';

jest.mock('@/designSystem/overlays/toast', () => ({ toast: { show: jest.fn() } }));
jest.mock('@/platform/device', () => ({
  ...jest.requireActual('@/platform/device'),
  uniqueId: async () => mockDeviceId,
}));
jest.mock('@/services/analytics/analytics');
jest.mock('@/services/crashReporting');
jest.mock('@/services/haptics');

type Station = keyof typeof stations;
type Meddler = (request: string, answered: Response) => Response | Promise<Response>;

const [wednesday, thursday, friday] = ['2031-04-09', '2031-04-10', '2031-04-11'];
const minute = 60_000;

let mockDeviceId: string;
let store: ReturnType<typeof createStore>;
/** As "GET /planner/journey/recon?…". */
let requests: string[];
/** Stands between the sandbox's answer and the app. */
let meddle: Meddler;

const wait = (ms = 100) => jest.advanceTimersByTimeAsync(ms);
const slice = () => store.getState().travelAlerts;
const toasts = () => jest.mocked(toast.show).mock.calls.map(([text]) => text);
const logged = () => jest.mocked(logError).mock.calls.map(([error]) => error);
const asked = (what: string) => requests.filter((request) => request.includes(what));
const dayHeld = (id: string) => toDateString(slice().trips[id]?.startTime ?? null);
const listed = () =>
  slice().listData.map(({ title, data }) => [
    title,
    ...data.flatMap(({ items }) => items.map((item) => item.subscriptionId)),
  ]);
const onService = async (): Promise<{ subscriptionId: string }[]> =>
  (await answer(new Request('http://sandbox/alerts', { headers: { 'X-Control': 'test' } }))).json();

async function put(...all: Action[]) {
  for (const action of all) store.dispatch(action);
  await wait();
}

const comeBack = () => put(setAppState('background'), setAppState('active'));

function setSetting(key: string, value: string) {
  const get = remoteConfig.get;
  jest.spyOn(remoteConfig, 'get').mockImplementation((name) => (name === key ? value : get(name)));
}

/** The sandbox does what it is asked at once, but the app hears of it only at the release. */
function holdBack(what: string) {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  meddle = (request, answered) => (request.includes(what) ? released.then(() => answered) : answered);
  return () => {
    release();
    return wait();
  };
}

function answerWith(what: string, status: number, body: object) {
  meddle = (request, answered) => (request.includes(what) ? Response.json(body, { status }) : answered);
}

/** The first direct train at or after that time. */
async function findTrip(
  time = '08:00',
  { from = 'Naskerra' as Station, to = 'Zevrany' as Station, day = wednesday } = {},
) {
  const end = (name: Station) => station(name, { extId: stations[name].code });
  const optional = { ...store.getState().routeplanner.options, date: at(time, day), searchForArrival: false };
  const search = routePlannerApi.trips.getTrips({
    departure: end(from),
    destination: end(to),
    optional,
  });
  await wait();
  const isDirect = ({ journeys: [first, ...others] }: Trip) =>
    others.length === 0 && /^21/.test(first.transport?.num ?? '');
  return (await search).data?.trips.find(isDirect) as Trip;
}

const trainOf = (trip: Trip) => `IC${getTrainNumbers(trip.journeys)[0]}`;

const found = (...trips: Trip[]) => fetchTripsSuccess({ trips, scrB: '', scrF: '' });

const creation = (trip: Trip, ...days: Weekday[]) =>
  actions.createFavoriteTrip({
    trip,
    params: { weekPlanning: plannedOn(...days), isRecurrent: true, isEnabled: true },
  });

/** Without more ado on Wednesday and Thursday. Answers the favourite's id. */
async function star(trip: Trip, ...days: Weekday[]) {
  await put(days.length > 0 ? creation(trip, ...days) : creation(trip, 'wednesday', 'thursday'));
  return (await onService()).at(-1)?.subscriptionId as string;
}

const subscriptionOf = (id: string) => slice().subscriptions[id] ?? (undefined as never);
const replanning = (id: string, ...days: Weekday[]) =>
  actions.updateTravelAlert({ subscription: { ...subscriptionOf(id), weekPlanning: plannedOn(...days) } });
const muting = (id: string) => actions.toggleMuteTravelAlert({ subscription: subscriptionOf(id) });

/** What the next run finds. */
function saved() {
  const written = JSON.parse(JSON.stringify(slice()));
  const fields = Object.entries(keptOfTravelAlerts).map(([name, field]) => [name, field.read(written[name])]);
  return { travelAlerts: Object.fromEntries(fields) };
}

/** As in the app, the workers come after the first actions. */
function start(...early: Action[]) {
  store = createStore();
  for (const action of early) store.dispatch(action);
  requests = [];
  store.startLateWorkers(favoritesSaga);
}

beforeEach(async () => {
  jest.useFakeTimers({ now: at('07:55'), doNotFake: ['nextTick', 'queueMicrotask'] });
  await answer(new Request('http://sandbox/reset', { method: 'POST' }));
  setSituations({ traffic: 'onTime' });
  meddle = (_, answered) => answered;
  mockDeviceId = 'phone';
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, options) => {
    const request = `${options?.method ?? 'GET'} ${String(url).replace(/^http:..[^/]*/, '')}`;
    requests.push(request);
    const answered = await meddle(request, await answer(new Request(String(url), options)));
    if (answered.type === 'error') throw new TypeError('Network request failed');
    return answered;
  });
  start(setAppState('active'));
  await wait();
});

afterEach(() => {
  const { isLoading, isLoadingTrips, isTogglingTrips, loadingTripId } = slice();
  const busy = [runningWork.get().count, isLoading, ...isLoadingTrips, ...isTogglingTrips, loadingTripId];
  runningWork.set({ count: 0 });
  jest.restoreAllMocks();
  jest.useRealTimers();
  expect(busy.filter(Boolean)).toEqual([]);
});

describe('a new favourite', () => {
  test('for today keeps the trip that was pressed, and a second press makes no second one', async () => {
    const trip = await findTrip();
    const release = holdBack('POST');
    await put(creation(trip, 'wednesday'), creation(trip, 'wednesday'));
    expect([runningWork.get().count, slice().loadingTripId]).toEqual([1, trip.ctxRecon]);
    await release();

    const [id = '', ...others] = (await onService()).map(({ subscriptionId }) => subscriptionId);
    expect([others, listed(), slice().trips[id]]).toEqual([[], [['Today', id]], trip]);
    await comeBack();
    expect(asked('recon')).toEqual([]);
  });

  test('for another day gets the trip of that day', async () => {
    const id = await star(await findTrip(), 'friday');
    expect([dayHeld(id), listed()]).toEqual([friday, [['Friday', id]]]);
  });

  test('is a success once the service has it; the next sync puts its trip right', async () => {
    const trip = await findTrip();
    setSituations({ reconstruction: 'failing' });
    const id = await star(trip, 'friday');
    expect([toasts(), dayHeld(id)]).toEqual([[], wednesday]);

    setSituations({ reconstruction: 'accepted' });
    await put(actions.syncTripsForTravelAlerts());
    expect(dayHeld(id)).toEqual(friday);
  });
});

describe('the subscriptions service', () => {
  const requestsOf = {
    createFailed: async (_: string) => creation(await findTrip('09:00'), 'wednesday'),
    updateFailed: muting,
    deleteFailed: actions.deleteTripAlert,
    syncFailed: () => actions.fetchTravelAlerts(),
  };

  test.each(Object.keys(requestsOf) as (keyof typeof requestsOf)[])(
    'that is away or too slow changes nothing, and the traveller reads %s',
    async (text) => {
      const request = await requestsOf[text](await star(await findTrip()));
      const before = { ...slice().subscriptions, listed: listed() };
      situations.services.alerts = 'unreachable';
      await put(request);
      // Until a question has gone out a second time.
      await wait(2000);
      holdBack('/alerts');
      await put(request);
      await wait(10_000);

      expect(toasts()).toEqual(Array(2).fill(translate(`travelAlerts.errors.${text}`)));
      expect(logged().at(-1)).toMatchObject({
        category: 'TIME_OUT',
        httpStatusCode: 408,
        message: 'Timeout error',
      });
      // The planner still answers whoever asks for the list.
      expect({ ...slice().subscriptions, listed: listed() }).toEqual(before);
    },
  );

  test('hears of a delete once, and one that it does not know counts as deleted', async () => {
    const [known, unknown] = [await star(await findTrip()), await star(await findTrip('09:00'))];
    await put(actions.deleteTripAlert(known), actions.deleteTripAlert(known));
    expect([asked('DELETE').length, listed()]).toEqual([1, [['Today', unknown]]]);

    answerWith('DELETE', 404, {});
    await put(actions.deleteTripAlert(unknown));
    expect([toasts(), listed(), slice().trips]).toEqual([[], [], {}]);
  });

  test('hears of a mute once, and the toast waits for that very update', async () => {
    const [id, other] = [await star(await findTrip()), await star(await findTrip('09:00'))];
    const release = holdBack(`PUT /alerts/subscriptions/${id}`);
    await put(muting(id), muting(id), replanning(other, 'friday'));
    expect(toasts()).toEqual([]);
    await release();
    expect([asked(id).length, subscriptionOf(id).isEnabled]).toEqual([1, false]);

    await put(muting(id));
    expect(toasts()).toEqual([
      translate('travelAlerts.pushNotificationStatus.muted'),
      translate('travelAlerts.pushNotificationStatus.subscribed'),
    ]);
    expect(jest.mocked(eventTracking).mock.calls).toEqual([
      ['TravelAlerts/Overview/Mute'],
      ['TravelAlerts/Overview/Unmute'],
    ]);
  });

  test('is left alone while favourites are switched off', async () => {
    const trip = await findTrip();
    const id = await star(trip);
    const before = slice();
    setSetting('FEATURE_FAVORITE_TRIPS_ENABLED', 'false');
    jest.setSystemTime(at('07:00', thursday));
    await put(creation(trip, 'friday'), muting(id), actions.deleteTripAlert(id), actions.fetchTravelAlerts());
    await comeBack();
    expect(slice()).toBe(before);
  });
});

describe('the list of the service', () => {
  const lists = () => asked('GET /alerts').length;

  test('is fetched once a day by itself, and at every pull; what is the same stays the same', async () => {
    await star(await findTrip());
    const { listData, subscriptions } = slice();
    await comeBack();
    expect(lists()).toBe(1);
    await put(actions.fetchTravelAlerts());
    expect(lists()).toBe(2);
    expect(slice().listData).toBe(listData);
    expect(Object.values(slice().subscriptions)[0]).toBe(Object.values(subscriptions)[0]);

    jest.setSystemTime(at('00:01', thursday));
    await comeBack();
    expect(lists()).toBe(3);
  });

  test('undoes no change made since it was asked for', async () => {
    const [muted, deleted] = [await star(await findTrip()), await star(await findTrip('09:00'))];
    const [third, fourth] = [await findTrip('10:00'), await findTrip('11:00')];
    // On the service already, and so in the list, but not yet in the app.
    const releaseCreation = holdBack('POST');
    const shortLived = await star(third);
    const releaseList = holdBack('GET /alerts');
    await put(actions.fetchTravelAlerts());
    await releaseCreation();

    const created = await star(fourth);
    await put(muting(muted), actions.deleteTripAlert(deleted), actions.deleteTripAlert(shortLived));
    await releaseList();
    expect(Object.keys(slice().subscriptions).sort()).toEqual([muted, created].sort());
    expect([listed(), subscriptionOf(muted).isEnabled]).toEqual([[['Today', muted, created]], false]);
  });

  test('takes away what has ended or has no weekday, with its trip', async () => {
    await put(replanning(await star(await findTrip())));
    await put(actions.fetchTravelAlerts());
    expect(saved().travelAlerts).toEqual({
      subscriptions: {},
      trips: {},
      tripLastUpdatedAt: {},
      refusals: {},
      lastFetchedTimestamp: expect.any(Number),
      emptyListAt: null,
    });
  });

  test.each([
    ['of a later day', () => jest.setSystemTime(at('07:00', thursday))],
    ['at a pull', () => store.dispatch(actions.fetchTravelAlerts())],
  ])('takes away what repeats only when it is empty twice, the second time %s', async (_, ask) => {
    const id = await star(await findTrip());
    const params = { weekPlanning: plannedOn('friday'), isRecurrent: false, isEnabled: true };
    await put(actions.createFavoriteTrip({ trip: await findTrip('09:00'), params }));
    expect(listed()).toHaveLength(2);
    setSituations({ traffic: 'onTime', favouriteList: 'empty' });
    await put(actions.fetchTravelAlerts());
    // Another tab, which asks for the day's list at the same time.
    start(
      restore({ travelAlerts: { ...saved().travelAlerts, lastFetchedTimestamp: null } }),
      setAppState('active'),
    );
    await wait();
    expect([lists(), listed()]).toEqual([1, [['Today', id]]]);

    setSituations({ traffic: 'onTime', favouriteList: 'whole' });
    await put(actions.fetchTravelAlerts());
    expect(listed()).toHaveLength(2);

    setSituations({ traffic: 'onTime', favouriteList: 'empty' });
    await put(actions.fetchTravelAlerts());
    expect(listed()).toEqual([['Today', id]]);
    await ask();
    await comeBack();
    expect([listed(), toasts()]).toEqual([[], []]);
  });

  test('says nothing about the favourites of another id, as in a run that could not read its own', async () => {
    const before = await star(await findTrip());
    mockDeviceId = 'stand-in';
    const meanwhile = await star(await findTrip('09:00'));
    await put(actions.fetchTravelAlerts());
    mockDeviceId = 'phone';
    await put(actions.fetchTravelAlerts());
    expect(listed()).toEqual([['Today', before, meanwhile]]);

    await put(replanning(meanwhile));
    await put(actions.fetchTravelAlerts());
    expect(Object.keys(slice().subscriptions)).toEqual([before]);
  });

  test('keeps a favourite whose stored trip is of the last timetable until the planner has answered', async () => {
    const id = await star({ ...(await findTrip()), serviceDays: [period('1', wednesday)] });
    jest.setSystemTime(at('07:00', thursday));
    const release = holdBack('recon');
    await comeBack();
    await release();
    expect([listed(), dayHeld(id)]).toEqual([[['Today', id]], thursday]);
  });

  test("brings a phone its favourites, each with its next trip even when today's is over", async () => {
    const id = await star(await findTrip());
    jest.setSystemTime(at('12:00'));
    start(setAppState('active'));
    await wait();
    expect([listed(), dayHeld(id)]).toEqual([[['Tomorrow', id]], thursday]);
  });
});

describe('a start', () => {
  test('keeps a favourite whose trip is not known yet, and does not run on the next planned day', async () => {
    const [saturday, monday] = ['2031-04-12', '2031-04-14'];
    const id = await star(await findTrip('08:40'), 'saturday', 'monday');
    jest.setSystemTime(at('05:00', saturday));
    start(setAppState('active'));
    await wait();
    expect([listed(), dayHeld(id)]).toEqual([[['Monday', id]], monday]);
  });

  test.each([
    ['in time', restore, true],
    ['late', restore, false],
    ['from another tab', catchUp, false],
  ])('lists the stored trips that come %s before any service answers', async (_, bring, isEarly) => {
    const id = await star(await findTrip());
    const brought = bring(saved());
    jest.setSystemTime(at('07:00', thursday));
    const release = holdBack('GET');
    start(...(isEarly ? [brought] : []), setAppState('active'));
    if (!isEarly) store.dispatch(brought);
    expect([listed(), slice().isLoadingTrips]).toEqual([[['Today', id]], [id]]);

    await release();
    expect([dayHeld(id), asked('recon').length]).toEqual([thursday, 1]);
  });

  test('loses only the saved entry that is damaged', async () => {
    const trip = await findTrip();
    const subscription = subscriptionOf(await star(trip));
    const { subscriptions, trips } = keptOfTravelAlerts;
    expect(subscriptions?.read({ subscription, odd: { ...subscription, trip: { id: '1' } } })).toEqual({
      subscription,
    });
    const damaged = { noLegs: { ...trip, journeys: [] }, noDays: { ...trip, serviceDays: [null] } };
    expect(trips?.read({ trip, ...damaged })).toEqual({ trip });
  });
});

describe('the sync', () => {
  test.each([
    [400, 'SVC_CTX', 'Without a date'],
    [404, 'SVC_NO_RESULT', 'Without a date'],
    [401, 'API_AUTH', 'Tomorrow'],
    [400, undefined, 'Tomorrow'],
    [500, 'SVC_CTX', 'Tomorrow'],
    [200, undefined, 'Tomorrow'],
  ])('after an answer %i with the code %s lists a favourite under "%s"', async (status, errorCode, title) => {
    const id = await star(await findTrip());
    jest.setSystemTime(at('12:00'));
    answerWith('recon', status, { errorCode, errorText: 'No trip from Naskerra.' });
    await comeBack();
    expect([listed(), await onService()]).toMatchObject([[[title, id]], [{}]]);
    const isRefusal = title === 'Without a date';
    expect(logged().map(({ name }) => name)).toEqual(isRefusal ? [] : ['TRAVEL_ALERTS_SYNC_TRIPS_ERROR']);
    // The planner may repeat the question, which can begin at somebody's home.
    expect(
      logged()
        .map(({ message }) => message)
        .join(),
    ).not.toContain('Naskerra');
    expect(toasts()).toEqual([]);
  });

  test.each([
    ['of the trip that it holds', '08:03', [wednesday], 'Today', wednesday],
    ['on the next day', '12:00', [thursday], 'Friday', friday],
    ['on the next two days', '12:00', [thursday, friday], 'Monday', '2031-04-14'],
    [
      'for three days, of which it holds the first',
      '12:00',
      [wednesday, thursday, friday],
      'Monday',
      '2031-04-14',
    ],
  ])('keeps a favourite that is refused %s', async (_, time, refusedOn, title, day) => {
    const trip = await findTrip();
    const id = await star(trip, ...weekdays.slice(0, 5));
    situations.trains[trainOf(trip)] = { refusedOn };
    jest.setSystemTime(at(time));
    await comeBack();
    expect([listed(), await onService()]).toMatchObject([[[title, id]], [{}]]);
    await comeBack();
    expect([listed(), dayHeld(id)]).toEqual([[[title, id]], day]);

    start(restore(saved()), setAppState('active'));
    await wait();
    expect([listed(), dayHeld(id)]).toEqual([[[title, id]], day]);
  });

  test('meets an outage with one question a favourite and one report, until the connection has come back', async () => {
    for (const time of ['08:00', '08:30']) await star(await findTrip(time));
    jest.setSystemTime(at('08:05'));
    answerWith('recon', 503, {});
    const comeBackThrice = async () => {
      requests = [];
      jest.mocked(logError).mockClear();
      for (const _ of [1, 2, 3]) await comeBack();
      return [asked('recon').length, logged().filter(({ skipLogging }) => !skipLogging).length];
    };
    expect(await comeBackThrice()).toEqual([2, 1]);
    await put(setNetworkState({ isConnected: true, isInternetReachable: true, type: 'wifi' }));
    expect(await comeBackThrice()).toEqual([2, 1]);
    expect(await comeBackThrice()).toEqual([0, 0]);

    // The trips of the new day are not there yet.
    jest.setSystemTime(at('08:05', thursday));
    expect(await comeBackThrice()).toEqual([2, 1]);
  });

  test('lists no refused day while the next can not be asked for', async () => {
    const trip = await findTrip();
    const id = await star(trip, ...weekdays.slice(0, 5));
    situations.trains[trainOf(trip)] = { refusedOn: [thursday] };
    jest.setSystemTime(at('12:00'));
    answerWith(`date=${friday}`, 500, {});
    await comeBack();
    expect(listed()).toEqual([['Without a date', id]]);

    answerWith('nothing', 200, {});
    requests = [];
    jest.setSystemTime(at('12:01'));
    await comeBack();
    expect([listed(), asked('recon')]).toEqual([[['Friday', id]], [expect.stringContaining(friday)]]);
  });

  test.each([
    ['whose only day is refused', 'thursday', 'Without a date'],
    ['that is over, but under no day of next week', 'wednesday', 'Without a date'],
  ] as const)('keeps a one-off %s', async (_, day, title) => {
    const trip = await findTrip();
    situations.trains[trainOf(trip)] = { refusedOn: [thursday] };
    const params = { weekPlanning: plannedOn(day), isRecurrent: false, isEnabled: true };
    await put(actions.createFavoriteTrip({ trip, params }));
    jest.setSystemTime(at('12:00'));
    await comeBack();
    expect([await onService(), listed()]).toMatchObject([[{}], [[title, expect.any(String)]]]);
  });

  test.each([
    ['the next morning', () => jest.setSystemTime(at('06:00', thursday)), 'Today'],
    ['once the clock, which was ahead, is set right', () => jest.setSystemTime(at('11:00')), 'Tomorrow'],
    ['at a pull', () => store.dispatch(actions.fetchTravelAlerts()), 'Tomorrow'],
    [
      'in a search',
      async () => store.dispatch(found(await findTrip('08:00', { day: thursday }))),
      'Tomorrow',
    ],
  ])('hears %s that a strike is called off', async (_, ask, title) => {
    const trip = await findTrip();
    const id = await star(trip, ...weekdays.slice(0, 5));
    situations.trains[trainOf(trip)] = { refusedOn: [thursday] };
    jest.setSystemTime(at('12:00'));
    await comeBack();
    situations.trains = {};
    requests = [];
    await comeBack();
    expect([listed(), asked('recon')]).toEqual([[['Friday', id]], []]);

    await ask();
    await comeBack();
    expect([listed(), dayHeld(id)]).toEqual([[[title, id]], thursday]);
    start(restore(saved()), setAppState('active'));
    await wait();
    expect([listed(), asked('recon')]).toEqual([[[title, id]], []]);
  });

  test('asks for a trip that is refused for a week only once a day and at a pull', async () => {
    const id = await star(await findTrip(), ...weekdays.slice(0, 5));
    const unknown = await star(await findTrip('09:00'), ...weekdays.slice(0, 5));
    const { trips, ...others } = saved().travelAlerts;
    setSituations({ traffic: 'onTime', reconstruction: 'refused' });
    jest.setSystemTime(at('13:00'));
    start(restore({ travelAlerts: { ...others, trips: { [id]: trips[id] } } }), setAppState('active'));
    await wait();
    const questions = () => asked('recon').map((request) => request.match(/date=2031-04-(..)/)?.[1]);
    const tillWednesday = ['10', '11', '14', '15', '16'];
    expect(listed()).toEqual([['Without a date', unknown, id]]);
    expect(questions().sort()).toEqual(['09', ...tillWednesday, ...tillWednesday, '17'].sort());

    start(restore(saved()), setAppState('active'));
    await comeBack();
    expect([listed(), questions()]).toEqual([[['Without a date', unknown, id]], []]);
    await put(actions.fetchTravelAlerts());
    expect(questions()).not.toEqual([]);

    setSituations({ traffic: 'onTime', reconstruction: 'accepted' });
    jest.setSystemTime(at('06:00', thursday));
    await comeBack();
    expect([listed(), await onService()]).toMatchObject([[['Today', id, unknown]], [{}, {}]]);
  });

  test('believes a refusal until a trip of a refused day is found, and not that of an earlier one', async () => {
    const trip = await findTrip();
    const id = await star(trip, ...weekdays.slice(0, 5));
    setSituations({ traffic: 'onTime', reconstruction: 'refused' });
    jest.setSystemTime(at('07:00', thursday));
    await comeBack();
    await put(fetchTripSuccess({ trip: { ...trip, heardAt: Date.now() } }));
    expect(listed()).toEqual([['Without a date', id]]);
    await put(fetchTripSuccess({ trip: await findTrip('08:00', { day: thursday }) }));
    expect(listed()).toEqual([['Today', id]]);
  });

  test('asks for a train of the next timetable on its first day', async () => {
    const trip = await findTrip('08:00', { day: friday });
    const id = await star({ ...trip, serviceDays: [period('1'.repeat(7), friday)] }, 'wednesday', 'friday');
    await comeBack();
    expect([asked('recon'), listed()]).toEqual([[], [['Friday', id]]]);
  });

  test('stores and stamps each trip by itself and under its own favourite, though they share a train', async () => {
    const stalling = await star(await findTrip('08:00', { to: 'Dorvayn' }));
    const fresh = await star(await findTrip());
    const stamps = slice().tripLastUpdatedAt;
    jest.setSystemTime(at('12:00'));
    holdBack(stations.Dorvayn.code);
    await comeBack();
    expect([dayHeld(fresh), slice().isLoadingTrips]).toEqual([thursday, [stalling]]);

    await wait(10_000);
    expect([dayHeld(stalling), slice().tripLastUpdatedAt[stalling]]).toEqual([wednesday, stamps[stalling]]);
    expect(slice().tripLastUpdatedAt[fresh]).toBeGreaterThanOrEqual(at('12:00'));
    expect(logged()).toMatchObject([{ httpStatusCode: 408 }]);
  });

  test('never asks for a trip that is on its way, and drops that of a favourite that has gone', async () => {
    const id = await star(await findTrip());
    jest.setSystemTime(at('12:00'));
    const release = holdBack('recon');
    await comeBack();
    // A failed delete takes all busy marks away.
    await put(actions.deleteTripAlert('unknown'), actions.syncTripsForTravelAlerts());
    await put(actions.deleteTripAlert(id));
    await release();
    expect([asked('recon').length, slice().trips, slice().tripLastUpdatedAt]).toEqual([1, {}, {}]);
  });

  test('keeps the traveller who has asked waiting until the trips are there, and nobody else', async () => {
    await star(await findTrip());
    await wait(minute);
    const release = holdBack('recon');
    await put(actions.fetchTravelAlerts());
    expect([slice().isLoading, isRefreshing(store.getState())]).toEqual([false, true]);
    await release();
    expect(isRefreshing(store.getState())).toBe(false);

    jest.setSystemTime(at('08:00', thursday));
    const releaseNext = holdBack('recon');
    await comeBack();
    expect(isRefreshing(store.getState())).toBe(false);
    await releaseNext();
  });

  test('leaves what its page has asked for later, and heard sooner', async () => {
    const id = await star(await findTrip('13:00'));
    jest.setSystemTime(at('12:30'));
    const release = holdBack('recon');
    await comeBack();
    const newer = { ...(await findTrip('13:00')), heardAt: Date.now() };
    await put(fetchTripSuccess({ trip: newer }));
    await release();
    expect([asked('recon').length, slice().trips[id]]).toEqual([1, newer]);
  });

  test.each(['accepted', 'refused'] as const)(
    'asks again when the weekdays have changed since a question that was %s',
    async (outcome) => {
      const id = await star(await findTrip());
      const release = holdBack(`date=${thursday}`);
      setSituations({ reconstruction: outcome });
      await put(replanning(id, 'thursday'));
      setSituations({ reconstruction: 'accepted' });
      await put(replanning(id, 'friday'));
      await release();
      expect([listed(), dayHeld(id)]).toEqual([[['Friday', id]], friday]);
    },
  );

  test.each([
    ['239 minutes before it leaves, told 6 minutes ago', 239, 6, 'true', 1],
    ['239 minutes before it leaves, told 4 minutes ago', 239, 4, 'true', 0],
    ['239 minutes before it leaves, told to an older app', 239, undefined, 'true', 1],
    ['239 minutes before it leaves, told when the clock was 6 minutes ahead', 239, -6, 'true', 1],
    ['241 minutes before it leaves', 241, 6, 'true', 0],
    ['with polling off', 239, 6, 'false', 0],
  ])('knows whether to poll a trip %s', async (_, ahead, age, isPolling, times) => {
    const trip = await findTrip('13:00');
    const id = await star(trip);
    const now = (trip.startTime ?? 0) - ahead * minute;
    jest.setSystemTime(now);
    setSetting('TRAVEL_ALERTS_POLLING_ENABLED', isPolling);
    const trips = { [id]: { ...trip, heardAt: age && now - age * minute } };
    start(
      restore({ travelAlerts: { ...saved().travelAlerts, trips, tripLastUpdatedAt: {} } }),
      setAppState('background'),
    );
    await wait();
    expect([asked('recon'), listed()]).toEqual([[], []]);
    await comeBack();
    expect(asked('recon')).toHaveLength(times);
  });

  test('lets the badge count a delay on the way, until the trip is muted or over', async () => {
    const badge = () => getNumberOfDisruptedTrips(store.getState());
    const trip = await findTrip();
    const id = await star(trip);
    situations.trains[trainOf(trip)] = { delay: 7 };
    jest.setSystemTime((trip.startTime ?? 0) + 10 * minute);
    await comeBack();
    expect(badge()).toBe(1);
    await put(muting(id));
    expect(badge()).toBe(0);
    await put(muting(id));
    expect(badge()).toBe(1);

    jest.setSystemTime(at('12:00'));
    expect(badge()).toBe(0);
  });
});

describe('the last train, from 22:28 to 23:19', () => {
  const daysAsked = () => asked('recon').map((request) => request.match(/date=([-\d]+)/)?.[1]);
  const setDelay = (trip: Trip, delay: number) => {
    situations.trains[trainOf(trip)] = { on: wednesday, delay };
  };
  const returnAt = (time: string, day = thursday) => {
    requests = [];
    jest.setSystemTime(at(time, day));
    return comeBack();
  };

  async function starLastTrain(isRecurrent: boolean) {
    const trip = await findTrip('22:00');
    const weekPlanning = isRecurrent ? plannedOn('wednesday', 'thursday') : plannedOn('wednesday');
    await put(actions.createFavoriteTrip({ trip, params: { weekPlanning, isRecurrent, isEnabled: true } }));
    return { trip, id: (await onService())[0]?.subscriptionId as string };
  }

  test.each([
    ['repeats', true],
    ["doesn't repeat", false],
  ])('that is 80 minutes late and %s stays until it is over, and its alert opens it', async (_, repeats) => {
    const { trip, id } = await starLastTrain(repeats);
    const dayOfAlert = () => getDayOfAlert(store.getState(), subscriptionOf(id).trip.id);
    setDelay(trip, 80);
    await returnAt('22:50', wednesday);
    await returnAt('00:02');
    expect([listed(), dayOfAlert()]).toEqual([[['9 April 2031', id]], wednesday]);
    expect(getNumberOfDisruptedTrips(store.getState())).toBe(1);

    await returnAt('00:40');
    expect(daysAsked()).toEqual(repeats ? [wednesday, thursday] : [wednesday]);
    expect(listed()).toEqual(repeats ? [['Today', id]] : []);
    if (repeats) expect(dayOfAlert()).toBe(thursday);
    // Its alert's link now brings a run for which it was never planned.
    else await put(fetchTripSuccess({ trip: await findTrip('22:00', { day: thursday }) }));
    expect(listed()).toHaveLength(repeats ? 1 : 0);
  });

  test.each([
    ['is late', 80, 'accepted', '9 April 2031', [wednesday], wednesday],
    ['is over', 0, 'accepted', 'Today', [wednesday, thursday], thursday],
    ['nobody can tell', 80, 'failing', 'Today', [wednesday], wednesday],
  ] as const)(
    'is asked for once more when it should be over since the last news, and %s',
    async (_, delay, reconstruction, title, days, dayOfAlert) => {
      const { trip, id } = await starLastTrain(true);
      await returnAt('22:00', wednesday);
      setSituations({ traffic: 'onTime', reconstruction });
      setDelay(trip, delay);
      await returnAt('00:02');
      expect([listed(), daysAsked()]).toEqual([[[title, id]], days]);
      expect(getDayOfAlert(store.getState(), subscriptionOf(id).trip.id)).toBe(dayOfAlert);
      await returnAt('00:03');
      expect(daysAsked()).toEqual(reconstruction === 'failing' ? [thursday] : []);
    },
  );

  test('is asked for again when the connection, for want of which nobody could tell, is back', async () => {
    const { trip, id } = await starLastTrain(true);
    await returnAt('22:00', wednesday);
    situations.services.planner = 'unreachable';
    setDelay(trip, 80);
    await returnAt('00:02');
    await wait(2000);
    expect(listed()).toEqual([['Today', id]]);
    delete situations.services.planner;
    await put(setNetworkState({ isConnected: true, isInternetReachable: true, type: 'wifi' }));
    await comeBack();
    expect(listed()).toEqual([['9 April 2031', id]]);
  });

  test('is not asked for in the morning', async () => {
    await starLastTrain(true);
    await returnAt('07:00');
    expect(daysAsked()).toEqual([thursday]);
  });
});

describe('around midnight, with a train that leaves Naskerra at 22:58, Dorvayn at 00:19, and is 40 minutes late at 00:41', () => {
  // The day of the run that a favourite holds, and of the one that its alert's link opens.
  const hours = [
    ['20:18', wednesday, [wednesday, wednesday], [thursday, wednesday]],
    ['20:20', wednesday, [wednesday, wednesday], [thursday, thursday]],
    ['23:50', wednesday, [wednesday, wednesday], [thursday, thursday]],
    ['00:10', thursday, [wednesday, wednesday], [thursday, thursday]],
    ['00:50', thursday, [wednesday, wednesday], [thursday, thursday]],
    ['01:22', thursday, [thursday, thursday], [friday, thursday]],
  ] as const;

  test.each([
    ['on Wednesday evening', at('19:00')],
    ['on Tuesday', at('12:00', '2031-04-08')],
  ])('both favourites know their run when the app was last opened %s', async (_, openedAt) => {
    jest.setSystemTime(openedAt);
    const day = toDateString(openedAt);
    const days = weekdays.slice(0, 5);
    const evening = await star(await findTrip('22:58', { to: 'Fennorá', day }), ...days);
    const night = await star(await findTrip('00:19', { from: 'Dorvayn', to: 'Fennorá', day }), ...days);
    situations.trains.IC2170 = { on: wednesday, delay: 40 };
    const before = restore(saved());
    for (const [time, today, ...expected] of hours) {
      jest.setSystemTime(at(time, today));
      start(before, setAppState('active'));
      await wait();
      const dayOfAlert = (id: string) => getDayOfAlert(store.getState(), subscriptionOf(id).trip.id);
      const known = [evening, night].map((id) => [dayHeld(id), dayOfAlert(id)]);
      expect([time, ...known]).toEqual([time, ...expected]);
    }
  });
});

test('a trip that does not tell on which days it runs stands under its next planned day', async () => {
  setSituations({ traffic: 'onTime', serviceDays: 'missing' });
  const id = await star(await findTrip(), ...weekdays.slice(0, 5));
  expect(listed()).toEqual([['Today', id]]);
  jest.setSystemTime(at('13:00', friday));
  await comeBack();
  expect([listed(), dayHeld(id)]).toEqual([[['Monday', id]], '2031-04-14']);
});

test("the traveller's own question is for each favourite that has a day, however fresh", async () => {
  for (const time of ['08:00', '18:00']) await star(await findTrip(time), 'thursday');
  requests = [];
  await comeBack();
  expect(asked('recon')).toHaveLength(0);
  await put(actions.fetchTravelAlerts());
  expect(asked('recon')).toHaveLength(2);
});

test("the traveller's own question that has failed is repeated, also hours before the trip leaves", async () => {
  await star(await findTrip('18:00'));
  answerWith('recon', 503, {});
  await put(actions.fetchTravelAlerts());
  const askAt = async (time: string) => {
    jest.setSystemTime(at(time));
    requests = [];
    await comeBack();
    return asked('recon').length;
  };
  expect([await askAt('07:57'), await askAt('08:01')]).toEqual([1, 0]);
  meddle = (_, answered) => answered;
  expect([await askAt('08:03'), await askAt('08:10')]).toEqual([1, 0]);
});

test('a page in sight asks for its favourite by itself, also after a night, but not for a day on which it is not planned', async () => {
  const trip = await findTrip();
  const id = await star(trip);
  await put(setRoutplannerTrip({ trip }), navigate('Trip'));
  jest.setSystemTime(at('08:05'));
  await comeBack();
  expect(asked('recon')).toHaveLength(0);

  const answered = { ...trip, heardAt: Date.now() };
  await put(fetchTripSuccess({ trip: answered }));
  expect(slice().trips[id]).toBe(answered);
  jest.setSystemTime(at('07:30', thursday));
  await comeBack();
  expect(asked('recon')).toHaveLength(0);
  await put(replanning(id, 'friday'));
  expect(dayHeld(id)).toBe(friday);
});

describe("a favourite's page that is left open", () => {
  const shown = () => store.getState().trips.openTrips.Trip?.trip;
  const dayShown = () => toDateString(shown()?.startTime ?? null);

  test.each([
    ["goes on to today's run", '07:55', 'accepted', thursday],
    ['stays when its trip was over already', '12:00', 'accepted', wednesday],
    ['stays when today is refused', '07:55', 'refused', wednesday],
    ['stays when today can not be asked for', '07:55', 'failing', wednesday],
  ] as const)('over night %s', async (_, openedAt, reconstruction, day) => {
    const trip = await findTrip();
    await star(trip);
    jest.setSystemTime(at(openedAt));
    await put(setRoutplannerTrip({ trip }));
    setSituations({ reconstruction });
    jest.setSystemTime(at('07:30', thursday));
    await comeBack();
    expect(dayShown()).toBe(day);
  });

  test('stays on a day on which it is not planned, and after midnight on a trip that may be late', async () => {
    const [trip, lastTrip] = [await findTrip(), await findTrip('22:00')];
    await star(trip, 'wednesday');
    await star(lastTrip);
    await put(setRoutplannerTrip({ trip }), actions.setTravelAlertTrip({ trip: lastTrip }));
    jest.setSystemTime(at('00:30', thursday));
    await comeBack();
    const daysShown = () => [dayShown(), toDateString(getTrip(store.getState())?.startTime ?? null)];
    expect(daysShown()).toEqual([wednesday, wednesday]);
    jest.setSystemTime(at('07:30', thursday));
    await comeBack();
    expect(daysShown()).toEqual([wednesday, thursday]);
  });

  test("goes on to last night's run while that is late, and not at once to the coming night's", async () => {
    const trip = await findTrip('22:58', { to: 'Fennorá' });
    await star(trip, 'wednesday', 'thursday', 'friday');
    await put(setRoutplannerTrip({ trip }), navigate('Trip'));
    // Due at 00:41.
    situations.trains[trainOf(trip)] = { on: thursday, delay: 60 };
    jest.setSystemTime(at('01:10', friday));
    await comeBack();
    expect(dayShown()).toBe(thursday);
  });

  test('hears the news of a trip that is still to come, as the list does', async () => {
    const trip = await findTrip('08:00', { day: thursday });
    await star(trip, 'thursday');
    await put(setRoutplannerTrip({ trip }));
    situations.trains[trainOf(trip)] = { delay: 7 };
    jest.setSystemTime(at('07:30', thursday));
    await comeBack();
    expect(shown()?.endTime).toBe((trip.endTime ?? 0) + 7 * minute);
  });
});

describe("a trip of the traveller's own search", () => {
  test('renews only a favourite with the same trains and ends, and only for its own day', async () => {
    const [today, further] = [await findTrip(), await findTrip('08:00', { to: 'Dorvayn' })];
    const [id, furtherId] = [await star(today, 'thursday'), await star(further)];
    const before = slice();
    const later = await findTrip('08:00', { day: friday });
    await put(found(today, later), fetchTripSuccess({ trip: today }));
    expect(slice()).toBe(before);

    const next = await findTrip('08:00', { day: thursday });
    await put(found(next, later));
    expect([slice().trips[id], slice().trips[furtherId]]).toEqual([next, further]);
    expect(slice().tripLastUpdatedAt[furtherId]).toBe(before.tripLastUpdatedAt[furtherId]);
  });

  test('is stored for a favourite that has none, and takes the place of the open saved trip', async () => {
    const trip = await findTrip();
    const id = await star(trip);
    start(
      restore({ travelAlerts: { ...saved().travelAlerts, trips: {} } }),
      actions.setTravelAlertTrip({ trip }),
    );
    const newer = { ...trip };
    await put(found(newer));
    expect(slice().trips[id]).toBe(newer);
    expect(getTrip(store.getState())).toBe(newer);
  });
});
