export const IngenicoErrorTypes = {
  ENCRYPT_DATA: 'SDK_ENCRYPT_DATA_ERROR',
  PAYMENT_PRODUCT: 'SDK_PAYMENT_PRODUCT',
  PAYMENT_CONTEXT: 'SDK_PAYMENT_CONTEXT',
  SET_SESSION_PARAMS: 'SDK_SET_SESSION_PARAMS',
  PAYMENT_ITEMS: 'PROXY_PAYMENT_ITEMS_ERROR',
  ACCOUNTS_ON_FILE: 'SDK_ACCOUNTS_ON_FILE',
  VALIDATION_PAYMENT_AMOUNT: 'VALIDATION_PAYMENT_AMOUNT',
} as const;

type IngenicoErrorType = (typeof IngenicoErrorTypes)[keyof typeof IngenicoErrorTypes];

type Details = { message?: string; error?: unknown; errorType?: IngenicoErrorType };

/** A failure of the payment client. Only its message is fit for a report. */
export class IngenicoError extends Error {
  override readonly name = 'INGENICO-ERROR';
  /** The failure behind it, as it came. */
  readonly error: unknown;
  readonly errorType?: IngenicoErrorType;

  constructor({ message = '', error = {}, errorType }: Details) {
    super(message);
    this.error = error;
    this.errorType = errorType;
  }
}

/** What the provider's SDK answers, with its failure turned into one of the client's. */
export async function askSdk<Answer>(ask: () => Promise<Answer>, failure: Omit<Details, 'error'>) {
  try {
    return await ask();
  } catch (error) {
    throw new IngenicoError({ ...failure, error });
  }
}
