import { getSalesClient } from '@/services/graphql';
import { getTicketingLocationsForRouteQuery, type RouteLocationsRequest } from './locationQueries';
import { readLocation } from './salesLocations';

/** A station that the service does not know is null; an answer without any data is a failure. */
export async function getLocationsForRoute(ends: RouteLocationsRequest) {
  const { data, errors } = await getSalesClient().query(getTicketingLocationsForRouteQuery, ends, {
    errorPolicy: 'all',
  });
  if (!data) throw errors[0];
  return {
    departure: readLocation(data.departureLocation) ?? null,
    destination: readLocation(data.destinationLocation) ?? null,
  };
}
