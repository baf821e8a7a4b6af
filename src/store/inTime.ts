import { call, delay, race } from 'typed-redux-saga';
import { ErrorCategories, type ErrorCategory, type ErrorType } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { TextKey } from '@/i18n/translate';

export type Limit = {
  timeoutMs: number;
  /** The operation that fails when the time is up, and what the traveller is told then. */
  type: ErrorType;
  messageKey?: TextKey;
  /** Where a time-out is to count as something else. */
  category?: ErrorCategory;
  /** For a time-out that the crash reporter is to hear of. */
  message?: string;
  skipLogging?: false;
};

/** What a request answers within its time; after that, an error of the category `TIME_OUT` is thrown. */
export function* inTime<Answer>(request: () => Promise<Answer>, { timeoutMs, type, ...details }: Limit) {
  const { answer, isLate } = yield* race({ answer: call(request), isLate: delay(timeoutMs, true) });
  if (isLate)
    throw new OrvelError(type, { category: ErrorCategories.TIME_OUT, httpStatusCode: 408, ...details });
  return answer as Answer;
}
