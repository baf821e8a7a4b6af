import { put } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import type { Trip } from '@/features/RoutePlanner/records';
import {
  processTravelAlertPollingFailure,
  setLastFetchedTimestampsForTravelAlerts,
  setTripsForTravelAlerts,
} from '../state/actions';

/** Notes that the trips of these subscriptions are fresh. */
export function* processPollingTimestampsSaga(ids: readonly string[]) {
  try {
    const timestamps = Object.fromEntries(ids.map((id) => [id, Date.now()]));
    yield* put(setLastFetchedTimestampsForTravelAlerts({ timestamps }));
  } catch (failure) {
    const error = toOrvelError(failure, ErrorTypes.TRAVEL_ALERTS_POLLING_ERROR, ErrorCategories.UNKNOWN);
    yield* put(processTravelAlertPollingFailure(error));
  }
}

/** Gives favourites the trips that the planner has just answered with. */
export function* storeTrips(tripsBySubscriptionId: Record<string, Trip>) {
  yield* put(setTripsForTravelAlerts({ tripsBySubscriptionId }));
  yield* processPollingTimestampsSaga(Object.keys(tripsBySubscriptionId));
}
