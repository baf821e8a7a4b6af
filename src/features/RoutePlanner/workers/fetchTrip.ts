import { put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { showToast } from '@/store/app/actions';
import { routePlannerApi } from '../api/routePlannerApi';
import {
  type fetchTrip,
  fetchTripFailure,
  fetchTripPending,
  fetchTripSuccess,
  setRoutplannerTrip,
  type TripRequest,
} from '../state/trips/actions';
import { isTripAskedFor } from '../state/trips/selectors';
import { askPlanner } from './askPlanner';

const type = ErrorTypes.RP_FETCH_TRIP_ERROR;

/** A known trip as it runs now. A failure is said in a toast and thrown: the caller puts `fetchTripFailure`. */
export function* fetchTripSaga({ payload: { ctxRecon, date } }: { payload: TripRequest }) {
  yield* put(fetchTripPending());
  try {
    const trip = yield* askPlanner(type, (language, user) =>
      routePlannerApi.trips.recon({ ctxRecon, date, language }, user),
    );
    yield* put(fetchTripSuccess({ trip }));
    return { trip };
  } catch (failure) {
    const error = toOrvelError(failure, type);
    const reason = error.category === ErrorCategories.TIME_OUT ? 'timeout' : 'undefined';
    yield* put(showToast({ text: translate(`routeplanner.errors.${reason}`) }));
    throw error;
  }
}

export function* fetchOpenTripSaga(action: ReturnType<typeof fetchTrip>) {
  const { route, ctxRecon } = action.payload;
  try {
    const { trip } = yield* fetchTripSaga(action);
    if (yield* select(isTripAskedFor, route, ctxRecon)) yield* put(setRoutplannerTrip({ trip, route }));
  } catch (failure) {
    yield* put(fetchTripFailure({ error: toOrvelError(failure, type), route }));
  }
}
