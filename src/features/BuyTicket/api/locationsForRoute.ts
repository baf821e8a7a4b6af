import type { LanguageCode } from '@/i18n/languages';
import { getSalesClient, graphqlDocument } from '@/services/graphql';
import type { TicketingLocation } from '../records';

type Ends = { departureLocation: TicketingLocation | null; destinationLocation: TicketingLocation | null };
type Variables = { language: LanguageCode; departureExtId: string; destinationExtId: string };

/** Finds the two ends of a trip by the journey planner's ids. */
export const getTicketingLocationsForRouteQuery = graphqlDocument<Ends, Variables>(`
  query getTicketingLocationsForRoute(
    $language: Language!
    $departureExtId: String!
    $destinationExtId: String!
  ) {
    departureLocation: locationByExtId(language: $language, extId: $departureExtId) {
      id
      zoneId
      extId
      name
      type
      isChoosable
    }
    destinationLocation: locationByExtId(language: $language, extId: $destinationExtId) {
      id
      zoneId
      extId
      name
      type
      isChoosable
    }
  }
`);

/** A station that the service does not know is null; an answer without any data is a failure. */
export async function getLocationsForRoute(ends: Variables) {
  const { data, errors } = await getSalesClient().query(getTicketingLocationsForRouteQuery, ends, {
    errorPolicy: 'all',
  });
  if (!data) throw errors[0];
  return { departure: data.departureLocation ?? null, destination: data.destinationLocation ?? null };
}
