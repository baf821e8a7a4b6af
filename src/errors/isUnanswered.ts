import { ErrorCategories, type ErrorCategory } from './codes';
import type { OrvelError } from './OrvelError';

const categories: readonly ErrorCategory[] = [ErrorCategories.NETWORK_ERROR, ErrorCategories.TIME_OUT];

/** Whether the service has said nothing: what was to be changed may have been changed all the same. */
export const isUnanswered = ({ category, httpStatusCode }: OrvelError): boolean =>
  categories.includes(category) || httpStatusCode >= 500;
