/*
 * Asks the sales service for its stations in one language and turns the answer into location
 * records. The request carries the session header of the given traveller, and `readLocations` gets
 * to see only an answer that names no error.
 */
import type { LanguageCode } from '@/i18n/languages';
import { type GraphQLDocument, getSalesClient, graphqlDocument } from '@/services/graphql';
import { setSessionHeader, type Traveller } from '@/services/headers';
import { readLocations } from './salesLocations';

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
      coordinates {
        lat
        lon
      }
    }
  }
`);

/** Fails when the service names an error, even beside data. */
async function askInPublic<Data, Variables extends object>(
  document: GraphQLDocument<Data, Variables>,
  variables: NoInfer<Variables>,
  user: Traveller,
) {
  // With this policy the errors come back beside the data, so that the check below decides what
  // fails.
  const { data, errors } = await getSalesClient().query(document, variables, {
    headers: setSessionHeader(user),
    errorPolicy: 'all',
  });
  if (errors.length > 0) throw new Error('SALES_CHECKOUT_ERROR');
  // May lack the list: `getStations` then ends in an empty one.
  return data;
}

/** What the sales service tells anybody, signed in or not. */
export const ticketingApi = {
  getStations: async ({ language }: { language: LanguageCode }, user?: Traveller) =>
    readLocations((await askInPublic(getAllLocationsQuery, { language }, user))?.locations),
};
