import type { RootState } from '@/store/state';

/* What the slice holds. The ways to pay are worked out in methodSelectors.ts. */

export const getPaymentsReducer = (state: RootState) => state.payments;

/** Without their tokens and cards. */
export const getPaymentsById = (state: RootState) => state.payments.data;
export const getMerchantActionsByPaymentId = (state: RootState) => state.payments.merchantActions;
export const getSyncingPaymentId = (state: RootState) => state.payments.syncingPaymentId;

export const getCurrentPayment = ({ payments: { data, currentPaymentId } }: RootState) =>
  (currentPaymentId && data[currentPaymentId]) || null;
export const getCurrentMerchantAction = ({ payments: { merchantActions, currentPaymentId } }: RootState) =>
  (currentPaymentId && merchantActions[currentPaymentId]) || null;

export const getPaymentSession = (state: RootState) => state.payments.paymentSession;
export const getPaymentSessionExpirationTimestamp = (state: RootState) =>
  state.payments.sessionExpirationTimestamp;

/** One flag serves the initialisation, the creation and the cancellation. */
export const isLoading = (state: RootState) => state.payments.isLoading;
export const isInitPaymentLoading = isLoading;
export const isCancelingPayment = isLoading;

export const getError = (state: RootState) => state.payments.error;
/** The error, unless another attempt is under way. */
export const isInitPaymentError = (state: RootState) => !isLoading(state) && getError(state);

export const getPurchaseStatusMessage = (state: RootState) => state.payments.message;
export const isPaymentRedirectionVisible = (state: RootState) => state.payments.redirection.isVisible;
export const getPaymentRedirectionURL = (state: RootState) => state.payments.redirection.redirectionURL;
export const shouldSyncPendingPaymentOnAppState = (state: RootState) =>
  state.payments.shouldSyncPendingPaymentOnAppState;
