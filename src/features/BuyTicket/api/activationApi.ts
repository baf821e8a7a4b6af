import { ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { Receivable } from '@/features/Purchases/records';
import type { PassTicketsInput } from '@/features/Purchases/rules/activation';
import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument } from '@/services/graphql';
import { withoutServiceWords } from '@/services/withoutServiceWords';
import { readFields, readRecords, readText } from '@/utils/read';
import { receivable } from './orderSelections';
import { sendAsCustomer } from './salesCustomerApi';
import { readReceivables } from './salesOrders';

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
function refusalIn(language: LanguageCode, { errors }: { errors?: unknown }): string | undefined {
  const [details] = readRecords(errors, ({ extensions }) => readFields(readFields(extensions).extraDetails));
  return readText(details?.[language]) || undefined;
}

export type ActivationResult =
  | { success: true; data: Receivable[] }
  /** With a refusal, nothing was activated. Without one that is not certain: the answer may have been lost. */
  | { success: false; error: unknown; refusal?: string };

type Question = { variables: PassTicketsInput; jwt: string };

/** What the sales service does on a bought product. No call fails: its result says whether it succeeded. */
export const activationApi = {
  activateTrip: async ({ variables, jwt }: Question): Promise<ActivationResult> => {
    try {
      const { data, errors } = await sendAsCustomer(activatePassTicketsMutation, variables, jwt);
      if (Array.isArray(data?.result)) return { success: true, data: readReceivables(data.result) };
      const message = errors[0]?.message ?? 'No data object found in response for activate trip';
      throw Object.assign(new Error(message), { errors });
    } catch (error) {
      const refusal = refusalIn(variables.language, Object(error));
      if (!refusal) return { success: false, error: withoutServiceWords(error) };
      // Nothing for the crash reporter.
      return {
        success: false,
        error: new OrvelError(ErrorTypes.SALES_ACTIVATE_TRIP, { message: refusal }),
        refusal,
      };
    }
  },
};
