import { readFields } from '@/utils/read';

/**
 * A failed request as it may be reported. A service that refuses a variable repeats it in its words, password, name
 * and birth date and all: of such a failure only the status is left.
 */
export function withoutServiceWords(failure: unknown): unknown {
  const { status, errors } = readFields(failure);
  if (!Array.isArray(errors) || errors.length === 0) return failure;
  return Object.assign(new Error('The service refused the request'), { status });
}
