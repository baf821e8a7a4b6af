import { put, select } from 'typed-redux-saga';
import { setParams } from '@/navigation/actions';
import { RoutePlannerRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { fetchTrips, resetTripsData } from '../state/trips/actions';

/** The search that the list of trips is opened with. It has been sent before the screen is drawn. */
export function* searchOnArrivalSaga() {
  const { key, routeName, params } = yield* select(getActiveRoute);
  if (routeName !== RoutePlannerRoutes.RoutePlanner || !params?.loadData) return;
  yield* put(setParams(key, { loadData: false }));
  yield* put(resetTripsData());
  yield* put(fetchTrips());
}
