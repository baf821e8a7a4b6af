import { listedStation, sentDeparture } from '@catalogue/examples/boards';
import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { alert } from '@/designSystem/overlays/alert';
import { toast } from '@/designSystem/overlays/toast';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { getTrip } from '@/features/RoutePlanner/state/trips/selectors';
import { salesApi } from '@/features/Sales/api/salesApi';
import { back, navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { createStore } from '@/store/root/store';
import type { StationBoardEntry } from '../records';
import * as actions from '../state/actions';
import { isOpeningTrain, shouldAutoSyncStations, whyNoStations } from '../state/selectors';
import { stationSaga } from '.';

jest.mock('@/designSystem/overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('@/designSystem/overlays/toast', () => ({ toast: { show: jest.fn() } }));
jest.mock('@/services/analytics/analyticsService');

/** What the services have been asked, each to be answered when the test likes. */
let asked: { question: object; answer: (result: object) => Promise<void> }[];
let store: ReturnType<typeof createStore>;

const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const ask = (question: object) =>
  new Promise<never>((resolve) => {
    const answer = (result: object) => {
      resolve(result as never);
      return wait(0);
    };
    asked.push({ question, answer });
  });

/** Answers what a board asks about the time long before eight o'clock: whether trains are late. */
let findLateTrains: jest.Mock;
const askForBoard = (question: { optional?: { FromDate?: unknown } }) =>
  String(question.optional?.FromDate) < '2031-04-09 07:50' ? findLateTrains(question) : ask(question);

const slice = () => store.getState().stations;
const page = (...entries: unknown[]) => ({ data: { entries } });
const outage = { error: { status: 503, message: 'Failed to fetch' } };
const failureText = 'We could not load this information';

beforeEach(() => {
  jest.useFakeTimers({ now: at('08:00') });
  jest.clearAllMocks();
  asked = [];
  findLateTrains = jest.fn(async () => page());
  jest.spyOn(salesApi, 'getStations').mockImplementation(ask);
  jest.spyOn(routePlannerApi.locations, 'getDepartures').mockImplementation(askForBoard);
  jest.spyOn(routePlannerApi.locations, 'getArrivals').mockImplementation(askForBoard);
  jest.spyOn(routePlannerApi.trips, 'trainDetails').mockImplementation(ask);
  store = createStore();
  store.startLateWorkers(stationSaga);
  store.dispatch(navigate('StationsSearchResult'));
});
afterEach(() => jest.useRealTimers());

describe('the sync', () => {
  test('keeps the stations alone, and is due again after a minute', async () => {
    const quelmar = { ...listedStation('Quelmar'), coordinates: { lat: 50.5, lon: 4.3 } };
    store.dispatch(actions.stationFetch());
    await asked[0]?.answer([quelmar, { ...listedStation('Zone'), type: 'ZONE' }, listedStation('Nowhere')]);
    expect(slice().stations.map(({ coordinates }) => coordinates)).toEqual([
      { lat: 50.5, lon: 4.3, latitude: 50.5, longitude: 4.3 },
      null,
    ]);
    await wait(59_000);
    expect(shouldAutoSyncStations(store.getState())).toBe(false);
    await wait(1000);
    expect(shouldAutoSyncStations(store.getState())).toBe(true);
  });

  test('fails when it stalls, whatever a board does meanwhile, and succeeds with an empty list', async () => {
    store.dispatch(actions.stationFetch());
    store.dispatch(actions.stationDepartureFetch({ UicCode: 'A', fromDate: at('08:00') }));
    await asked[1]?.answer(page());
    expect(whyNoStations(store.getState())).toBe('loading');
    await wait(10_000);
    expect(whyNoStations(store.getState())).toBe('failed');

    store.dispatch(actions.stationFetch());
    await asked[2]?.answer([]);
    expect(whyNoStations(store.getState())).toBeNull();
  });

  test('keeps the stations that are held when an answer has none', async () => {
    for (const locations of [[listedStation('Quelmar')], []]) {
      store.dispatch(actions.stationFetch());
      await asked.at(-1)?.answer(locations);
    }
    expect(slice().stations).toHaveLength(1);
  });
});

describe('a board', () => {
  const askFrom = (time: string, others = {}) =>
    store.dispatch(actions.stationDepartureFetch({ UicCode: 'A', fromDate: at(time), ...others }));
  const numbers = () => slice().departures?.entries?.map(({ TrainNumber }) => TrainNumber);

  async function fill(...entries: unknown[]) {
    askFrom('08:00');
    await asked.at(-1)?.answer(page(...entries));
  }

  test('lists the trains for passengers, each once, whatever is odd about them', async () => {
    const kinds = ['SERV', 'TEST', 'XTESTX', 'Serv'];
    await fill(
      ...kinds.map((CommercialType, number) => sentDeparture(number, '08:10', { CommercialType })),
      null,
      sentDeparture(5, '08:20', { PlannedDeparture: '2031-04-09T08:20:00', Platform: 4 }),
      sentDeparture(6, '08:30', { PlannedDeparture: new Date(at('08:30')).toISOString() }),
      sentDeparture(6, '08:30'),
      sentDeparture(6, '08:30', {
        Destination1UicCode: 'C',
        ExpectedDeparture: 'soon',
        CommercialType: null,
      }),
      sentDeparture(6, '08:50'),
    );
    expect(asked[0]?.question).toEqual({
      UicCode: 'A',
      optional: { FromDate: '2031-04-09 08:00:00', Count: 100 },
    });
    expect(slice().departures?.entries).toMatchObject([
      { CommercialType: 'Serv' },
      { PlannedDeparture: at('08:20'), Platform: '4' },
      { PlannedDeparture: at('08:30') },
      { Destination1UicCode: 'C', ExpectedDeparture: undefined },
      { PlannedDeparture: at('08:50') },
    ]);
  });

  test('stays until the answer to a refresh takes its place', async () => {
    await fill(sentDeparture(1, '08:10'), sentDeparture(2, '08:20'));
    askFrom('08:15');
    expect(slice().departures).toMatchObject({ startTime: at('08:00'), entries: { length: 2 } });
    await asked[1]?.answer(page(sentDeparture(2, '08:20', { State: 'Canceled' })));
    expect(slice().departures).toMatchObject({ startTime: at('08:15'), entries: [{ State: 'Canceled' }] });
  });

  test("grows by a later page, which renews a repeated train in its place and adds tomorrow's", async () => {
    await fill(sentDeparture(1, '08:10'), sentDeparture(2, '08:20'), sentDeparture(3, '08:20'));
    askFrom('08:20', { isLaterPage: true });
    const tomorrow = sentDeparture(1, '08:10', { PlannedDeparture: '2031-04-10 08:10:00' });
    await asked[1]?.answer(page(sentDeparture(2, '08:20', { Platform: '7' }), tomorrow));
    expect(numbers()).toEqual(['1', '2', '3', '1']);
    expect(slice().departures?.entries?.[1]?.Platform).toBe('7');
    expect(slice().departures?.startTime).toBe(at('08:00'));
  });

  const late = (number: number, time: string, until: string, others = {}) =>
    sentDeparture(number, time, { ExpectedDeparture: `2031-04-09 ${until}:00`, ...others });

  test('begins with the trains that are late, of as many pages as the hour before fills', async () => {
    findLateTrains
      .mockResolvedValueOnce(
        page(late(1, '07:10', '08:05'), late(2, '07:20', '07:59'), late(3, '07:40', '08:10')),
      )
      .mockResolvedValueOnce(
        page(late(3, '07:40', '08:10'), late(4, '07:56', '08:26'), late(5, '08:00', '08:30')),
      );
    await fill(late(4, '07:56', '08:27'), sentDeparture(6, '08:10'));
    expect(findLateTrains.mock.calls.map(([{ optional }]) => optional.FromDate)).toEqual([
      '2031-04-09 07:00:00',
      '2031-04-09 07:40:00',
    ]);
    expect(numbers()).toEqual(['1', '3', '4', '6']);
  });

  test('asks further back for a train that it knows to be later still', async () => {
    findLateTrains.mockResolvedValue(page(late(1, '07:10', '08:40')));
    await fill(sentDeparture(2, '08:20'));
    askFrom('08:20');
    await asked[1]?.answer(page(sentDeparture(2, '08:20')));
    expect(findLateTrains.mock.lastCall[0].optional.FromDate).toBe('2031-04-09 07:10:00');
    expect(numbers()).toEqual(['1', '2']);
  });

  test.each([
    ['fails', async () => outage, 0],
    ['stalls', () => new Promise(() => {}), 3000],
  ])('keeps the late trains that it knows when the search for others %s', async (_, search, patience) => {
    await fill(late(1, '08:01', '08:09'), late(2, '08:02', '08:30'), sentDeparture(3, '08:20'));
    findLateTrains.mockImplementation(search);
    askFrom('08:10');
    await asked[1]?.answer(page(sentDeparture(3, '08:20'), sentDeparture(4, '08:30')));
    await wait(patience);
    expect(slice().departures).toMatchObject({ startTime: at('08:10'), pending: null, error: null });
    expect(numbers()).toEqual(['2', '3', '4']);
  });

  test('asks for the late trains again when the answer is lost', async () => {
    findLateTrains.mockResolvedValueOnce(outage).mockResolvedValueOnce(page(late(1, '07:40', '08:45')));
    await fill(sentDeparture(2, '08:10'));
    expect(numbers()).toEqual(['1', '2']);
  });

  test('is not asked about late trains any more once it has failed', async () => {
    findLateTrains.mockImplementation(ask);
    askFrom('08:00');
    await asked[1]?.answer(outage);
    await asked[0]?.answer(outage);
    expect(asked).toHaveLength(2);
  });

  describe('whose late trains are found long after the others', () => {
    beforeEach(async () => {
      findLateTrains.mockImplementation(ask);
      await fill(late(1, '07:40', '08:45'), sentDeparture(2, '08:10'));
      await wait(3000);
    });

    test('then has all of them', async () => {
      expect(numbers()).toEqual(['1', '2']);
      await asked[0]?.answer(page(late(3, '07:50', '08:20'), sentDeparture(4, '08:00')));
      expect(numbers()).toEqual(['3', '1', '2']);
    });

    test.each([
      ['another question has broken off the search', () => askFrom('08:10', { isLaterPage: true })],
      ['they came while another screen was in sight', () => store.dispatch(back())],
    ])('has them with its next renewal when %s', async (_, disturb) => {
      disturb();
      await asked[0]?.answer(page(late(3, '07:20', '08:20'), sentDeparture(4, '08:00')));
      expect(numbers()).toEqual(['1', '2']);
      findLateTrains.mockResolvedValue(page(late(3, '07:20', '08:20'), sentDeparture(5, '08:20')));
      askFrom('08:00', { byItself: true });
      await wait(0);
      expect(numbers()).toEqual(['3', '5']);
    });
  });

  test.each([
    ['an outage', () => asked[1]?.answer(outage)],
    ['an answer without a list', () => asked[1]?.answer({ data: {} })],
    ['a stalled service', () => wait(10_000)],
  ])('keeps its trains and its start at %s, and says so', async (_, fail) => {
    await fill(sentDeparture(1, '08:10'));
    askFrom('08:30');
    await fail();
    expect(slice().departures).toMatchObject({
      startTime: at('08:00'),
      pending: null,
      entries: { length: 1 },
    });
    expect(jest.mocked(toast.show).mock.calls).toEqual([[failureText]]);
  });

  test('shows no toast without trains, nor to a traveller who has left', async () => {
    askFrom('08:00');
    await asked[0]?.answer(outage);
    await fill(sentDeparture(1, '08:10'));
    askFrom('08:01');
    store.dispatch(back());
    await asked[2]?.answer(outage);
    expect(toast.show).not.toHaveBeenCalled();
  });

  describe('that the app renews by itself', () => {
    const renew = () => askFrom('08:00', { byItself: true });
    const rows = () =>
      slice().departures?.entries?.map(({ TrainNumber, ExpectedDeparture = 0 }) =>
        [TrainNumber, new Date(ExpectedDeparture).toISOString().slice(11, 16)].join(' '),
      );

    test('has its trains where they were, with those that have gone, and without one that was struck', async () => {
      await fill(...['08:01', '08:10', '08:20', '08:30'].map((time, number) => sentDeparture(number, time)));
      jest.setSystemTime(at('08:05'));
      renew();
      expect(slice().departures).toMatchObject({ pending: null, entries: { length: 4 } });
      await asked[1]?.answer(
        page(
          late(1, '08:10', '08:17'),
          sentDeparture(7, '08:15'),
          sentDeparture(3, '08:30'),
          sentDeparture(4, '08:40'),
        ),
      );
      expect(rows()).toEqual(['0 00:00', '1 08:17', '7 00:00', '3 00:00', '4 00:00']);
      expect(slice().departures).toMatchObject({ startTime: at('08:00'), heardAt: at('08:05') });
    });

    test('is asked for in one go, from the first train that had not gone to the last of its later pages', async () => {
      findLateTrains.mockResolvedValueOnce(page(late(1, '07:40', '08:05')));
      await fill(sentDeparture(2, '08:10'), sentDeparture(3, '09:00'));
      findLateTrains.mockClear();
      findLateTrains.mockResolvedValueOnce(page(late(1, '07:40', '08:09'), sentDeparture(2, '08:10')));
      renew();
      await wait(0);
      await asked[1]?.answer(
        page(late(2, '08:10', '08:12'), late(3, '09:00', '09:05'), sentDeparture(4, '09:10')),
      );
      expect(findLateTrains.mock.calls).toMatchObject([[{ optional: { FromDate: '2031-04-09 07:40:00' } }]]);
      expect(asked[1]?.question).toMatchObject({ optional: { FromDate: '2031-04-09 08:10:00' } });
      expect(asked).toHaveLength(2);
      expect(rows()).toEqual(['1 08:09', '2 08:12', '3 09:05']);
    });

    test('also has one that had just gone when it began, and proves to be late, for no question more', async () => {
      const trains = ['08:10', '08:20', '08:30', '08:40', '09:10'].map((time) => sentDeparture(2, time));
      await fill(...trains);
      renew();
      await asked[1]?.answer(
        page(sentDeparture(0, '07:55'), late(1, '07:58', '08:07'), ...trains.slice(0, -1)),
      );
      expect(rows()).toEqual(['1 08:07', ...trains.map(() => '2 00:00')]);
      expect(asked).toHaveLength(2);
    });

    test('has the trains to come also when a page from its late one on would not reach them', async () => {
      const timetable = [late(1, '08:01', '09:30'), sentDeparture(2, '08:40'), sentDeparture(3, '09:10')];
      await fill(...timetable.slice(0, 1));
      jest.mocked(routePlannerApi.locations.getDepartures).mockImplementation(async ({ optional }) => {
        const from = String(optional?.FromDate);
        return page(...timetable.filter((train) => train.PlannedDeparture >= from).slice(0, 2)) as never;
      });
      jest.setSystemTime(at('09:00'));
      renew();
      await wait(0);
      expect(rows()).toEqual(['1 09:30', '3 00:00']);
    });

    test('goes no further when it was opened on trains that had gone but for a late one', async () => {
      jest.setSystemTime(at('09:00'));
      const trains = [late(1, '08:01', '09:30'), sentDeparture(2, '08:10')];
      await fill(...trains);
      renew();
      await asked[1]?.answer(page(...trains));
      expect(asked).toHaveLength(2);
    });

    test('waits for a late train also while the service has no live times', async () => {
      await fill(late(1, '08:01', '08:30'), late(2, '08:20', '08:25'));
      jest.setSystemTime(at('08:10'));
      renew();
      await asked[1]?.answer(page(sentDeparture(1, '08:01'), sentDeparture(2, '08:20')));
      expect(rows()).toEqual(['1 08:30', '2 00:00']);
    });

    test("fails without a toast, and its answer never takes the place of the traveller's", async () => {
      await fill(sentDeparture(1, '08:10'));
      renew();
      await asked[1]?.answer(outage);
      expect(slice().departures).toMatchObject({ failures: 1, heardAt: at('08:00'), entries: { length: 1 } });
      expect(toast.show).not.toHaveBeenCalled();

      renew();
      askFrom('08:30');
      await asked[3]?.answer(page(sentDeparture(2, '08:40')));
      await asked[2]?.answer(page(sentDeparture(1, '08:10')));
      expect(slice().departures).toMatchObject({ startTime: at('08:30'), failures: 0 });
      expect(numbers()).toEqual(['2']);
    });
  });

  test("never holds another station's trains", async () => {
    await fill(sentDeparture(1, '08:10'));
    askFrom('08:00', { UicCode: 'Z' });
    expect(slice().departures).toMatchObject({ UicCode: 'Z', entries: null });
    store.dispatch(actions.stationResultClear());
    await asked[1]?.answer(page(sentDeparture(2, '08:20')));
    expect(slice().departures).toBeNull();
  });

  test('is neither cleared nor failed with the other', async () => {
    await fill(sentDeparture(1, '08:10'));
    const before = slice().departures;
    store.dispatch(actions.stationResultClear('ARRIVALS'));
    store.dispatch(actions.stationArrivalFetch({ UicCode: null, fromDate: at('09:00') }));
    expect(slice().arrivals?.error?.message).toBe('You need to provide UicCode as payload !!!');
    expect(slice().departures).toBe(before);
  });
});

describe('a train that is picked', () => {
  const train = { CommercialType: 'IC', TrainNumber: '2104', UicCode: 'A', PlannedArrival: at('08:08') };
  const departure = { ...train, Destination1UicCode: 'B', PlannedDeparture: at('08:10') };
  const trip = tripOf([
    leg('2104', station('A', { time: at('08:10') }), station('B', { time: at('09:00') })),
  ]);
  const pick = (trainData: StationBoardEntry) => store.dispatch(actions.fetchTrainDetails({ trainData }));
  const shownRoute = () => getActiveRoute(store.getState());

  test.each([
    [departure, { originExtId: 'A', destExtId: 'B', time: '08:10:00', searchForArrival: 0 }],
    [
      { ...train, Origin1UicCode: 'C' },
      { originExtId: 'C', destExtId: 'A', time: '08:08:00', searchForArrival: 1 },
    ],
  ])('opens as a trip of this tab (%#)', async (entry, query) => {
    pick(entry);
    expect(asked[0]?.question).toEqual({ trainFilter: 'IC2104', date: '2031-04-09', lang: 'en', ...query });
    await asked[0]?.answer({ data: { trips: [trip] } });
    expect(shownRoute()).toMatchObject({
      routeName: 'StationJourneyScreen',
      params: { disableBuyButton: true },
    });
    expect(getTrip(store.getState(), 'StationJourneyScreen')).toEqual(trip);
    expect(isOpeningTrain(store.getState(), entry)).toBe(false);
  });

  test('that arrives is the last one to do so by then', async () => {
    pick({ ...train, Origin1UicCode: 'C' });
    await asked[0]?.answer({ data: { trips: [tripOf(trip.journeys, { ctxRecon: 'yesterday' }), trip] } });
    expect(getTrip(store.getState(), 'StationJourneyScreen')).toEqual(trip);
  });

  test.each([
    [
      'no trip',
      () => asked[0]?.answer({ data: { trips: [] } }),
      'We could not load your journey. Try again later.',
      0,
    ],
    ['an outage', () => asked[0]?.answer(outage), 'Unexpected problem. Try again later.', 0],
    ['a stalled planner', () => wait(10_000), 'This is taking too long. Try again later.', 1],
  ])('ends in an alert at %s, and leaves the journeys alone', async (_, fail, text, toasts) => {
    const { trips } = store.getState();
    pick(departure);
    await fail();
    expect(alert).toHaveBeenCalledWith(failureText, text, [{ text: 'Ok' }], { cancelable: true });
    expect(toast.show).toHaveBeenCalledTimes(toasts);
    expect(shownRoute().routeName).toBe('StationsSearchResult');
    expect(store.getState().trips).toBe(trips);
    expect(isOpeningTrain(store.getState(), departure)).toBe(false);
  });

  test.each([
    ['Stations', back()],
    ['Home', navigate('Journeys')],
  ])('does not pull the traveller back from %s', async (reached, move) => {
    pick(departure);
    store.dispatch(move);
    await asked[0]?.answer({ data: { trips: [trip] } });
    expect(shownRoute().routeName).toBe(reached);
    expect(isOpeningTrain(store.getState(), departure)).toBe(false);
  });

  test('takes the place of the one picked before', async () => {
    const next = { ...departure, TrainNumber: '2106' };
    pick(departure);
    pick(next);
    await asked[0]?.answer({ data: { trips: [trip] } });
    expect(shownRoute().routeName).toBe('StationsSearchResult');
    expect([departure, next].map((entry) => isOpeningTrain(store.getState(), entry))).toEqual([false, true]);
  });
});
