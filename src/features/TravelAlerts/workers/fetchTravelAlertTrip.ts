import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { fetchTripFailure } from '@/features/RoutePlanner/state/trips/actions';
import { isTripAskedFor } from '@/features/RoutePlanner/state/trips/selectors';
import { fetchTripSaga } from '@/features/RoutePlanner/workers/fetchTrip';
import { TravelAlertsRoutes } from '@/navigation/routeNames';
import { type fetchTravelAlertTrip, setTravelAlertTrip } from '../state/actions';

const route = TravelAlertsRoutes.TravelAlertTrip;

export function* fetchTravelAlertTripSaga(action: ReturnType<typeof fetchTravelAlertTrip>) {
  try {
    const { trip } = yield* fetchTripSaga(action);
    if (yield* select(isTripAskedFor, route, action.payload.ctxRecon))
      yield* put(setTravelAlertTrip({ trip }));
  } catch (failure) {
    yield* put(fetchTripFailure({ error: toOrvelError(failure, ErrorTypes.RP_FETCH_TRIP_ERROR), route }));
  }
}
