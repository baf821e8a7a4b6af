import { createAction } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { Order } from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import type {
  CardDetails,
  CreatePaymentResponse,
  Payment,
  PaymentProduct,
  PaymentSession,
  SavedPaymentMethod,
} from '../records';

export type InitPaymentError = { errorType: string } | { message?: string };
/** A failed cancellation leaves only its message. */
export type PaymentsError = InitPaymentError | string;

/** Readies the provider for the total on show, and loads the ways to pay it. */
export const initPayment = createAction('ORVEL/INIT_PAYMENT');
export const initPaymentPending = createAction('ORVEL/INIT_PAYMENT_PENDING');
export const initPaymentSuccess = createAction<{ paymentProducts: PaymentProduct[] }>(
  'ORVEL/INIT_PAYMENT_SUCCESS',
);
export const initPaymentFailure = createFailureAction<InitPaymentError>('ORVEL/INIT_PAYMENT_FAILURE');

/** The timestamp is the session's end. */
export const setPaymentSession = createAction<{ paymentSession: PaymentSession; timestamp: Instant }>(
  'ORVEL/SET_PAYMENT_SESSION',
);

export type CreatedPayment = CreatePaymentResponse & { payment: Payment; orderId: string };

/** Pays the current order. It ends in exactly one of success, failure and unanswered. */
export const createPayment = createAction<{ cardDetails?: CardDetails }>('ORVEL/CREATE_PAYMENT');
export const createPaymentPending = createAction('ORVEL/CREATE_PAYMENT_PENDING');
export const createPaymentSuccess = createAction<CreatedPayment>('ORVEL/CREATE_PAYMENT_SUCCESS');
/** Nothing can have been taken. */
export const createPaymentFailure = createFailureAction('ORVEL/CREATE_PAYMENT_FAILURE');
/** The request went out, and the card may have been charged by it. */
export const createPaymentUnanswered = createFailureAction('ORVEL/CREATE_PAYMENT_UNANSWERED');

export type ProcessRequest = {
  id?: string;
  payment?: Payment;
  fetchPayment?: boolean;
  shouldHandleRedirect?: boolean;
  attemptToCancel?: boolean;
  orderId?: string;
  showLoading?: boolean;
  /** The traveller may just have paid: provider and sales service get half a minute to tell of it. */
  isNewsDue?: boolean;
};

/** Takes a payment one step further: to the provider's page, to a bank app, or to its end. */
export const processPayment = createAction<ProcessRequest>('ORVEL/PROCESS_PAYMENT');

export const syncPayment = createAction<{ id: string }>('ORVEL/SYNC_PAYMENT');
export const syncPaymentPending = createAction<{ id: string }>('ORVEL/SYNC_PAYMENT_PENDING');
export const syncPaymentSuccess = createAction<Payment>('ORVEL/SYNC_PAYMENT_SUCCESS');
export const syncPaymentFailure = createAction<{ id: string; error: unknown }>('ORVEL/SYNC_PAYMENT_FAILURE');

/** The payment no longer waits for the traveller. This ends the purchase. */
export const completePayment = createAction<{ payment: Payment; order: Order }>('ORVEL/COMPLETE_PAYMENT');
export const completePaymentFailure = createFailureAction('ORVEL/COMPLETE_PAYMENT_FAILURE');

/**
 * For an order that may be paid or not: nothing is cancelled or sent again. The checkout and the purchase end,
 * the order is watched, and its status tells the traveller what becomes of it. The order of a voucher basket has
 * no id to be known by, but may be known to be paid.
 */
export const leaveOrderOpen = createAction<{ orderId: string } | { isPaid: boolean }>(
  'ORVEL/LEAVE_ORDER_OPEN',
);

/**
 * The traveller has come back from the page on which a voucher basket is paid: with the id by which the provider
 * knows the payment, without one, or because the payment was cancelled.
 */
export const processIngenicoWebviewPayment = createAction<{
  id?: string;
  isCancelled?: boolean;
  /** It was not cancelled on the page: what was pressed there may still be on its way. */
  mayBePaid?: boolean;
}>('ORVEL/PROCESS_INGENICO_WEBVIEW_PAYMENT');

export const cancelPayment = createAction<{
  paymentId: string;
  orderId: string;
  /** Asked for on the Purchases tab: an alert tells the result, and the traveller stays there. */
  cancelledOnReceivable?: boolean;
  showLoading?: boolean;
}>('ORVEL/CANCEL_PAYMENT');
export const cancelPaymentPending = createAction('ORVEL/CANCEL_PAYMENT_PENDING');
export const cancelPaymentSuccess = createAction('ORVEL/CANCEL_PAYMENT_SUCCESS');
export const cancelPaymentFailure = createFailureAction<string>('ORVEL/CANCEL_PAYMENT_FAILURE');

export const continuePayment = createAction<{ orderId: string; paymentId: string }>('ORVEL/CONTINUE_PAYMENT');
export const setCurrentPaymentId = createAction<string>('ORVEL/SET_CURRENT_PAYMENT_ID');

export const selectPaymentMethod = createAction<{
  paymentProductId: number | null;
  savedPaymentMethodId: string | null;
}>('ORVEL/SELECT_PAYMENT_METHOD');
/** Those of all customers on this phone. */
export const setSavedPaymentMethods = createAction<{ paymentMethods: SavedPaymentMethod[] }>(
  'ORVEL/SET_SAVED_PAYMENT_METHODS',
);
export const removeSavedPaymentMethod = createAction<{ id: string }>('ORVEL/REMOVE_SAVED_PAYMENT_METHOD');

export const setPaymentRedirectURL = createAction<{ url: string }>('ORVEL/SET_PAYMENT_REDIRECT_URL');
export const togglePaymentRedirectModal = createAction<{ isVisible: boolean }>(
  'ORVEL/TOGGLE_PAYMENT_REDIRECT_MODAL',
);
export const toggleShouldSyncPendingPaymentOnAppState = createAction<{ shouldSync: boolean }>(
  'ORVEL/TOGGLE_SHOULD_SYNC_PENDING_PAYMENT_ON_APP_STATE',
);

/** The panel's "Open again". */
export const openPaymentAppAgain = createAction('ORVEL/OPEN_PAYMENT_APP_AGAIN');

/** Another app has opened the link by which payments return. */
export const openPaymentReturnLink = createAction('ORVEL/OPEN_PAYMENT_RETURN_LINK');

/** In a browser the payment's page has a window of its own. It was closed there, paid or not. */
export const leavePaymentWindow = createAction('ORVEL/LEAVE_PAYMENT_WINDOW');

/** The line that the processing screen shows. */
export const setPurchaseStatusMessage = createAction<{ message: string }>(
  'ORVEL/SET_PURCHASE_STATUS_MESSAGE',
);

/* Nothing puts these today. Those that the reducer does not know either are in spareActions.ts. */
export const fetchPaymentProductSuccess = createAction<{ paymentProducts: PaymentProduct[] }>(
  'ORVEL/FETCH_PAYMENT_PRODUCTS_SUCCESS',
);
export const fetchPaymentStatusPending = createAction('ORVEL/FETCH_PAYMENT_STATUS_PENDING');
export const fetchPaymentStatusSuccess = createAction('ORVEL/FETCH_PAYMENT_STATUS_SUCCESS');
export const fetchPaymentStatusFailure = createFailureAction<PaymentsError>(
  'ORVEL/FETCH_PAYMENT_STATUS_FAILURE',
);
export const setAccountsOnFile = createAction<unknown[]>('ORVEL/SET_ACCOUNTS_ON_FILE');
