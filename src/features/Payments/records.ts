import type { Instant } from '@/utils/dates/date';

/** The provider's session for one client. It is a credential. */
export type PaymentSession = {
  clientSessionId: string;
  customerId: string;
  clientApiUrl: string;
  assetUrl: string;
  region: string;
  /** Tokens of saved methods that the provider no longer takes. */
  invalidTokens: readonly string[];
};

export type CardFieldId = 'cardNumber' | 'expiryDate' | 'cvv' | 'cardholderName';

export type PaymentProductField = {
  id: string;
  dataRestrictions?: {
    isRequired?: boolean;
    validators?: {
      length?: { minLength?: number; maxLength?: number };
      regularExpression?: { regularExpression?: string };
    };
  };
  displayHints?: { mask?: string };
};

/** A way to pay, by the provider's own number. */
export type PaymentProduct = {
  id: number;
  paymentMethod: 'card' | 'redirect';
  /** The logo is a whole address. */
  displayHints: { label: string; logo?: string; displayOrder: number };
  fields: readonly PaymentProductField[];
};

/** The token can be charged: it travels with a payment that was just fetched, and is never stored with it. */
type MethodOutput = { paymentProductId?: number; token?: string };

/** A payment as the provider sees it. */
export type Payment = {
  id: string;
  status: string;
  statusOutput?: { statusCategory?: string };
  paymentOutput?: {
    /** The provider masks the card's number. */
    cardPaymentMethodSpecificOutput?: MethodOutput & { card?: { cardNumber?: string; expiryDate?: string } };
    redirectPaymentMethodSpecificOutput?: MethodOutput;
  };
};

/** What the provider asks the app to do next for a payment. */
export type MerchantAction = {
  actionType: string;
  /** The key "URLINTENT" has the link into a bank app. */
  showData?: readonly { key: string; value: string }[];
  redirectData?: { redirectURL?: string };
};

export type CreatePaymentResponse = {
  creationOutput?: { isNewToken?: boolean; token?: string };
  merchantAction?: MerchantAction;
  payment?: Payment;
  /** Only in a refusal, which may name the payment that has come to nothing. */
  errors?: readonly unknown[];
  /** It is the proxy that has failed, perhaps after the payment. */
  isOutage?: true;
};

/** A way to pay that is remembered for one customer. */
export type SavedPaymentMethod = {
  id: string;
  /** Not before a payment with it has succeeded. */
  isEnabled: boolean;
  name: string | null;
  paymentProductId: number;
  token?: string;
  lastUsedAt: Instant;
  createdAt: Instant;
  card?: { alias: null; data: { cardHolderName: string; cardNumber?: string; expiryDate?: string } };
  customer: { id: string };
};

export type SelectedPaymentMethod = {
  paymentProduct?: PaymentProduct;
  savedPaymentMethod?: SavedPaymentMethod;
};

/** As typed, masks included. They pass through actions, and are never in a slice or a report. */
export type CardDetails = {
  cardNumber: string;
  cardHolderName: string;
  expiryDate: string;
  cvc: string;
  /** The traveller wants the card saved. */
  tokenize: boolean;
};
