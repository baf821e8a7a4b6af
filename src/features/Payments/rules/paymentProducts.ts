import type { Payment, PaymentProduct } from '../records';

/** A card by the provider's list, but confirmed in a bank app: it has neither form nor token. */
export const BANK_APP_PRODUCT_ID = 3012;

/** The provider's products that the app offers. */
export const SUPPORTED_PAYMENT_PRODUCTS: readonly number[] = [
  BANK_APP_PRODUCT_ID,
  1,
  2,
  3,
  3120,
  840,
  3104,
  841,
];

/** A card, saved or typed, can be charged by the request that creates its payment. All else waits for the traveller. */
export const isChargedAtOnce = (product?: PaymentProduct): boolean =>
  product?.paymentMethod === 'card' && product.id !== BANK_APP_PRODUCT_ID;

/** The way in which a payment is made, where the provider says so. */
export const productIdOf = ({ paymentOutput }: Payment): number | undefined =>
  paymentOutput?.cardPaymentMethodSpecificOutput?.paymentProductId ??
  paymentOutput?.redirectPaymentMethodSpecificOutput?.paymentProductId;

/** The products of the card brands for which the form is made. */
export const CARD_PRODUCT_IDS = { VISA: 1, AMERICAN_EXPRESS: 2, MASTER_CARD: 3 } as const;

export const hasCardForm = (product?: PaymentProduct): boolean =>
  Object.values(CARD_PRODUCT_IDS).some((id) => id === product?.id);
