import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SectionList, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { lightTheme } from '@/designSystem';
import { screenReader } from '@/platform/screenReader';
import { createStore } from '@/store/root/store';
import type { Journey, Trip } from '../records';
import * as spoken from '../rules/spoken/trip';
import {
  fetchNextTripsPending,
  fetchTripSuccess,
  fetchTripsSuccess,
  renewTripsSuccess,
} from '../state/trips/actions';
import { tripsSaga } from '../workers';
import { TripList } from './TripList';
import { SwipeableRow } from './tripRow/SwipeableRow';

// A real list draws what its layout has room for, and here there is no layout.
jest.mock('../state/trips/constants', () => ({
  ...jest.requireActual('../state/trips/constants'),
  VISIBLE_TRIPS_BATCH_NUMBER: 62,
}));

const trip = (idx: number, rtTime?: number) =>
  tripOf(
    [leg(String(idx), station('A', { time: at('08:00'), rtTime }), station('B', { time: at('09:00') }))],
    { idx },
  );

const shown = (list: readonly Trip[]) => {
  const store = createStore();
  store.startLateWorkers(tripsSaga);
  store.dispatch(fetchTripsSuccess({ trips: list, scrB: '', scrF: '' }));
  render(
    <Provider store={store}>
      <TripList onOpen={jest.fn()} onRefresh={jest.fn()} />
    </Provider>,
  );
  return store;
};

test('at midnight the trips of one more day are on sale, with their notice as with their swipe', () => {
  jest.useFakeTimers({ now: at('23:59', '2031-03-09') });
  shown([trip(1)]);
  const isSold = () => screen.UNSAFE_getByType(SwipeableRow).props.actions.length > 0;
  const isNoticed = () => screen.queryByText(/30 days/) !== null;
  expect([isSold(), isNoticed()]).toEqual([false, true]);
  act(() => jest.advanceTimersByTime(60_000));
  expect([isSold(), isNoticed()]).toEqual([true, false]);
});

test.each([
  ['today', at('07:00')],
  ['too far ahead for tickets', at('07:00', '2031-01-01')],
])('of 60 trips %s, only the one that changes is drawn again', (_, now) => {
  jest.useFakeTimers({ now });
  const drawings = jest.spyOn(spoken, 'generateTripItemAccessibilityValues');
  const store = shown(Array.from({ length: 60 }, (_, idx) => trip(idx)));
  expect(screen.getAllByTestId('routeplanner.trips.list.item')).toHaveLength(60);

  drawings.mockClear();
  act(() => {
    store.dispatch(fetchNextTripsPending());
    store.dispatch(fetchTripSuccess({ trip: trip(41, at('08:07')) }));
  });
  expect(drawings.mock.calls).toMatchObject([[{ idx: 41 }]]);
  expect(screen.getByText('+7')).toBeTruthy();
});

const rows = () => screen.getAllByTestId('routeplanner.trips.list.item');

test('the times of a list for "now" are asked for anew long before its trips are over', async () => {
  jest.useFakeTimers({ now: at('07:00') });
  const store = shown([trip(0)]);
  await act(() => jest.advanceTimersByTimeAsync(6 * 60_000));
  expect(store.getState().trips.askedAt).toBeGreaterThan(0);
});

test('a train turns grey when it has left, be it late, and no other row is drawn again for that', () => {
  jest.useFakeTimers({ now: at('08:00') });
  const drawings = jest.spyOn(spoken, 'generateTripItemAccessibilityValues');
  shown([trip(0, at('08:05')), trip(1, at('08:20'))]);
  const grey = () =>
    screen
      .getAllByTestId('routeplanner.trips.item.departureTime')
      .map(({ props }) => StyleSheet.flatten(props.style).color === lightTheme.colors.past_stop_color_01);
  act(() => jest.advanceTimersByTime(4 * 60_000));
  expect(grey()).toEqual([false, false]);
  drawings.mockClear();
  act(() => jest.advanceTimersByTime(2 * 60_000));
  expect(grey()).toEqual([true, false]);
  expect(drawings.mock.calls).toMatchObject([[{ idx: 0 }]]);
});

test.each([
  ['is tight until it has left', undefined, [true, false, false]],
  ['was missed until it would have arrived', true, [true, true, false]],
])('a connection that %s is told in its row', (_, isMissed, isTold) => {
  jest.useFakeTimers({ now: at('08:04') });
  const ride = (num: string, from: string, to: string, news?: Partial<Journey>) =>
    leg(num, station('A', { time: at(from) }), station('B', { time: at(to) }), news);
  const next = ride('2', '08:05', '08:30', { reachable: false, isMissed });
  shown([tripOf([ride('1', '07:30', '08:02'), next])]);
  const tells = [1, 2, 26].map((minutes) => {
    act(() => jest.advanceTimersByTime(minutes * 60_000));
    return [
      screen.queryByText(/miss a connection/) !== null,
      /miss a/.test(rows()[0]?.props.accessibilityLabel),
    ];
  });
  expect(tells).toEqual(isTold.map((one) => [one, one]));
});

test('new times come into the rows that are there, and a screen reader hears nothing of them', async () => {
  jest.useFakeTimers({ now: at('07:00') });
  const announce = jest.spyOn(screenReader, 'announce');
  const store = shown([trip(0), trip(1), trip(2)]);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(announce).toHaveBeenCalledTimes(1);
  const [first] = rows();

  const renewed = [{ ...trip(0, at('08:07')), ctxRecon: 'written anew' }, trip(2)];
  act(() => store.dispatch(renewTripsSuccess({ trips: renewed, scrB: '', scrF: '' })));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('+7')).toBeTruthy();
  expect(rows()).toHaveLength(2);
  expect(rows()[0]).toBe(first);
  expect(announce).toHaveBeenCalledTimes(1);
});

test.each([
  ['with a slow train that leaves first and arrives last stays in its place', '08:10', 0],
  ['that has begun anew goes to its start', '12:00', 1],
])('a renewed list %s', (_, time, moves) => {
  jest.useFakeTimers({ now: at('07:00') });
  const scrollTo = jest.fn();
  jest.spyOn(SectionList.prototype, 'getScrollResponder').mockReturnValue({ scrollTo } as never);
  const listOf = (...times: string[]) =>
    times.map((startTime, idx) => ({ ...trip(idx), startTime: at(startTime) }));
  const store = shown(listOf('08:10', '08:40', '07:50'));
  const size = { width: 400, height: 800 };
  const nativeEvent = { contentOffset: { x: 0, y: 400 }, contentSize: size, layoutMeasurement: size };
  fireEvent.scroll(screen.getByTestId('routeplanner.trips.list'), { nativeEvent });
  scrollTo.mockClear();
  act(() => store.dispatch(renewTripsSuccess({ trips: listOf(time, '12:40'), scrB: '', scrF: '' })));
  expect(scrollTo).toHaveBeenCalledTimes(moves);
});
