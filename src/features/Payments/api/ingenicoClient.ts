import { convertAmountValue } from '@/services/paymentSdk/platformForms';
import { IngenicoError, IngenicoErrorTypes } from '../rules/IngenicoError';
import { ingenicoProxy } from './ingenicoProxy';
import { encryptPaymentData, ingenicoSdk } from './ingenicoSdk';

/**
 * The workers' one road to the payment provider. It keeps nothing, but the SDK works within the session and the
 * context that were set last: set both before asking for a product or enciphering a card. No call has a time-out
 * of its own.
 */
export const ingenicoClient = {
  api: {
    paymentProducts: ingenicoProxy.paymentProducts,
    paymentProduct: { get: ingenicoSdk.getPaymentProductById },
    session: { create: ingenicoProxy.session.create, set: ingenicoSdk.setSessionParams },
    context: { set: ingenicoSdk.setPaymentContext },
    payment: ingenicoProxy.payment,
    hostedCheckout: { getStatus: ingenicoProxy.getHostedCheckoutStatus },
    accountsOnFile: { get: ingenicoSdk.getAccountsOnFile },
  },
  /** The helpers that need no SDK are rules. */
  utils: { convertAmountValue, encryptPaymentData },
  types: { errors: IngenicoErrorTypes },
  error: IngenicoError,
};
