/*
 * Runs the workers for buying from a trip in a real store, with a fake clock and a fake fetch. A
 * test presses the button for a trip, may answer the mocked alert, and then compares the route,
 * the purchase in the store and the questions that were asked. The questions, the trouble and the
 * store are renewed before each test. The trips cross midnight, so a mix-up between the day of the
 * walk and the day of the train shows.
 */
import { loginOf } from '@catalogue/examples/idTokens';
import { samplePasses } from '@catalogue/examples/passes';
import { salesLocation } from '@catalogue/examples/quotes';
import { at, leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { alert } from '@/designSystem/overlays/alert';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { setReceivables } from '@/features/Purchases/state/purchases/actions';
import { LocationType, type Trip } from '@/features/RoutePlanner/records';
import { setRoutePlannerDate } from '@/features/RoutePlanner/state/routeplanner/actions';
import type { Receivable } from '@/features/Sales/records/orders';
import { back, navigate } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { createStore } from '@/store/root/store';
import { delayPromise } from '@/utils/delay';
import { buyTrip, choosePass } from '../state/actions';
import { ticketingProductsSaga } from '.';

jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

/**
 * The day on which the night train leaves, at 00:10. The walk to it begins at 23:50, and the clock
 * of the tests stands at 23:55.
 */
const late = '2031-04-10';
const home = station('Home', { type: LocationType.ADR, extId: null, time: at('23:50') });
const nextDoor = station('Next door', { time: at('23:50') });

/** The train leaves soon after midnight, the traveller before, and from another station. */
const nightTrip = (from = 'Quelmar', to = 'Zevrany') => {
  const stop = station(from, { time: at('00:10', late) });
  return tripOf([ownWay('WALK', nextDoor, stop), leg('1', stop, station(to, { time: at('00:50', late) }))]);
};

const byTram = tripOf([
  leg('9', home, station('Beach', { type: LocationType.BUS_STOP }), { type: 'TRAM', subType: null }),
]);

type Question = { departureExtId?: string; destinationExtId?: string; travelDate?: string };

/**
 * The variables of the sales questions of one test, in the order in which they were sent.
 */
let asked: Question[];
/** What the service says instead; a promise that never ends is a stalled service. */
let trouble: ((question: Question) => unknown) | undefined;
let store: ReturnType<typeof createStore>;

/**
 * Moves the fake clock and lets promises settle on the way; with 0 it only lets pending work run
 * on.
 */
const wait = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const codeOf = (name: string) => station(name).extId ?? '';
const stationName = (name: string) => `station ${codeOf(name)}`;
/**
 * Puts two zeros in front of the id, so an expected question with the bare code shows that the
 * saga has stripped them.
 */
const locationOf = (extId?: string) => salesLocation(`station ${extId}`, { id: `00${extId}` });

/**
 * The trouble goes first. If it yields something truthy, that is the answer; if it yields nothing,
 * it has at most delayed the usual one. Only the question about passes has a travel date, which
 * tells it from the one about stations.
 */
async function answer(question: Question) {
  const told = await trouble?.(question);
  if (told) return told;
  if (question.travelDate) return { quotes: samplePasses.slice(0, 2).map(({ product }) => ({ product })) };
  return {
    departureLocation: locationOf(question.departureExtId),
    destinationLocation: locationOf(question.destinationExtId),
  };
}

const press = async (trip: Trip) => {
  store.dispatch(buyTrip({ trip }));
  await wait();
};

/**
 * Presses the button of the latest alert by its text. Without such an alert or button nothing
 * happens, and the expectation that follows has to notice.
 */
const pressInAlert = async (text: string) => {
  const buttons = jest.mocked(alert).mock.lastCall?.[2];
  buttons?.find((button) => button.text === text)?.onPress?.();
  await wait();
};

const route = () => getActiveRoute(store.getState());
/**
 * The login matters as much as the passes: without a signed-in user the saga drops them all.
 */
const hold = (...passes: typeof samplePasses) => {
  store.dispatch(loginOf('ada'));
  store.dispatch(setReceivables({ receivables: passes }));
};

beforeEach(() => {
  jest.useFakeTimers({ now: at('23:55') });
  asked = [];
  trouble = undefined;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_, options) => {
    const { variables } = JSON.parse(String(options?.body));
    // A login is also told to other services.
    if (!variables) return new Response();
    asked.push(variables);
    return Response.json({ data: await answer(variables) });
  });
  store = createStore();
  store.startLateWorkers(ticketingProductsSaga);
  // The traveller starts on the trip's screen, so 'Trip' as the route later means that nobody was
  // led away. It comes before any press, because a navigation during the search would end it.
  store.dispatch(navigate('Trip', {}));
});
afterEach(() => jest.useRealTimers());

/**
 * No work is counted as running any more, so a search that ended early has also let go of the
 * loading state.
 */
const isOver = () => expect(runningWork.get().count).toBe(0);

test('a walk before midnight leads to a ticket for the day of the train, and stations are asked for once', async () => {
  for (const _ of [1, 2]) {
    await press(nightTrip());
    expect(store.getState().purchase).toMatchObject({
      date: at('00:10', late),
      departure: { name: stationName('Quelmar') },
      destination: { name: stationName('Zevrany') },
    });
    expect(route().routeName).toBe('ProductSelection');
    store.dispatch(back());
  }
  // Two presses leave a single question: the stations found first serve the second press too, and
  // without a pass there is no question about passes.
  expect(asked).toEqual([
    { language: 'en', departureExtId: codeOf('Quelmar'), destinationExtId: codeOf('Zevrany') },
  ]);
  isOver();
});

test.each([
  ['one pass leads', samplePasses.slice(0, 1)],
  ['a choice of several leads', samplePasses.slice(0, 2)],
])('%s to its activation with the stations and the day of the train', async (_, passes) => {
  // A favourite has nothing to do with the last search.
  store.dispatch(setRoutePlannerDate(at('08:00', '2031-04-12'), false, true));
  // The third pass has a product id that the quotes lack. Were it kept, the case with one pass
  // would turn into a choice of two.
  hold(...passes, { ...samplePasses[2], productId: 'not sold here' } as Receivable);
  await press(nightTrip());
  // The date is that of the train at 00:10, neither that of the walk nor the 12th from the last
  // search.
  expect(asked.at(-1)).toEqual({
    language: 'en',
    departureId: codeOf('Quelmar'),
    destinationId: codeOf('Zevrany'),
    travelDate: late,
  });
  isOver();
  await pressInAlert('Use my pass');
  if (passes.length > 1) {
    // The one that ends first leads, as on the Purchases tab.
    expect(store.getState().purchase.passOffer).toMatchObject({
      passes: [{ id: 'Month pass' }, { id: 'Ten rides' }],
      tripStart: at('00:10', late),
    });
    store.dispatch(choosePass(passes[0] ?? null));
  }
  expect(route()).toMatchObject({
    routeName: 'ActivateTrip',
    params: {
      receivable: passes[0],
      departure: { name: stationName('Quelmar') },
      destination: { name: stationName('Zevrany') },
      travelDate: at('00:10', late),
    },
  });
  expect(store.getState().purchase.passOffer).toBeNull();
});

// The train leaves at 00:10. An end at 00:05 is five minutes too early and a beginning at 00:15
// five minutes too late, so no pass is usable then and the purchase starts without a question.
test.each<[string, Partial<Receivable>]>([
  ['has ended', { endValidityDateTime: at('00:05', late) }],
  ['has not begun', { beginValidityDateTime: at('00:15', late) }],
])('nobody is asked about a pass that %s when the train leaves', async (_, validity) => {
  hold(...samplePasses.slice(0, 2).map((pass) => ({ ...pass, ...validity })));
  await press(nightTrip());
  expect(alert).not.toHaveBeenCalled();
  expect(route().routeName).toBe('ProductSelection');
});

/** The sales service writes an id with zeros in front, or without. */
const saleStation = (name: string) => ({ id: `000${Number(codeOf(name))}`, name });
const [quelmar, zevrany, brask, zone] = ['Quelmar', 'Zevrany', 'Brask', 'Zone'].map(saleStation);
// A fixed route counts in both directions. For a zone, the station that was entered decides, and a
// pass that names no ends is not held back.
test.each<[string, Partial<Receivable>, boolean]>([
  ['there', { departure: quelmar, destination: zevrany }, true],
  ['back', { departure: zevrany, destination: quelmar }, true],
  ['from elsewhere', { departure: brask, destination: zevrany }, false],
  ['from a zone', { departure: zone, inputDeparture: quelmar, destination: zevrany }, true],
  ['between no stations that it names', { departure: undefined, destination: undefined }, true],
])('a pass for one route %s is offered for a trip on it', async (_, ends, isOffered) => {
  hold({ ...(samplePasses[0] as Receivable), hasFixedJourney: true, ...ends });
  await press(nightTrip());
  // One alert means that the pass was offered. The route stays 'Trip' until somebody answers it.
  expect(jest.mocked(alert).mock.calls).toHaveLength(isOffered ? 1 : 0);
  expect(route().routeName).toBe(isOffered ? 'Trip' : 'ProductSelection');
});

/**
 * Stands for a request without an end, which only the time limit of the saga can break off.
 */
const never = () => new Promise(() => {});

// Trouble with the stations comes on a route of its own, because stations that were found before
// may not be asked for again.
test.each<[string, Trip, typeof trouble]>([
  ['without a station', byTram, undefined],
  ['to a station that is not sold', nightTrip('A', 'B'), () => ({ departureLocation: locationOf('1') })],
  ['while the service fails', nightTrip('C', 'D'), () => Promise.reject(new Error('Down'))],
  ['while the service stalls', nightTrip('E', 'F'), never],
  ['while nobody says which passes hold', nightTrip(), ({ travelDate }) => travelDate && never()],
])('a trip %s ends in an alert, and a second try works', async (_, trip, current) => {
  hold(...samplePasses);
  trouble = current;
  await press(trip);
  // A minute outlasts the time limit, so a stalled request has turned into a failure by now.
  await wait(60_000);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(jest.mocked(alert).mock.lastCall?.[0]).toBe('Buy new ticket');
  isOver();

  trouble = undefined;
  await press(nightTrip());
  await pressInAlert('Buy a ticket');
  expect(route().routeName).toBe('ProductSelection');
});

test('an answer that comes late belongs to its own trip, and leads nobody away who has left it', async () => {
  // Only trips from 'Slow' wait a second; for others this yields false and the usual answer comes
  // at once.
  trouble = ({ departureExtId }) => departureExtId === codeOf('Slow') && delayPromise(1000);
  await press(nightTrip('Slow'));
  await press(nightTrip('Quick'));
  await wait(2000);
  // The number is still 1 after both answers: the slow trip has started no purchase of its own,
  // nor replaced the stations of the quick one.
  expect(store.getState().purchase).toMatchObject({
    purchaseNumber: 1,
    departure: { name: stationName('Quick') },
  });

  store.dispatch(back());
  await press(nightTrip('Slow', 'Elsewhere'));
  store.dispatch(navigate('Stations'));
  // Leaving ends the search at once, while the answer is still a second away.
  isOver();
  await wait(2000);
  expect(store.getState().purchase.purchaseNumber).toBe(1);
  expect(alert).not.toHaveBeenCalled();
});
