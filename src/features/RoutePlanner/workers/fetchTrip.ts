import type { Action } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { showToast } from '@/store/app/actions';
import { routePlannerApi } from '../api/routePlannerApi';
import type { Trip } from '../records';
import {
  type fetchTrip,
  fetchTripFailure,
  fetchTripPending,
  fetchTripSuccess,
  setRoutplannerTrip,
  type TripRequest,
} from '../state/trips/actions';
import type { TripRoute } from '../state/trips/constants';
import { isTripAskedFor } from '../state/trips/selectors';
import { askPlanner } from './askPlanner';

const type = ErrorTypes.RP_FETCH_TRIP_ERROR;

/** A known trip as it runs now. A failure is said in a toast and thrown: the caller puts `fetchTripFailure`. */
export function* fetchTripSaga({ payload: { ctxRecon, date, byItself } }: { payload: TripRequest }) {
  if (!byItself) yield* put(fetchTripPending());
  try {
    const trip = yield* askPlanner(type, (language, user) =>
      routePlannerApi.trips.recon({ ctxRecon, date, language }, user),
    );
    yield* put(fetchTripSuccess({ trip }));
    return { trip };
  } catch (failure) {
    const error = toOrvelError(failure, type);
    const reason = error.category === ErrorCategories.TIME_OUT ? 'timeout' : 'undefined';
    if (!byItself) yield* put(showToast({ text: translate(`routeplanner.errors.${reason}`) }));
    throw error;
  }
}

/** Brings a route the trip that it asks for, unless that has turned to another one meanwhile. */
export function* renewTrip(
  { payload }: { payload: TripRequest },
  route: TripRoute,
  show: (fetched: { trip: Trip }) => Action,
) {
  try {
    const fetched = yield* fetchTripSaga({ payload });
    if (yield* select(isTripAskedFor, route, payload.ctxRecon)) yield* put(show(fetched));
  } catch (failure) {
    const isAskedFor = yield* select(isTripAskedFor, route, payload.ctxRecon);
    const error = toOrvelError(failure, type);
    yield* put(fetchTripFailure({ error, route: isAskedFor ? route : undefined }));
  }
}

export function* fetchOpenTripSaga(action: ReturnType<typeof fetchTrip>) {
  const { route } = action.payload;
  yield* renewTrip(action, route, ({ trip }) => setRoutplannerTrip({ trip, route }));
}
