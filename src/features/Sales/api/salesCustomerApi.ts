import type { TravelerCard } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import type { LanguageCode } from '@/i18n/languages';
import { type GraphQLDocument, getSalesClient, graphqlDocument } from '@/services/graphql';
import { type RequestHeaders, setSessionHeader } from '@/services/headers';
import { readRecords, readText } from '@/utils/read';
import type { CreateOrderInput } from '../records/orders';
import {
  type CancelOrderInput,
  cancelOrderMutation,
  createOrderMutation,
  getOrderQuery,
  getOrdersByCustomerQuery,
  getReceivablesByCustomerQuery,
  getReceivablesByOrderQuery,
  getReceivablesWithCodesQuery,
} from './orderDocuments';
import { readOrderAndReceivables, readOrders, readReceivableList, readReceivables } from './salesOrders';
import { ifList, salesResult } from './salesResult';

const getTravelerCardsQuery = graphqlDocument<{ travelerCards?: unknown }, { customerId: string }>(`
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
const customerHeaders = (jwt: string): RequestHeaders => ({
  jwt,
  ...setSessionHeader(formatUserFromJWT(jwt).user),
});

/** The service's errors come beside its data: each call decides what it can do without. */
const optionsFor = (jwt: string, timeoutMs?: number) =>
  ({ headers: customerHeaders(jwt), errorPolicy: 'all', timeoutMs }) as const;

export const queryAsCustomer = async <Data, Variables extends object>(
  document: GraphQLDocument<Data, Variables>,
  variables: NoInfer<Variables>,
  jwt: string,
  timeoutMs?: number,
) => getSalesClient().query(document, variables, optionsFor(jwt, timeoutMs));

export const mutateAsCustomer = async <Data, Variables extends object>(
  document: GraphQLDocument<Data, Variables>,
  variables: NoInfer<Variables>,
  jwt: string,
  correlationId?: string,
) => getSalesClient().mutate(document, variables, { ...optionsFor(jwt), correlationId });

export type Asker = { language?: LanguageCode; jwt: string; timeoutMs?: number };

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

const listReceivables =
  (getQuery: typeof getReceivablesByCustomerQuery) =>
  (customerId: string, { language = 'en', jwt, timeoutMs }: Asker) =>
    salesResult(
      queryAsCustomer(getQuery(), { customerId, language }, jwt, timeoutMs),
      ({ receivables }, errors) => ifList(receivables, (list) => readReceivableList(list, errors)),
    );

/** What the sales service tells and does for a customer. No call fails: its result says whether it succeeded. */
export const salesCustomerApi = {
  createOrder: (
    input: CreateOrderInput,
    language: LanguageCode | undefined,
    jwt: string,
    correlationId?: string,
  ) =>
    salesResult(
      mutateAsCustomer(createOrderMutation, { input, language: language ?? 'en' }, jwt, correlationId),
      ({ result }) => readOrderAndReceivables(result),
    ),

  cancelOrder: (input: CancelOrderInput, language: LanguageCode | undefined, jwt: string) =>
    salesResult(
      mutateAsCustomer(cancelOrderMutation, { input, language: language ?? 'en' }, jwt),
      ({ result }) => readOrderAndReceivables(result),
    ),

  getOrdersByCustomer: (customerId: string, { language = 'en', jwt, timeoutMs }: Asker) =>
    salesResult(
      queryAsCustomer(getOrdersByCustomerQuery, { customerId, language }, jwt, timeoutMs),
      ({ orders }) => ifList(orders, readOrders),
    ),

  getOrderById: (customerId: string, orderId: string, { language = 'en', jwt, timeoutMs }: Asker) =>
    salesResult(
      queryAsCustomer(getOrderQuery, { orderId, customerId, language }, jwt, timeoutMs),
      ({ orders }) => readOrderAndReceivables(orders),
    ),

  getReceivablesByCustomer: listReceivables(getReceivablesByCustomerQuery),
  getReceivablesWithCodes: listReceivables(getReceivablesWithCodesQuery),

  getReceivablesByOrder: (orderId: string, customerId: string, { language = 'en', jwt, timeoutMs }: Asker) =>
    salesResult(
      queryAsCustomer(getReceivablesByOrderQuery(), { orderId, customerId, language }, jwt, timeoutMs),
      ({ receivables }) => ifList(receivables, (list) => readReceivables(list, orderId)),
    ),

  getTravelerCards: async (customerId: string, jwt: string) => {
    const answer = await queryAsCustomer(getTravelerCardsQuery, { customerId }, jwt).catch(() => undefined);
    const cards = answer?.data?.travelerCards;
    return { success: Array.isArray(cards), data: { travelerCards: readTravelerCards(cards) } };
  },
};
