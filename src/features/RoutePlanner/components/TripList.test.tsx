import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store/root/store';
import * as spoken from '../rules/spoken/trip';
import { fetchNextTripsPending, fetchTripSuccess, fetchTripsSuccess } from '../state/trips/actions';
import { tripsSaga } from '../workers';
import { TripList } from './TripList';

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

test.each([
  ['today', at('07:00')],
  ['too far ahead for tickets', at('07:00', '2031-01-01')],
])('of 60 trips %s, only the one that changes is drawn again', (_, now) => {
  jest.useFakeTimers({ now });
  const drawings = jest.spyOn(spoken, 'generateTripItemAccessibilityValues');
  const store = createStore();
  store.startLateWorkers(tripsSaga);
  store.dispatch(
    fetchTripsSuccess({ trips: Array.from({ length: 60 }, (_, idx) => trip(idx)), scrB: '', scrF: '' }),
  );
  render(
    <Provider store={store}>
      <TripList onOpen={jest.fn()} onRefresh={jest.fn()} />
    </Provider>,
  );
  expect(screen.getAllByTestId('routeplanner.trips.list.item')).toHaveLength(60);

  drawings.mockClear();
  act(() => {
    store.dispatch(fetchNextTripsPending());
    store.dispatch(fetchTripSuccess({ trip: trip(41, at('08:07')) }));
  });
  expect(drawings.mock.calls).toMatchObject([[{ idx: 41 }]]);
  expect(screen.getByText('+7')).toBeTruthy();
});
