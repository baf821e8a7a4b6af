import { createAction, isAnyOf } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import { RoutePlannerRoutes } from '@/navigation/routeNames';
import type { JourneyDetails, RoutePlannerParams, Trip, TripListData } from '../../records';
import { changesEnds } from '../routeplanner/actions';
import type { TripRoute } from './constants';

/** A retry comes by itself, once the connection is back. Only a press of the traveller's may bring up a question. */
export const fetchTrips = createAction('ORVEL/FETCH_TRIPS', (search?: { isRetry: true }) => ({
  payload: search,
  meta: { now: Date.now() },
}));
export const fetchTripsPending = createAction('ORVEL/FETCH_TRIPS_PENDING');
export const fetchTripsSuccess = createAction(
  'ORVEL/FETCH_TRIPS_SUCCESS',
  (list: TripListData, searched: RoutePlannerParams | null = null) => ({
    payload: list,
    meta: { searched, now: Date.now() },
  }),
);
export const fetchTripsFailure = createAction<OrvelError>('ORVEL/FETCH_TRIPS_FAILURE');

/** The app asks for the listed trips as they run now. Nobody hears of it before the answer is there. */
export const renewTrips = createAction('ORVEL/RENEW_TRIPS', () => ({
  payload: undefined,
  meta: { now: Date.now() },
}));
export const renewTripsSuccess = createAction('ORVEL/RENEW_TRIPS_SUCCESS', (list: TripListData) => ({
  payload: list,
  meta: { now: Date.now() },
}));
export const renewTripsFailure = createAction<OrvelError>('ORVEL/RENEW_TRIPS_FAILURE');

export const resetTripsData = createAction('ORVEL/RESET_TRIPS_DATA');
export const setTrips = createAction<TripListData>('ORVEL/ROUTEPLANNER/SET_TRIPS');

/** After these, what was found and what is still being asked for answer another question. */
export const dropsSearch = isAnyOf(resetTripsData, changesEnds);

export const fetchNextTrips = createAction('ORVEL/FETCH_NEXT_TRIPS');
export const fetchNextTripsPending = createAction('ORVEL/FETCH_NEXT_TRIPS_PENDING');
export const fetchNextTripsSuccess = createAction<TripListData>('ORVEL/FETCH_NEXT_TRIPS_SUCCESS');
export const fetchNextTripsFailure = createAction<OrvelError>('ORVEL/FETCH_NEXT_TRIPS_FAILURE');

export const fetchPrevTrips = createAction('ORVEL/FETCH_PREV_TRIPS');
export const fetchPrevTripsPending = createAction('ORVEL/FETCH_PREV_TRIPS_PENDING');
export const fetchPrevTripsSuccess = createAction<TripListData>('ORVEL/FETCH_PREV_TRIPS_SUCCESS');
export const fetchPrevTripsFailure = createAction<OrvelError>('ORVEL/FETCH_PREV_TRIPS_FAILURE');

/**
 * `date` is "YYYY-MM-DD"; without it the trip keeps the day that its context holds. A refresh leaves the trip in sight
 * until its answer is there, also that of another day. What the app asks `byItself` turns no wheel and brings no toast.
 */
export type TripRequest = { ctxRecon: string; date?: string; isRefresh?: boolean; byItself?: boolean };

/** Where no route is named, the journey planner's own is meant. */
const forRoute = <Payload>({
  route = RoutePlannerRoutes.Trip,
  ...others
}: Payload & { route?: TripRoute }) => ({
  payload: { ...(others as Payload), route },
  meta: { now: Date.now() },
});

export const fetchTrip = createAction('ORVEL/FETCH_TRIP', forRoute<TripRequest>);
export const fetchTripPending = createAction('ORVEL/FETCH_TRIP_PENDING');
export const fetchTripSuccess = createAction<{ trip: Trip }>('ORVEL/FETCH_TRIP_SUCCESS');
/** Names the route that has waited for the trip, if one has. */
export const fetchTripFailure = createAction<{ error: OrvelError; route?: TripRoute }>(
  'ORVEL/FETCH_TRIP_FAILURE',
);

/** Put before the route is opened; the trip is forgotten when the route has closed. */
export const setRoutplannerTrip = createAction(
  'ORVEL/ROUTEPLANNER/SET_TRIP',
  forRoute<{ trip: Trip | null; isFavourite?: boolean }>,
);
export const setSelectedTripIndex = createAction<number | null | undefined>(
  'ORVEL/ROUTEPLANNER/SET_SELECTED_TRIP_INDEX',
);

type LegId = { id: string | null };

export const fetchJourneyDetails = createAction<LegId & { byItself?: boolean }>(
  'ORVEL/FETCH_JOURNEY_DETAILS',
);
export const fetchJourneyDetailsPending = createAction(
  'ORVEL/FETCH_JOURNEY_DETAILS_PENDING',
  (payload: { id: string; byItself?: boolean }) => ({ payload, meta: { now: Date.now() } }),
);
export const fetchJourneyDetailsSuccess = createAction<{ id: string; details: JourneyDetails }>(
  'ORVEL/FETCH_JOURNEY_DETAILS_SUCCESS',
);
export const fetchJourneyDetailsFailure = createAction<LegId>('ORVEL/FETCH_JOURNEY_DETAILS_FAILURE');
