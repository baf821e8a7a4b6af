import { createSelector } from '@reduxjs/toolkit';
import type { Trip } from '@/features/RoutePlanner/records';
import { getTrip as getOpenTrip } from '@/features/RoutePlanner/state/trips/selectors';
import { TravelAlertsRoutes } from '@/navigation/routeNames';
import type { RootState } from '@/store/state';
import { isTripDisrupted } from '../rules/disruption';
import { findSubscriptionForTrip } from '../rules/matching';

export const getSubscriptionsById = (state: RootState) => state.travelAlerts.subscriptions;
export const getTripsBySubscriptionId = (state: RootState) => state.travelAlerts.trips;
export const getRealtimeSubscriptions = (state: RootState) => state.travelAlerts.realtimeSubscriptions;

/** The saved trip on screen. It lies among the journey planner's open trips, and is forgotten as they are. */
export const getTrip = (state: RootState) => getOpenTrip(state, TravelAlertsRoutes.TravelAlertTrip);

export const getSubscriptions = createSelector(getSubscriptionsById, (byId) => Object.values(byId));

/** Remembered for each trip, so that a row looks again only when the subscriptions have changed. */
export const getSubscriptionIdForTrip = createSelector(
  [getSubscriptions, (_: RootState, trip: Trip) => trip],
  (subscriptions, trip) => findSubscriptionForTrip(subscriptions, trip)?.id,
);

/** How many followed trips that are under way have something to tell. */
export const getNumberOfDisruptedTrips = createSelector(
  [getRealtimeSubscriptions, getSubscriptionsById, getTripsBySubscriptionId],
  (underWay, subscriptions, trips) =>
    underWay.filter((id) => subscriptions[id]?.isEnabled && isTripDisrupted(trips[id], true)).length,
);
