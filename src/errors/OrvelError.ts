import { randomId } from '@/utils/randomId';
import {
  ErrorCategoriesCodes,
  type ErrorCategory,
  type ErrorType,
  ErrorTypeCodes,
  getErrorCategoryFromCode,
} from './codes';

export const HTTPMethods = { POST: 'POST', PUT: 'PUT', GET: 'GET', DELETE: 'DELETE' } as const;

type ErrorDetails = {
  /** Without one the HTTP status decides. */
  category?: ErrorCategory | '' | null;
  message?: string | null;
  httpStatusCode?: number | null;
  skipLogging?: boolean | null;
  messageKey?: string | null;
  serviceCode?: string;
};

/** The one error of the app. Whatever fails is wrapped in it before it reaches an action or a screen. */
export class OrvelError extends Error {
  readonly id = randomId();
  override readonly name: ErrorType;
  readonly category: ErrorCategory;
  /** The type's number followed by the category's, for the crash reporter; NaN when one has none. */
  readonly code: number;
  readonly httpStatusCode: number;
  /** Only errors built with an explicit false reach the crash reporter. */
  readonly skipLogging: boolean;
  /** The text to show the traveller. It may come from a service, so it need not exist. */
  readonly messageKey: string | null;
  /** The service's own name for what went wrong, when it has answered with one. */
  readonly serviceCode: string | null;

  constructor(
    type: ErrorType,
    { category, message, httpStatusCode, skipLogging, messageKey, serviceCode }: ErrorDetails = {},
  ) {
    super(message ?? 'No message specified');
    this.name = type;
    this.httpStatusCode = httpStatusCode ?? 0;
    this.category = category || getErrorCategoryFromCode(this.httpStatusCode);
    this.code = Number(`${ErrorTypeCodes[type]}${ErrorCategoriesCodes[this.category]}`);
    this.skipLogging = skipLogging ?? true;
    this.messageKey = messageKey ?? null;
    this.serviceCode = serviceCode ?? null;
  }
}
