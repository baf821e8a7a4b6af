import { getSalesClient } from '@/services/graphql';
import { setSessionHeader, type Traveller } from '@/services/headers';
import { readFields } from '@/utils/read';
import { getTicketingLocationsForRouteQuery, type RouteLocationsRequest } from './locationQueries';
import { readLocation } from './salesLocations';

function readEnds(answer: unknown) {
  const { departureLocation, destinationLocation } = readFields(answer);
  return {
    departure: readLocation(departureLocation) ?? null,
    destination: readLocation(destinationLocation) ?? null,
  };
}

/**
 * A station that the service does not know is null; an answer without any data is a failure. Once both are found,
 * they are not asked for again. With a traveller, signed in or not, the request belongs to their session.
 */
export async function getLocationsForRoute(ends: RouteLocationsRequest, traveller?: Traveller) {
  const client = getSalesClient();
  const known = readEnds(client.lastAnswer(getTicketingLocationsForRouteQuery, ends));
  if (known.departure && known.destination) return known;

  const { data, errors } = await client.query(getTicketingLocationsForRouteQuery, ends, {
    headers: traveller === undefined ? undefined : setSessionHeader(traveller),
    errorPolicy: 'all',
    keep: true,
  });
  if (!data) throw errors[0];
  return readEnds(data);
}
