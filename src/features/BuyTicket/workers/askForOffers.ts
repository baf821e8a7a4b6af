import { select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import type { LanguageCode } from '@/i18n/languages';
import type { Traveller } from '@/services/headers';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';

const type = ErrorTypes.SALES_CHECKOUT_ERROR;

/** The list that the sales service answers in time, in the app's language. */
export function* askForOffers<Offer>(ask: (language: LanguageCode, user: Traveller) => Promise<Offer[]>) {
  const language = yield* select(getCurrentLanguage);
  const user = yield* select(getSignedInUser);
  return yield* inTime(() => ask(language, user), {
    type,
    timeoutMs: getTicketingRequestTimeout(),
    message: 'SALES_CHECKOUT_ERROR',
  });
}

/** What a failure action carries. Every one is reported, a time-out too. */
export function failedBy(failure: unknown) {
  const { message, httpStatusCode } = toOrvelError(failure, type);
  const category = ErrorCategories.UNKNOWN;
  return { error: new OrvelError(type, { category, message, httpStatusCode, skipLogging: false }) };
}
