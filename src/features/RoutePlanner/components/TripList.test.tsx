import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store/root/store';
import type { Trip } from '../records';
import * as spoken from '../rules/spoken/trip';
import { fetchNextTripsPending, fetchTripSuccess, fetchTripsSuccess } from '../state/trips/actions';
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
