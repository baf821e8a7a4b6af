import type { TravelerCard } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import type { LanguageCode } from '@/i18n/languages';
import { type Answer, type GraphQLDocument, getSalesClient, graphqlDocument } from '@/services/graphql';
import { type RequestHeaders, setSessionHeader } from '@/services/headers';
import { readRecords, readText } from '@/utils/read';
import type { CreateOrderInput } from '../rules/order';
import {
  type CancelOrderInput,
  cancelOrderMutation,
  createOrderMutation,
  getOrderQuery,
  getOrdersByCustomerQuery,
  getReceivablesByCustomerQuery,
  getReceivablesByOrderQuery,
} from './orderDocuments';
import { readOrderAndReceivables, readOrders, readReceivables } from './salesOrders';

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
export const sendAsCustomer = async <Data, Variables extends object>(
  document: GraphQLDocument<Data, Variables>,
  variables: NoInfer<Variables>,
  jwt: string,
) => getSalesClient().query(document, variables, { headers: customerHeaders(jwt), errorPolicy: 'all' });

type Asker = { language?: LanguageCode; jwt: string };

/** A change that fails ends in its error, which has no `success`. */
export type SalesResult<Data> =
  { success: true; data: Data } | { success?: false; data?: undefined; message?: string };

/** Succeeds with what `read` makes of the answer's data, whatever errors came beside it. */
export async function changeResult<Data, Read>(
  asked: Promise<Answer<Data>>,
  read: (data: Data, errors: Answer<Data>['errors']) => Read | undefined,
): Promise<SalesResult<Read>> {
  try {
    const answer = await asked;
    const data = answer.data && read(answer.data, answer.errors);
    if (!data) throw new Error(answer.errors[0]?.message ?? 'No data in response');
    return { success: true, data };
  } catch (failure) {
    return failure as object;
  }
}

/** The same for a question, whose failure tells no reason. */
export async function questionResult<Data, Read>(
  asked: Promise<Answer<Data>>,
  read: (data: Data, errors: Answer<Data>['errors']) => Read | undefined,
): Promise<SalesResult<Read>> {
  const result = await changeResult(asked, read);
  return result.success ? result : { success: false };
}

/** A missing list is no empty one: taken for it, it would replace what is stored. */
export const ifList = <Entry>(list: unknown, read: (list: unknown) => Entry[]) =>
  Array.isArray(list) ? read(list) : undefined;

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
  createOrder: (input: CreateOrderInput, language: LanguageCode | undefined, jwt: string) =>
    changeResult(
      sendAsCustomer(createOrderMutation, { input, language: language ?? 'en' }, jwt),
      ({ result }) => readOrderAndReceivables(result),
    ),

  cancelOrder: (input: CancelOrderInput, language: LanguageCode | undefined, jwt: string) =>
    changeResult(
      sendAsCustomer(cancelOrderMutation, { input, language: language ?? 'en' }, jwt),
      ({ result }) => readOrderAndReceivables(result),
    ),

  getOrdersByCustomer: (customerId: string, { language = 'en', jwt }: Asker) =>
    questionResult(sendAsCustomer(getOrdersByCustomerQuery, { customerId, language }, jwt), ({ orders }) =>
      ifList(orders, readOrders),
    ),

  getOrderById: (customerId: string, orderId: string, { language = 'en', jwt }: Asker) =>
    questionResult(sendAsCustomer(getOrderQuery, { orderId, customerId, language }, jwt), ({ orders }) =>
      readOrderAndReceivables(orders),
    ),

  getReceivablesByCustomer: (customerId: string, { language = 'en', jwt }: Asker) =>
    questionResult(
      sendAsCustomer(getReceivablesByCustomerQuery(), { customerId, language }, jwt),
      ({ receivables }) => ifList(receivables, readReceivables),
    ),

  getReceivablesByOrder: (orderId: string, customerId: string, { language = 'en', jwt }: Asker) =>
    questionResult(
      sendAsCustomer(getReceivablesByOrderQuery(), { orderId, customerId, language }, jwt),
      ({ receivables }) => ifList(receivables, (list) => readReceivables(list, orderId)),
    ),

  getTravelerCards: async (customerId: string, jwt: string) => {
    const answer = await sendAsCustomer(getTravelerCardsQuery, { customerId }, jwt).catch(() => undefined);
    const cards = answer?.data?.travelerCards;
    return { success: Array.isArray(cards), data: { travelerCards: readTravelerCards(cards) } };
  },
};
