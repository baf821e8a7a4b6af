import type { TravelerCard } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { type GraphQLDocument, getSalesClient, graphqlDocument } from '@/services/graphql';
import { type RequestHeaders, setSessionHeader } from '@/services/headers';
import { readRecords, readText } from '@/utils/read';

export const getTravelerCardsQuery = graphqlDocument<{ travelerCards?: unknown }, { customerId: string }>(`
  query getTravelerCards($customerId: String!) {
    travelerCards(customerId: $customerId) {
      cardType
      cardNumber
      expireDate
      issueDate
      status
    }
  }
`);

/** The session is that of whoever the token names. The client adds the key and the correlation id. */
export const customerHeaders = (jwt: string): RequestHeaders => ({
  jwt,
  ...setSessionHeader(formatUserFromJWT(jwt).user),
});

/** The service's errors come beside its data: each call decides what it can do without. */
const sendAsCustomer = <Data, Variables extends object>(
  document: GraphQLDocument<Data, Variables>,
  variables: NoInfer<Variables>,
  jwt: string,
) => getSalesClient().query(document, variables, { headers: customerHeaders(jwt), errorPolicy: 'all' });

/** A card without a number is left out. */
const readTravelerCards = (cards: unknown) =>
  readRecords(cards, (card): TravelerCard | undefined => {
    const cardNumber = readText(card.cardNumber);
    if (!cardNumber) return undefined;
    return {
      cardType: readText(card.cardType),
      cardNumber,
      expireDate: readText(card.expireDate),
      issueDate: readText(card.issueDate),
      status: readText(card.status),
    };
  });

/** What the sales service tells and does for a customer. No call fails: its result says whether it succeeded. */
export const salesCustomerApi = {
  getTravelerCards: async (customerId: string, jwt: string) => {
    const answer = await sendAsCustomer(getTravelerCardsQuery, { customerId }, jwt).catch(() => undefined);
    const cards = answer?.data?.travelerCards;
    return { success: Array.isArray(cards), data: { travelerCards: readTravelerCards(cards) } };
  },
};
