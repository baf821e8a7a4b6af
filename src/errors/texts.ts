import { type TextKey, translate } from '@/i18n/translate';
import type { ErrorCategory } from './codes';
import type { OrvelError } from './OrvelError';

const accountTexts: { readonly [Category in ErrorCategory]?: TextKey } = {
  INCORRECT_USERNAME_PASSWORD: 'settings.apiErrors.ORVELLOGIN_1',
  ACCOUNT_NOT_FOUND: 'settings.apiErrors.ORVELLOGIN_4',
  ACCOUNT_ALREADY_EXISTS: 'settings.apiErrors.ORVELLOGIN_6',
  ACCOUNT_CONFLICT: 'settings.apiErrors.ORVELLOGIN_7',
  INTERNAL_SERVER_ERROR: 'settings.apiErrors.INTERNAL_SERVER_ERROR',
};

/** What to tell the traveller about a failed account request, or null when nothing fits the failure. */
export function MyOrvelTextErrorHandler(error: OrvelError | null | undefined): string | null {
  const key = error && accountTexts[error.category];
  return key ? translate(key, { defaults: [{ scope: 'global.errors.undefined' }] }) : null;
}

const plannerTexts: { readonly [Category in ErrorCategory]?: string } = {
  INPUT_LOCATIONS_EQUAL: 'loc_equal',
  INPUT_LOCATION_NOT_FOUND: 'loc_not_found',
  INPUT_LOCATION_NO_RESULT: 'loc_no_result',
  TIME_OUT: 'timeout',
};

/** The last part of the text's key under `routeplanner.errors`. */
export const nevoErrorTextFormatter = (category: ErrorCategory): string =>
  plannerTexts[category] ?? 'undefined';
