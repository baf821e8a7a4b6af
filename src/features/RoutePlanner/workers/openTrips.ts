import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { TravelAlertsRoutes } from '@/navigation/routeNames';
import { isRouteOpen } from '@/navigation/selectors';
import { isSameTrip, replaceTrip } from '../rules/sameTrip';
import {
  fetchTripFailure,
  type fetchTripSuccess,
  setRoutplannerTrip,
  setTrips,
} from '../state/trips/actions';
import { tripRoutes } from '../state/trips/constants';
import { getOpenTrips, getTrip, getTripData } from '../state/trips/selectors';

/** The saved trip is kept fresh by the favourites' workers. */
const ownRoutes = tripRoutes.filter((route) => route !== TravelAlertsRoutes.TravelAlertTrip);

/** A freshly fetched trip takes the place of its older self, wherever that is shown. */
export function* syncTripStateSaga({ payload: { trip } }: ReturnType<typeof fetchTripSuccess>) {
  try {
    for (const route of ownRoutes) {
      if (isSameTrip(trip, yield* select(getTrip, route))) yield* put(setRoutplannerTrip({ trip, route }));
    }
    const list = yield* select(getTripData);
    const trips = list && replaceTrip(list.trips, trip);
    if (list && trips) yield* put(setTrips({ ...list, trips }));
  } catch (failure) {
    yield* put(fetchTripFailure({ error: toOrvelError(failure, ErrorTypes.RP_SYNC_TRIP_STATE) }));
  }
}

/** Follows the routes and not the screens, which know nothing of a swipe back or a press on the tab. */
export function* forgetClosedTripsSaga() {
  const openTrips = yield* select(getOpenTrips);
  for (const route of tripRoutes) {
    if (openTrips[route] && !(yield* select(isRouteOpen, route)))
      yield* put(setRoutplannerTrip({ trip: null, route }));
  }
}
