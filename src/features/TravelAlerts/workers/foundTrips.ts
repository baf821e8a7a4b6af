import type { PayloadAction } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import type { Trip, TripListData } from '@/features/RoutePlanner/records';
import { isSameTrip } from '@/features/RoutePlanner/rules/sameTrip';
import { isNewsFor } from '../rules/freshness';
import { followsTrip } from '../rules/matching';
import { renderListDataFailure, setTravelAlertTrip } from '../state/actions';
import { getSubscriptions, getTrip, getTripsBySubscriptionId } from '../state/selectors';
import { storeTrips } from './storeTrips';

/* What the traveller's own questions bring in need not be fetched again. */

function* updateSavedTrips(found: readonly Trip[]) {
  const held = yield* select(getTripsBySubscriptionId);
  const news = (yield* select(getSubscriptions)).flatMap((subscription) => {
    const { id } = subscription;
    const favourite = { subscription, trip: held[id], heardAt: held[id]?.heardAt };
    const trip = found.findLast(
      (one) => followsTrip(subscription, held[id], one) && isNewsFor(favourite, one, Date.now()),
    );
    return trip ? [[id, trip] as const] : [];
  });
  if (news.length > 0) yield* storeTrips(Object.fromEntries(news));
}

export function* checkSavedTripsToUpdate({ payload: { trips } }: PayloadAction<TripListData>) {
  try {
    yield* updateSavedTrips(trips);
    const open = yield* select(getTrip);
    const trip = trips.find((found) => isSameTrip(found, open));
    if (trip) yield* put(setTravelAlertTrip({ trip }));
  } catch (failure) {
    const error = toOrvelError(failure, ErrorTypes.TRAVEL_ALERTS_SYNC_TRIPS_ERROR, ErrorCategories.UNKNOWN);
    yield* put(renderListDataFailure(error));
  }
}

export function* checkSavedTripToUpdate({ payload: { trip } }: PayloadAction<{ trip: Trip }>) {
  yield* updateSavedTrips([trip]);
  const open = yield* select(getTrip);
  if (isSameTrip(trip, open)) yield* put(setTravelAlertTrip({ trip }));
}
