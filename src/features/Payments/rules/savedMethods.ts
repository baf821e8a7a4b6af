import type { SavedPaymentMethod, SelectedPaymentMethod } from '../records';
import { BANK_APP_PRODUCT_ID } from './paymentProducts';

/** A payment with it has succeeded, and a card still has its token: a browser forgets that with the page. */
export const isOffered = ({ isEnabled, card, token, paymentProductId }: SavedPaymentMethod): boolean =>
  isEnabled && (Boolean(token) || !card || paymentProductId === BANK_APP_PRODUCT_ID);

/** Whether a new card must be typed into the card form. */
export const needMoreCardDetails = ({ paymentProduct, savedPaymentMethod }: SelectedPaymentMethod): boolean =>
  paymentProduct?.paymentMethod === 'card' &&
  paymentProduct.id !== BANK_APP_PRODUCT_ID &&
  !savedPaymentMethod?.token;
