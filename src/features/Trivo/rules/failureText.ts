import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import type { OrvelError } from '@/errors/OrvelError';
import { translate } from '@/i18n/translate';

/** An exchange without an answer may have been made all the same. */
export const failureTitle = (error: OrvelError): string =>
  translate(
    error.name === ErrorTypes.SALES_REDEEM_VOUCHER_ERROR && isUnanswered(error)
      ? 'global.errors.undefined'
      : 'voucher.purchaseStatus.failure',
  );

/** What to tell of a failed look-up or exchange. A service that could not be asked has said nothing to pass on. */
export function failureText(error: OrvelError): string {
  if (error.name !== ErrorTypes.SALES_FETCH_VOUCHER_ERROR)
    return translate('voucher.activation.failureDescription');
  if (!isUnanswered(error)) return error.message;
  const isOffline = error.category === ErrorCategories.NETWORK_ERROR && error.httpStatusCode === 0;
  return translate(`global.errors.${isOffline ? 'connectionUnavailable' : 'undefined'}`);
}
