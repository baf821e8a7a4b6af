import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { configureStore, type Middleware, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { RefreshControl } from 'react-native';
import { Provider } from 'react-redux';
import type { OrvelError } from '@/errors/OrvelError';
import {
  BusType,
  type Journey,
  JourneyType,
  LocationClass,
  type Trip,
} from '@/features/RoutePlanner/records';
import { showOnTimeJourney } from '@/features/RoutePlanner/rules/punctuality';
import * as trips from '@/features/RoutePlanner/state/trips/actions';
import type { TripRoute } from '@/features/RoutePlanner/state/trips/constants';
import type { ParamsOf, RouteName } from '@/navigation/routes';
import { createScreenNavigation, type RouteNavigation } from '@/navigation/screenNavigation';
import { links } from '@/platform/links';
import { combinedReducer } from '@/store/root/rootReducer';
import { JourneyScreen } from './JourneyScreen';
import { TripScreen } from './TripScreen';

jest.mock('@/platform/storage', () => ({ storage: {} }));
jest.mock('@/platform/calendar', () => ({}));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
// Asked each time a leg is drawn.
jest.mock('@/features/RoutePlanner/rules/punctuality', () => ({
  ...jest.requireActual('@/features/RoutePlanner/rules/punctuality'),
  showOnTimeJourney: jest.fn(),
}));
jest.useFakeTimers({ now: at('12:00') });

const trainOn = (day?: string, others?: Partial<Journey>) =>
  leg(
    '2112',
    station('Quelmar', { time: at('13:04', day) }),
    station('Oskavell', { time: at('14:10', day) }),
    others,
  );
const train = trainOn();
const id = 'run-2112';
const runArrives = [
  trips.fetchJourneyDetailsPending({ id }),
  trips.fetchJourneyDetailsSuccess({
    id,
    details: {
      ...train,
      id,
      transport: train.transport ?? null,
      stops: [train.departure, station('Naskerra', { class: LocationClass.STOP }), train.destination],
      heardAt: at('12:00'),
    },
  }),
];
const opened = (trip: Trip | null) => trips.setRoutplannerTrip({ trip });
const failureOf = (route: TripRoute) => trips.fetchTripFailure({ error: {} as OrvelError, route });

/** What is due is asked for by timers. */
const settle = () => act(() => jest.advanceTimersByTime(0));

/** Draws a screen without workers: `asked` holds what it has asked of them, `happen` plays their part. */
function open<Name extends RouteName>(
  Screen: ComponentType<{ navigation: RouteNavigation<Name> }>,
  before: UnknownAction[],
  params?: ParamsOf<Name>,
  routeName = 'Trip' as Name,
) {
  const asked: unknown[] = [];
  const listen: Middleware = () => (next) => (action) => {
    if (trips.fetchTrip.match(action) || trips.fetchJourneyDetails.match(action)) asked.push(action.payload);
    return next(action);
  };
  const { dispatch, getState, ...store } = configureStore({
    reducer: combinedReducer,
    middleware: () => new Tuple(listen),
  });
  before.forEach(dispatch);
  const source = { dispatch, getNavigationState: () => getState().nav, addListener: () => () => {} };
  render(
    <Provider store={{ ...store, dispatch, getState }}>
      <Screen navigation={createScreenNavigation({ key: routeName, routeName, params }, source)} />
    </Provider>,
  );
  settle();
  const happen = (...actions: UnknownAction[]) => {
    act(() => actions.forEach(dispatch));
    settle();
  };
  return { asked, happen };
}

const button = (name: string | RegExp) => screen.queryByRole('button', { name });
const toggleStops = () => {
  fireEvent.press(screen.getByRole('button', { name: 'Journey info' }));
  settle();
};

beforeEach(() => jest.setSystemTime(at('12:00')));

describe('the trip', () => {
  test.each([
    ['left an hour ago', tripOf([train], { startTime: at('11:00') }), 'Buy a ticket', false],
    ['left yesterday', tripOf([trainOn('2031-04-08')]), 'Buy a ticket', true],
    ['leaves in 40 days', tripOf([trainOn('2031-05-19')]), 'On sale from 19/04/2031', true],
  ])('that %s has its buy button', (_, trip, text, disabled) => {
    open(TripScreen, [opened(trip)]);
    expect(screen.getByRole('button', { name: text, disabled })).toBeTruthy();
  });

  test.each([
    ['a train', {}, {}, true, true],
    ['a tram', { type: JourneyType.TRAM, subType: null }, {}, false, false],
    ['a replacement bus', { type: JourneyType.BUS, subType: BusType.REPLACEMENT_BUS }, {}, true, false],
    ['a train of a board', {}, { disableBuyButton: true }, false, true],
  ])('by %s can be bought or followed', (_, kind, params, canBuy, canFollow) => {
    open(TripScreen, [opened(tripOf([{ ...train, ...kind }]))], params);
    expect([button('Buy a ticket'), button(/favou?rite/i)].map(Boolean)).toEqual([canBuy, canFollow]);
  });

  test('abroad is booked for its own ends and day', async () => {
    jest.spyOn(links, 'canOpen').mockResolvedValue(true);
    const openLink = jest.spyOn(links, 'open').mockResolvedValue();
    const { departure, destination } = trainOn('2031-04-11');
    const abroad = { ...destination, country: 'XXX', extId: '6300001' };
    open(TripScreen, [opened(tripOf([leg('9', departure, abroad)]))]);
    await act(async () => fireEvent.press(screen.getByText('Buy an international ticket')));
    expect(openLink.mock.lastCall?.[0]).toContain(
      `originUIC=00${departure.extId}&destUIC=006300001&outbound=11%2F04%2F2031&outboundt=13`,
    );
  });

  test('that cannot be fetched says so, and is asked for again', () => {
    const { asked, happen } = open(TripScreen, [], { ctxRecon: 'context' });
    happen(trips.fetchTripPending());
    expect(button('Reload')).toBeNull();
    expect(button('Share this journey')).toBeDisabled();
    happen(failureOf('Trip'));
    act(() => jest.advanceTimersByTime(60_001));
    fireEvent.press(screen.getByText('Reload'));
    expect(button('Reload')).toBeNull();
    const request = { ctxRecon: 'context', date: '2031-04-09', route: 'Trip' };
    const again = { ...request, isRefresh: true };
    expect(asked).toEqual([request, { ...again, byItself: true }, again]);
  });

  test("is neither given up nor waited for again because of another route's trip", () => {
    const { happen } = open(TripScreen, [], { ctxRecon: 'context' });
    happen(trips.fetchTripPending(), failureOf('TravelAlertTrip'));
    expect(button('Reload')).toBeNull();
    happen(failureOf('Trip'), trips.fetchTripPending());
    expect(button('Reload')).toBeTruthy();
  });

  test("of a board is that route's own, and is refreshed for its own day", () => {
    const route = 'StationJourneyScreen';
    const ofBoard = tripOf([trainOn('2031-04-10', { id: 'other', direction: 'Zevrany' })]);
    const before = [trips.setRoutplannerTrip({ trip: ofBoard, route }), opened(tripOf([train]))];
    const { asked } = open(TripScreen, before, {}, route);
    expect(button(/Zevrany/)).toBeTruthy();
    fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
    expect(asked).toEqual([{ ctxRecon: 'other', date: '2031-04-10', isRefresh: true, route }]);
  });

  test('fetches stops anew with each answer, and keeps them open meanwhile', () => {
    const { asked, happen } = open(TripScreen, [opened(tripOf([train]))]);
    toggleStops();
    happen(...runArrives);
    toggleStops();
    expect(screen.queryByText('Naskerra')).toBeNull();
    toggleStops();
    expect(asked).toHaveLength(1);
    jest.setSystemTime(at('12:00') + 30_000);
    happen(opened(tripOf([trainOn()])));
    happen(trips.fetchJourneyDetailsPending({ id, byItself: true }));
    expect(asked).toEqual([
      { id, byItself: true },
      { id, byItself: true },
    ]);
    expect(screen.getByText('Naskerra')).toBeTruthy();
  });

  test.each([
    ['00:30', '00:00', 0],
    ['12:00', '12:00', 0],
    ['12:01', '12:00', 1],
    ['15:00', '12:00', 1],
    ['15:15', '12:00', 0],
    ['12:00', '13:00', 1],
  ])(
    'of 13:04 to 14:10 that is opened at %s with times of %s is asked for %d times',
    (now, heardAt, times) => {
      jest.setSystemTime(at(now));
      const { asked } = open(TripScreen, [opened(tripOf([train], { heardAt: at(heardAt) }))]);
      const request = { ctxRecon: id, date: '2031-04-09', isRefresh: true, byItself: true, route: 'Trip' };
      expect(asked).toEqual(Array(times).fill(request));
    },
  );

  test('says that its times are old from the first failure until there are new ones, and that it is gone', () => {
    const request = { ctxRecon: id, isRefresh: true };
    const { happen } = open(TripScreen, [opened(tripOf([train])), trips.fetchTrip(request)]);
    const old = 'The times could not be refreshed. Last updated: 12:00.';
    happen(failureOf('Trip'), trips.fetchTrip(request));
    expect(screen.getByText(old)).toBeTruthy();
    const refusal = { httpStatusCode: 400, serviceCode: 'SVC_NO_RESULT' } as OrvelError;
    happen(trips.fetchTripFailure({ error: refusal, route: 'Trip' }));
    expect(screen.getByText('This journey can no longer be found. Last updated: 12:00.')).toBeTruthy();
    happen(opened(tripOf([train])));
    expect(screen.queryByText(/Last updated/)).toBeNull();
  });

  test('draws only the leg whose stops are on their way', () => {
    const { happen } = open(TripScreen, [opened(tripOf([train, trainOn(undefined, { id: 'other' })]))]);
    jest.mocked(showOnTimeJourney).mockClear();
    const again = tripOf([trainOn(), trainOn(undefined, { id: 'other' })]);
    happen(opened(again), trips.fetchTripPending());
    expect(showOnTimeJourney).not.toHaveBeenCalled();
    happen(trips.fetchJourneyDetailsPending({ id }));
    expect(new Set(jest.mocked(showOnTimeJourney).mock.calls.flat())).toEqual(new Set([train]));
  });

  test('stays as it was while its closed route slides out', () => {
    const { asked, happen } = open(TripScreen, [opened(tripOf([train]))]);
    toggleStops();
    happen(...runArrives);
    happen(opened(null));
    expect(screen.getByText('Naskerra')).toBeTruthy();
    expect(asked).toHaveLength(1);
  });
});

describe("a vehicle's run", () => {
  test.each([
    ['that is young', '12:00', '12:00', 0],
    ['that is older than its trip', '12:02', '12:01', 1],
    ['that has grown old', '12:01', '12:00', 1],
  ])(
    '%s is shown at once and asked for anew if need be, but not when it is being forgotten',
    (_, now, heardAt, times) => {
      jest.setSystemTime(at(now));
      const trip = tripOf([train], { heardAt: at(heardAt) });
      const { asked, happen } = open(JourneyScreen, [opened(trip), ...runArrives], { journey: train });
      happen(opened(null));
      expect(screen.getByText('IC 2112 to Oskavell')).toBeTruthy();
      expect(screen.getByText('Naskerra')).toBeTruthy();
      expect(asked).toHaveLength(times);
    },
  );

  test('that is held stays when the news does not come, and says so', () => {
    const { happen } = open(JourneyScreen, runArrives, { journey: train });
    happen(trips.fetchJourneyDetailsPending({ id }), trips.fetchJourneyDetailsFailure({ id }));
    expect(screen.getByText('Naskerra')).toBeTruthy();
    expect(screen.getByText('The times could not be refreshed. Last updated: 12:00.')).toBeTruthy();
  });

  test('that does not come is asked for once, and then said to be missing', () => {
    const { asked, happen } = open(JourneyScreen, [], { journey: train });
    expect(screen.queryByText('No available information')).toBeNull();
    happen(trips.fetchJourneyDetailsPending({ id }), trips.fetchJourneyDetailsFailure({ id }));
    expect(screen.getByText('No available information')).toBeTruthy();
    expect(asked).toEqual([{ id, byItself: true }]);
  });
});
