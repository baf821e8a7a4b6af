import { createAction, isAnyOf } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { Instant } from '@/utils/dates/date';
import type { LinkedSearch, Location, RoutePlannerParams, RouteTripOptions } from '../../records';

export const setRoutePlannerLocations = createAction(
  'ORVEL/SET_ROUTE_PLANNER_LOCATIONS',
  (departure: Location | null, destination: Location | null) => ({ payload: { departure, destination } }),
);

const withPlace = (location: Location | null) => ({ payload: { location } });
export const setRoutePlannerDeparture = createAction('ORVEL/SET_ROUTE_PLANNER_DEPARTURE', withPlace);
export const setRoutePlannerDestination = createAction('ORVEL/SET_ROUTE_PLANNER_DESTINATION', withPlace);
export const swithRoutePlannerLocations = createAction('ORVEL/SWITCH_ROUTE_PLANNER_LOCATIONS');

export const setRoutePlannerDate = createAction(
  'ORVEL/SET_ROUTE_PLANNER_DATE',
  (date: Instant, searchForArrival: boolean, adjustedTime: boolean) => ({
    payload: { date, searchForArrival, adjustedTime },
  }),
);

export const setRoutePlannerLocationsAndDate = createAction<RoutePlannerParams & { adjustedTime: boolean }>(
  'ORVEL/SET_ROUTE_PLANNER_LOCATIONS_AND_DATE',
);

/** A fresh search at the given time; the travel options stay. */
export const resetRoutePlannerConfig = createAction<{ now: Instant }>('ORVEL/RESET_ROUTE_PLANNER_CONFIG');

/** The journey search forgets both of its ends, and its time. */
export const resetRoutePlannerLocations = createAction('ORVEL/RESET_ROUTE_PLANNER_LOCATIONS');

export const setRoutePlannerLimit = createAction(
  'ORVEL/SET_ROUTE_PLANNER_LIMIT',
  (departure: string | null, destination: string | null) => ({ payload: { departure, destination } }),
);
export const resetRoutePlannerLimit = createAction('ORVEL/RESET_ROUTE_PLANNER_LIMIT');

export const setRoutePlannerOptions = createAction(
  'ORVEL/SET_ROUTE_PLANNER_OPTIONS',
  (options: RouteTripOptions) => ({ payload: { options } }),
);
export const setRoutePlannerOptionsSuccess = createAction<RouteTripOptions>(
  'ORVEL/SET_ROUTE_PLANNER_OPTIONS_SUCCESS',
);
export const toggleAutoSetOptions = createAction<boolean>('ORVEL/TOGGLE_AUTO_SET_OPTIONS');

export const setRoutePlannerOptionsFromDeeplink = createAction<LinkedSearch>(
  'ORVEL/SET_ROUTE_PLANNER_OPTIONS_FROM_DEEPLINK',
);
export const setRoutePlannerOptionsFromDeeplinkFailure = createFailureAction(
  'ORVEL/SET_ROUTE_PLANNER_OPTIONS_FROM_DEEPLINK_FAILURE',
);

/** Not `setRoutePlannerLocations`: with that a running search also fills in the traveller's position. */
export const changesEnds = isAnyOf(
  setRoutePlannerDeparture,
  setRoutePlannerDestination,
  swithRoutePlannerLocations,
  setRoutePlannerLocationsAndDate,
  resetRoutePlannerConfig,
  resetRoutePlannerLocations,
);
