import type { LanguageCode } from '@/i18n/languages';
import { type GraphQLDocument, getSalesClient } from '@/services/graphql';
import { setSessionHeader, type Traveller } from '@/services/headers';
import { readRecords } from '@/utils/read';
import {
  getAllLocationsQuery,
  getStalloLocationsQuery,
  getTECStopsQuery,
  type StalloLocationsRequest,
} from './locationQueries';
import {
  getPassQuotesForRouteQuery,
  getQuotesForOtherProductTypesQuery,
  getQuotesForRouteQuery,
  type PassQuotesRequest,
  type QuotesRequest,
  type StalloQuotesRequest,
  stalloQuoteQuery,
} from './quoteQueries';
import { readLocations, readTecStops } from './salesLocations';
import { readOtherProductQuotes, readProduct, readQuotes } from './salesQuotes';

/** Fails when the service names an error, even beside data. */
async function askInPublic<Data, Variables extends object>(
  document: GraphQLDocument<Data, Variables>,
  variables: NoInfer<Variables>,
  user: Traveller,
) {
  const { data, errors } = await getSalesClient().query(document, variables, {
    headers: setSessionHeader(user),
    errorPolicy: 'all',
  });
  if (errors.length > 0) throw new Error('SALES_CHECKOUT_ERROR');
  return data;
}

/** Half a route is no route, and an empty text no day. */
const quoteVariables = ({
  departureId,
  destinationId,
  returnDate,
  birthDateUser,
  ...others
}: QuotesRequest): QuotesRequest => ({
  ...others,
  ...(departureId && destinationId && { departureId, destinationId }),
  ...(returnDate && { returnDate }),
  ...(birthDateUser && { birthDateUser }),
});

/** What the sales service tells anybody, signed in or not. */
export const ticketingApi = {
  getQuotes: async (request: QuotesRequest, user?: Traveller) =>
    readQuotes((await askInPublic(getQuotesForRouteQuery, quoteVariables(request), user))?.quotes),

  /** The passes that hold on a route. No list, unlike an empty one, rules out none. */
  getPassQuotes: async (request: PassQuotesRequest, user?: Traveller) => {
    const quotes = (await askInPublic(getPassQuotesForRouteQuery, request, user))?.quotes;
    if (!Array.isArray(quotes)) return undefined;
    return readRecords(quotes, (quote) => readProduct(quote.product)).map((product) => ({ product }));
  },

  getQuotesForOtherProducts: async ({ language }: { language: LanguageCode }, user?: Traveller) => {
    const data = await askInPublic(getQuotesForOtherProductTypesQuery, { language }, user);
    return readOtherProductQuotes(data?.quotesForOtherProductTypes);
  },

  getStalloLocations: async (request: StalloLocationsRequest, user?: Traveller) =>
    readLocations((await askInPublic(getStalloLocationsQuery, request, user))?.stalloLocations),

  getStalloQuotes: async (request: StalloQuotesRequest, user?: Traveller) =>
    readQuotes((await askInPublic(stalloQuoteQuery, request, user))?.stalloQuote),

  getStations: async ({ language }: { language: LanguageCode }, user?: Traveller) =>
    readLocations((await askInPublic(getAllLocationsQuery, { language }, user))?.locations),

  /** All of the partner's stops, or those within reach of a departure. */
  getTECStops: async (language: LanguageCode, departure?: number | null, user?: Traveller) =>
    readTecStops(
      (await askInPublic(getTECStopsQuery, { language, departure: departure ?? 0 }, user))?.tecStops,
    ),
};
