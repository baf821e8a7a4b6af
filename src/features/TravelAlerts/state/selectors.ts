import { createSelector } from '@reduxjs/toolkit';
import type { Trip } from '@/features/RoutePlanner/records';
import { getTrip as getOpenTrip } from '@/features/RoutePlanner/state/trips/selectors';
import { TravelAlertsRoutes } from '@/navigation/routeNames';
import type { RootState } from '@/store/state';
import { isTripDisrupted } from '../rules/disruption';
import { findOwnSubscription, findSubscriptionForTrip } from '../rules/matching';

export const getTravelAlertReducer = (state: RootState) => state.travelAlerts;
export const getSubscriptionsById = (state: RootState) => state.travelAlerts.subscriptions;
export const getTripsBySubscriptionId = (state: RootState) => state.travelAlerts.trips;
export const getLastFetchedTimestampsForTravelAlerts = (state: RootState) =>
  state.travelAlerts.tripLastUpdatedAt;
export const lastFetchedTimestamp = (state: RootState) => state.travelAlerts.lastFetchedTimestamp;
export const getListData = (state: RootState) => state.travelAlerts.listData;
export const getNextSyncAt = (state: RootState) => state.travelAlerts.nextSyncAt;
export const getRealtimeSubscriptions = (state: RootState) => state.travelAlerts.realtimeSubscriptions;

export const isLoading = (state: RootState) => state.travelAlerts.isLoading;
/** Not for what the app asks by itself. */
export const isRefreshing = ({ travelAlerts: { awaitedNews } }: RootState) =>
  Boolean(awaitedNews.list || awaitedNews.trips);
export const isLoadingTripsList = (state: RootState) => state.travelAlerts.isLoadingTrips;
export const isLoadersVisible = (state: RootState) => state.travelAlerts.isLoadersVisible;
export const getLoadingTrip = (state: RootState) => state.travelAlerts.loadingTripId;
export const getTogglingTrips = (state: RootState) => state.travelAlerts.isTogglingTrips;
export const getError = (state: RootState) => (isLoading(state) ? null : state.travelAlerts.error);

/** The saved trip on screen. It lies among the journey planner's open trips, and is forgotten as they are. */
export const getTrip = (state: RootState) => getOpenTrip(state, TravelAlertsRoutes.TravelAlertTrip);

export const getSubscriptions = createSelector(getSubscriptionsById, (byId) => Object.values(byId));
export const getAlertIds = createSelector(getSubscriptionsById, (byId) => Object.keys(byId));
export const getTrips = createSelector(getTripsBySubscriptionId, (byId) => Object.values(byId));

const asTrip = (_: RootState, trip: Trip) => trip;

/* Remembered for each trip, so that a row looks again only when the favourites have changed. */

/** The favourite that lights the trip's star. It may be that of another trip by the same trains. */
export const getSubscriptionIdForTrip = createSelector(
  [getSubscriptions, getTripsBySubscriptionId, asTrip],
  (subscriptions, trips, trip) => findSubscriptionForTrip(subscriptions, trips, trip)?.id,
);

/** The favourite that is this very trip. */
export const getOwnSubscriptionId = createSelector(
  [getSubscriptions, getTripsBySubscriptionId, asTrip],
  (subscriptions, trips, trip) => findOwnSubscription(subscriptions, trips, trip)?.id,
);

/** How many followed trips that are under way have something to tell. Not remembered: legs arrive meanwhile. */
export function getNumberOfDisruptedTrips(state: RootState): number {
  const { realtimeSubscriptions, subscriptions, trips } = getTravelAlertReducer(state);
  return realtimeSubscriptions.filter(
    (id) => subscriptions[id]?.isEnabled && isTripDisrupted(trips[id], true),
  ).length;
}
