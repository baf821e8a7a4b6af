import { createAction } from '@reduxjs/toolkit';

/** The journey search forgets both of its ends. */
export const resetRoutePlannerLocations = createAction('ORVEL/RESET_ROUTE_PLANNER_LOCATIONS');

/** A journey search as a link writes it. A place is given by its name or, with "Coordinate", by its position. */
type LinkedSearch = Partial<
  Record<
    | `${'departure' | 'destination'}${'' | 'Coordinate' | 'Latitude' | 'Longitude' | 'Name'}`
    /** 31-12-2024 and 9:05 */
    | 'date'
    | 'time',
    string
  >
>;

export const setRoutePlannerOptionsFromDeeplink = createAction<LinkedSearch>(
  'ORVEL/SET_ROUTE_PLANNER_OPTIONS_FROM_DEEPLINK',
);
