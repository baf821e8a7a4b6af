import { createAction } from '@reduxjs/toolkit';
import type { Trip } from '@/features/RoutePlanner/records';
import type { TravelAlertSubscription } from '../records';

export const createFavoriteTrip = createAction<{
  trip: Trip;
  params: Pick<TravelAlertSubscription, 'weekPlanning' | 'isRecurrent' | 'isEnabled'>;
}>('ORVEL/TRAVEL_ALERTS/CREATE');

/** Takes the subscription's id. */
export const deleteTripAlert = createAction<string>('ORVEL/TRAVEL_ALERTS/DELETE');
