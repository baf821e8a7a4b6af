import { RoutePlannerRoutes, StationsRoutes, TravelAlertsRoutes } from '@/navigation/routeNames';

/** The trips of a search that the bars of all rows are measured against. */
export const VISIBLE_TRIPS_BATCH_NUMBER = 4;

/** The trips of a search whose first and last are remembered as its limits. */
export const MAX_TRIP_ITEMS = 4;

/** The routes that show a trip in detail. They may be open at the same time, each with its own. */
export const tripRoutes = [
  RoutePlannerRoutes.Trip,
  StationsRoutes.StationJourneyScreen,
  TravelAlertsRoutes.TravelAlertTrip,
] as const;
export type TripRoute = (typeof tripRoutes)[number];
