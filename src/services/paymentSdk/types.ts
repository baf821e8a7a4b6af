export type SessionParams = {
  clientSessionId: string;
  customerId: string;
  clientApiUrl: string;
  assetUrl: string;
  region: string;
  isProductionMode: boolean;
  applicationIdentifier: string;
};

/** The amount is in cents, in the form that `convertAmountValue` gives. */
export type PaymentContext = { isRecurring: boolean; amountValue: string | number };

/** Without masks: the expiry date is "MMYY". */
export type CardData = {
  cardNumber: string;
  cvc: string;
  expiryDate: string;
  cardHolderName: string;
  tokenize: boolean;
};

export type CardInput = {
  inputType: 'cardNumber' | 'cardholderName' | 'expiryDate' | 'cvv';
  inputValue: string;
};

/**
 * What the app needs of the payment provider's SDK. It works within the session and the context that were set
 * last. Card data goes in and an opaque text comes out: none of it is kept, sent in the clear or named in a failure.
 */
export type PaymentSdk = {
  setSessionParams(session: SessionParams): void;
  setPaymentContext(context: PaymentContext): void;
  getPaymentProductById(id: string): Promise<unknown>;
  getPaymentProducts(): Promise<unknown>;
  /** On iOS a list of lists. */
  getAccountsOnFile(): Promise<unknown[]>;
  getEncryptedData(card: CardData): Promise<{ encryptedFields: string }>;
  validateInput(input: CardInput): Promise<{ isValid: boolean }>;
};
