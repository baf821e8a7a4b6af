import { ErrorCategories, type ErrorCategory, type ErrorType } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { translate } from '@/i18n/translate';
import type { ServiceError } from '@/services/graphql';
import { readFields, readText } from '@/utils/read';

const categoryOfCode = {
  ORVELLOGIN_1: ErrorCategories.INCORRECT_USERNAME_PASSWORD,
  ORVELLOGIN_4: ErrorCategories.ACCOUNT_NOT_FOUND,
  ORVELLOGIN_6: ErrorCategories.ACCOUNT_ALREADY_EXISTS,
  ORVELLOGIN_7: ErrorCategories.ACCOUNT_CONFLICT,
  INTERNAL_SERVER_ERROR: ErrorCategories.INTERNAL_SERVER_ERROR,
} satisfies Record<string, ErrorCategory>;

const isKnown = (code: string): code is keyof typeof categoryOfCode => Object.hasOwn(categoryOfCode, code);

/** Throws the first of the profile service's errors as the app's own, by its code alone. */
export function handleProfileApiErrors(errors: readonly ServiceError[], type: ErrorType): never {
  const code = readText(errors[0]?.extensions?.code) ?? 'undefined';
  throw new OrvelError(type, {
    category: isKnown(code) ? categoryOfCode[code] : null,
    message: translate(`settings.apiErrors.${isKnown(code) ? code : 'undefined'}`),
    messageKey: `settings.apiErrors.${code}`,
  });
}

/**
 * Throws a failed request on, to be reported. A service that refuses a variable repeats it in its words,
 * password and all: of such a failure only the status is left.
 */
export function withoutServiceWords(failure: unknown): never {
  const { status, errors } = readFields(failure);
  if (!Array.isArray(errors) || errors.length === 0) throw failure;
  throw Object.assign(new Error('The profile service refused the request'), { status });
}
