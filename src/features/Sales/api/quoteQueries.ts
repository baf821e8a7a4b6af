import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument } from '@/services/graphql';

/** Days are "YYYY-MM-DD". */
export type QuotesRequest = {
  language: LanguageCode;
  departureId?: string;
  destinationId?: string;
  travelDate: string;
  returnDate?: string;
  birthDateUser?: string;
  /** The ids of the products that were bought last, newest first. */
  lastPurchasesUser?: readonly string[];
  /** The service's own choice of products instead of all. */
  selection?: boolean;
};

export type PassQuotesRequest = Required<
  Pick<QuotesRequest, 'language' | 'departureId' | 'destinationId' | 'travelDate'>
>;

export type StalloQuotesRequest = { language: LanguageCode; locationId: string; startDate: string };

const price = '{ amount currency }';
const labels = 'labels { type value backgroundColor { light dark } textColor { light dark } }';
const place = '(language: $language) { id zoneId extId name type }';

export const getQuotesForRouteQuery = graphqlDocument<{ quotes?: unknown }, QuotesRequest>(`
  query getQuotesForRoute(
    $language: Language!
    $departureId: String
    $destinationId: String
    $travelDate: Date!
    $returnDate: Date
    $birthDateUser: Date
    $lastPurchasesUser: [String]
    $selection: Boolean
  ) {
    quotes(
      language: $language
      departureStationId: $departureId
      destinationStationId: $destinationId
      travelDate: $travelDate
      returnDate: $returnDate
      birthDateUser: $birthDateUser
      lastPurchasesUser: $lastPurchasesUser
      productTypes: [PASS, STANDARD_TICKET]
      selection: $selection
    ) {
      product(language: $language) {
        id
        type
        name
        salesStartDate
        salesStopDate
        presalesMinDays
        presalesMaxDays
        validDurations { value unit }
        isPellarAllowance
        isWeekendProduct
        productValidityBehavior
        salesDate
        ageRange { min max }
        childProduct
        maxConsumptions
        hasUnlimitedConsumptions
        moreInfoURL
        group
        defaultPriority
        description
        longDescription
      }
      travelClass
      itineraryType
      travelDate
      returnDate
      beginValidityDateTime
      endValidityDateTime
      price ${price}
      minPrice ${price}
      maxPrice ${price}
      isPellarIncluded
      isPellarNeeded
      ${labels}
      priority
      departure${place}
      destination${place}
      displayDeparture${place}
      displayDestination${place}
    }
  }
`);

/** Which passes hold on a route. The service knows this document by the same name as the full one. */
export const getPassQuotesForRouteQuery = graphqlDocument<{ quotes?: unknown }, PassQuotesRequest>(`
  query getQuotesForRoute(
    $language: Language!
    $departureId: String!
    $destinationId: String!
    $travelDate: Date!
  ) {
    quotes(
      language: $language
      departureStationId: $departureId
      destinationStationId: $destinationId
      travelDate: $travelDate
      productTypes: [PASS]
    ) {
      product(language: $language) { id type name productValidityBehavior }
    }
  }
`);

export const getQuotesForOtherProductTypesQuery = graphqlDocument<
  { quotesForOtherProductTypes?: unknown },
  { language: LanguageCode }
>(`
  query getQuotesForOtherProductTypes($language: Language!) {
    quotesForOtherProductTypes(language: $language) {
      product(language: $language) { id name description longDescription type }
      travelClass
      minPrice ${price}
      maxPrice ${price}
      ${labels}
    }
  }
`);

export const stalloQuoteQuery = graphqlDocument<{ stalloQuote?: unknown }, StalloQuotesRequest>(`
  query stalloQuote($language: Language!, $locationId: String!, $startDate: String!) {
    stalloQuote(language: $language, locationId: $locationId, startDate: $startDate) {
      product(language: $language) { id name type }
      travelClass
      itineraryType
      price ${price}
      isPellarIncluded
      isPellarNeeded
      travelDate
      returnDate
      beginValidityDateTime
      endValidityDateTime
      labels { value }
      priority
      stalloAvailableSpots
      stalloType
    }
  }
`);
