import type { ErrorCategory, ErrorType } from './codes';
import { OrvelError } from './OrvelError';

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);
const numberOf = (value: unknown) => (typeof value === 'number' ? value : undefined);

/**
 * Whatever a worker caught as the error of its operation, to be reported. One that is the app's own
 * already stays as it is. Without a category the failure's HTTP status decides.
 */
export function toOrvelError(failure: unknown, type: ErrorType, category?: ErrorCategory): OrvelError {
  if (failure instanceof OrvelError) return failure;
  const { message, status, httpStatusCode }: Partial<Record<string, unknown>> = Object(failure);
  const statusCode = numberOf(status) || numberOf(httpStatusCode);
  return new OrvelError(type, {
    category,
    message: textOf(failure) ?? textOf(message),
    httpStatusCode: statusCode,
    skipLogging: false,
  });
}

/** A failure that nobody expected, always to be reported, with the name of the place where it happened. */
export function toFault(failure: unknown, type: ErrorType, place: string): OrvelError {
  const { name, category, message, httpStatusCode } = toOrvelError(failure, type);
  const fault = new OrvelError(name, {
    category,
    message: `${place}: ${message}`,
    httpStatusCode,
    skipLogging: false,
  });
  if (failure instanceof Error) fault.stack = failure.stack;
  return fault;
}
