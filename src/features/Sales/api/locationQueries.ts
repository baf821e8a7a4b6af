import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument } from '@/services/graphql';

export type StalloLocationsRequest = { language: LanguageCode; startDate: string };

export type RouteLocationsRequest = {
  language: LanguageCode;
  departureExtId: string;
  destinationExtId: string;
};

export const getAllLocationsQuery = graphqlDocument<{ locations?: unknown }, { language: LanguageCode }>(`
  query getAllLocations($language: Language!) {
    locations(language: $language) {
      id
      zoneId
      extId
      name
      synonyms
      type
      isChoosable
      coordinates { lat lon }
    }
  }
`);

/** Finds the two ends of a trip by the journey planner's ids. */
export const getTicketingLocationsForRouteQuery = graphqlDocument<
  { departureLocation?: unknown; destinationLocation?: unknown },
  RouteLocationsRequest
>(`
  query getTicketingLocationsForRoute(
    $language: Language!
    $departureExtId: String!
    $destinationExtId: String!
  ) {
    departureLocation: locationByExtId(language: $language, extId: $departureExtId) {
      id zoneId extId name type isChoosable
    }
    destinationLocation: locationByExtId(language: $language, extId: $destinationExtId) {
      id zoneId extId name type isChoosable
    }
  }
`);

export const getStalloLocationsQuery = graphqlDocument<
  { stalloLocations?: unknown },
  StalloLocationsRequest
>(`
  query getStalloLocations($language: Language!, $startDate: String!) {
    stalloLocations(language: $language, startDate: $startDate) {
      id
      zoneId
      extId
      name
      synonyms
      type
      isChoosable
      availableParkingSpots
    }
  }
`);

export const getTECStopsQuery = graphqlDocument<
  { tecStops?: unknown },
  { language: LanguageCode; departure: number }
>(`
  query getTECStops($language: Language!, $departure: Int) {
    tecStops(language: $language, departure: $departure) { id name zone }
  }
`);
