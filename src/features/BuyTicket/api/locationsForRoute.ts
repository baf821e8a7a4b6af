import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument } from '@/services/graphql';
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
