import { type SagaGenerator, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorCategories, type ErrorType } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { User } from '@/features/MyOrvel/records';
import { answerFor, getCustomerSaga } from '@/features/MyOrvel/workers/askAsCustomer';
import type { SalesResult } from '@/features/Sales/api/salesResult';
import type { LanguageCode } from '@/i18n/languages';
import { getCurrentLanguage } from '@/store/app/selectors';

type Asker = { language: LanguageCode; jwt: string; timeoutMs?: number };

type Question<Data> = {
  type: ErrorType;
  /** What the error says when the time is up, and when the answer has no data. */
  ifLate?: string;
  ifEmpty?: string;
  showLoginNeededAlert?: boolean;
  /** Where the usual time is too short. */
  timeoutMs?: number;
  /** Gets the data, also of a change that is refused in part: what is done is done. */
  store?: (data: Data) => SagaGenerator<void>;
  /** For what the crash reporter is to hear of. */
  skipLogging?: false;
};

export const notSignedIn = (type: ErrorType, message = 'No idToken to authenticate the call') =>
  new OrvelError(type, { category: ErrorCategories.FAILED_AUTHENTICATION, message });

/** An alert has told the traveller already, or they were never signed in. */
export const needsLogin = ({ category }: OrvelError): boolean =>
  category === ErrorCategories.FAILED_AUTHENTICATION;

/**
 * Sends a request once, and answers a step that waits for what comes of it. After a time-out (see `isUnanswered`)
 * the step can be taken again: an answer counts however late it comes. All but data is thrown.
 */
export function* sendToSales<Data>(
  ask: (customerId: string, asker: Asker, user: User) => Promise<SalesResult<Data>>,
  { type, ifLate, ifEmpty, showLoginNeededAlert = false, store, timeoutMs, ...logging }: Question<Data>,
) {
  const language = yield* select(getCurrentLanguage);
  const customer = yield* getCustomerSaga(showLoginNeededAlert);
  if (!customer) throw notSignedIn(type);
  const sent = ask(customer.user.id, { language, jwt: customer.jwt, timeoutMs }, customer.user);

  return function* answerInTime(waitMs = timeoutMs ?? getTicketingRequestTimeout()) {
    const limit = { type, message: ifLate, timeoutMs: waitMs, ...logging };
    const result = yield* answerFor(customer, () => sent, limit);
    if (!result) throw notSignedIn(type);
    if (result.data && store) yield* store(result.data);
    if (result.success) return result.data;
    const category = result.isRefused ? ErrorCategories.NO_DATA_RETURN : ErrorCategories.NETWORK_ERROR;
    // Not in the service's words: they can repeat what it was sent, names and birth dates too.
    throw new OrvelError(type, { category, message: ifEmpty, httpStatusCode: result.status, ...logging });
  };
}

/** What the sales service answers for the traveller, who is still signed in then. All else is thrown. */
export function* askSales<Data>(...request: Parameters<typeof sendToSales<Data>>) {
  const answerInTime = yield* sendToSales(...request);
  return yield* answerInTime();
}
