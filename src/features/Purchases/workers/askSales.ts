import { select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorCategories, type ErrorType } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { SalesResult } from '@/features/BuyTicket/api/salesCustomerApi';
import { askAsCustomer } from '@/features/MyOrvel/workers/askAsCustomer';
import type { LanguageCode } from '@/i18n/languages';
import { getCurrentLanguage } from '@/store/app/selectors';

type Asker = { language: LanguageCode; jwt: string };

type Question = {
  type: ErrorType;
  /** What the error says when the time is up, and when the answer has no data. */
  ifLate?: string;
  ifEmpty?: string;
  showLoginNeededAlert?: boolean;
  /** For what the crash reporter is to hear of. */
  skipLogging?: false;
};

export const notSignedIn = (type: ErrorType, message = 'No idToken to authenticate the call') =>
  new OrvelError(type, { category: ErrorCategories.FAILED_AUTHENTICATION, message });

/** An alert has told the traveller already, or they were never signed in. */
export const needsLogin = ({ category }: OrvelError): boolean =>
  category === ErrorCategories.FAILED_AUTHENTICATION;

/** What the sales service answers for the traveller, who is still signed in then. All else is thrown. */
export function* askSales<Data>(
  ask: (customerId: string, asker: Asker) => Promise<SalesResult<Data>>,
  { type, ifLate, ifEmpty, showLoginNeededAlert = false, ...logging }: Question,
) {
  const language = yield* select(getCurrentLanguage);
  const result = yield* askAsCustomer(({ user, jwt }) => ask(user.id, { language, jwt }), {
    type,
    message: ifLate,
    timeoutMs: getTicketingRequestTimeout(),
    showLoginNeededAlert,
    ...logging,
  });
  if (!result) throw notSignedIn(type);
  if (!result.success)
    throw new OrvelError(type, { category: ErrorCategories.NO_DATA_RETURN, message: ifEmpty, ...logging });
  return result.data;
}
