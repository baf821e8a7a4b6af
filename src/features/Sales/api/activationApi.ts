import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument, type ServiceError } from '@/services/graphql';
import { readFields, readRecords, readText } from '@/utils/read';
import type { PassTicketsInput } from '../records/orders';
import { receivable } from './orderSelections';
import { mutateAsCustomer } from './salesCustomerApi';
import { readReceivables } from './salesOrders';
import { ifList, salesResult } from './salesResult';

const activatePassTicketsMutation = graphqlDocument<{ result?: unknown }, PassTicketsInput>(`
  mutation activatePassTickets(
    $customerId: String!
    $requests: [ActivatePassTicketRequest!]
    $language: Language!
  ) {
    result: activatePassTickets(customerId: $customerId, requests: $requests) {
      ${receivable({ own: 'hasFixedJourney', products: 'trajectType' })}
    }
  }
`);

/** Why the service refuses, in its own words for the traveller. */
export function refusalIn(language: LanguageCode, errors?: readonly ServiceError[]): string | undefined {
  const [details] = readRecords(errors, ({ extensions }) => readFields(readFields(extensions).extraDetails));
  return readText(details?.[language]) || undefined;
}

type Question = { variables: PassTicketsInput; jwt: string };

/** What the sales service does on a bought product. */
export const activationApi = {
  activateTrip: ({ variables, jwt }: Question) =>
    salesResult(
      mutateAsCustomer(activatePassTicketsMutation, variables, jwt),
      ({ result }) => ifList(result, readReceivables),
      { isDivisible: true },
    ),
};
