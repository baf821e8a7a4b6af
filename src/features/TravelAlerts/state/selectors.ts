import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/rootReducer';
import { isTripDisrupted } from '../rules/disruption';

export const getSubscriptionsById = (state: RootState) => state.travelAlerts.subscriptions;
export const getTripsBySubscriptionId = (state: RootState) => state.travelAlerts.trips;
export const getRealtimeSubscriptions = (state: RootState) => state.travelAlerts.realtimeSubscriptions;

/** How many followed trips that are under way have something to tell. */
export const getNumberOfDisruptedTrips = createSelector(
  [getRealtimeSubscriptions, getSubscriptionsById, getTripsBySubscriptionId],
  (underWay, subscriptions, trips) =>
    underWay.filter((id) => subscriptions[id]?.isEnabled && isTripDisrupted(trips[id], true)).length,
);
