import { createAction } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { OrvelError } from '@/errors/OrvelError';
import type {
  Activation,
  Order,
  PassChange,
  Receivable,
  UnansweredOrder,
  UnansweredUses,
  VoucherUse,
} from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import { firstOf, type UsageAgreements } from '../../rules/usageAgreements';

type OfOrder = { orderId: string };
/** A failed sync is tried again, and nothing for the crash reporter. */
type Reason = { message: string };
/** What the traveller has not asked for shows no alert when there is no token. */
export type Occasion = { isInBackground?: boolean };

/**
 * Orders the basket. It ends in exactly one of success and failure; or the payment of a voucher basket, which is a
 * part of its order, has ended the checkout, or left the order open.
 */
export const createOrder = createAction('ORVEL/CREATE_ORDER');
export const createOrderPending = createAction('ORVEL/CREATE_ORDER_PENDING');
export const createOrderSuccess = createAction(
  'ORVEL/CREATE_ORDER_SUCCESS',
  ({ order }: { order: Order | UsageAgreements }) => ({
    payload: { order: firstOf(order), usageAgreements: 'id' in order ? undefined : order },
  }),
);
export const createOrderFailure = createAction<OrvelError>('ORVEL/CREATE_ORDER_FAILURE');
export const setUnansweredOrder = createAction<UnansweredOrder | null>('ORVEL/SET_UNANSWERED_ORDER');
/** The order of a voucher basket goes out. Until it is carried out, no list of the service shows what it brings. */
export const sendUses = createAction<UnansweredUses>('ORVEL/SEND_USES');
/** What is known of that order by now, unless it is forgotten, or its traveller has signed out. */
export const updateUses = createAction<Partial<UnansweredUses> & Pick<UnansweredUses, 'orderedAt'>>(
  'ORVEL/UPDATE_USES',
);
/** Nothing can come of that order. */
export const forgetUses = createAction<UnansweredUses>('ORVEL/FORGET_USES');
/** The traveller has seen these uses, which those orders have brought. */
export const settleUses = createAction<{ uses: VoucherUse[]; orders: readonly Order[] }>('ORVEL/SETTLE_USES');

/** The service cancels a paid order as well: whoever puts this knows that it is not. */
export const cancelOrder = createAction<OfOrder & { showLoading?: boolean }>('ORVEL/CANCEL_ORDER');
export const cancelOrderPending = createAction<OfOrder>('ORVEL/CANCEL_ORDER_PENDING');
export const cancelOrderSuccess = createAction('ORVEL/CANCEL_ORDER_SUCCESS');
export const cancelOrderFailure = createAction<{ error: OrvelError }>('ORVEL/CANCEL_ORDER_FAILURE');

export const togglePurchaseBanner = createAction<{ purchaseId: string }>('ORVEL/TOGGLE_PURCHASE_BANNER');

export const setOrders = createAction<{ orders: Order[] }>('ORVEL/SET_ORDERS');
export const setReceivables = createAction<{ receivables: Receivable[] }>('ORVEL/SET_RECEIVABLES');

export const syncOrder = createAction<OfOrder>('ORVEL/SYNC_ORDER');
export const syncOrderPending = createAction<OfOrder>('ORVEL/SYNC_ORDER_PENDING');
export const syncOrderSuccess = createAction<{ order: Order }>('ORVEL/SYNC_ORDER_SUCCESS');
export const syncOrderFailure = createAction<Reason>('ORVEL/SYNC_ORDER_FAILURE');

export const syncOrders = createAction('ORVEL/SYNC_ORDERS');
export const syncOrdersPending = createAction('ORVEL/SYNC_ORDERS_PENDING');
export const syncOrdersSuccess = createAction<{ orders: Order[] }>('ORVEL/SYNC_ORDERS_SUCCESS');
export const syncOrdersFailure = createFailureAction<Reason>('ORVEL/SYNC_ORDERS_FAILURE');

export const fetchReceivables = createAction('ORVEL/FETCH_RECEIVABLES', (payload: Occasion = {}) => ({
  payload,
}));
export const syncReceivablesPending = createAction('ORVEL/FETCH_RECEIVABLES_PENDING');
export const syncReceivablesSuccess = createAction<{
  receivables: Receivable[];
  hasGaps?: boolean;
  timestampLastReceivableSync: Instant;
}>('ORVEL/FETCH_RECEIVABLES_SUCCESS');
/** An empty list counts as a failure too, but then the service has answered. */
export const syncReceivablesFailure = createAction<Reason & { hasAnswered: boolean; failedAt: Instant }>(
  'ORVEL/FETCH_RECEIVABLES_FAILURE',
);

/** Of all receivables. No other question waits for them. */
export const fetchCodes = createAction('ORVEL/FETCH_CODES');
/** They have come, or can't be had now. */
export const syncCodesEnd = createAction<{ askedAt: Instant }>('ORVEL/FETCH_CODES_END');

export const fetchReceivablesForOrder = createAction<OfOrder & Occasion>('ORVEL/FETCH_RECEIVABLES_FOR_ORDER');
export const fetchReceivablesForOrderPending = createAction('ORVEL/FETCH_RECEIVABLES_FOR_ORDER_PENDING');
export const fetchReceivablesForOrderSuccess = createAction<
  OfOrder & { receivables: Receivable[]; askedAt: Instant }
>('ORVEL/FETCH_RECEIVABLES_FOR_ORDER_SUCCESS');
export const fetchReceivablesForOrderFailure = createAction<OfOrder & Reason>(
  'ORVEL/FETCH_RECEIVABLES_FOR_ORDER_FAILURE',
);

/**
 * Activates a ride or a day on a pass. After the outcome one of the two is called, the second with the service's own
 * reason where it gives one; neither when an alert has told that an earlier ride was activated in place of this one, or
 * has asked whether to send it, and the answer was no.
 */
export const activateTrip = createAction<
  Activation & { onSuccess?: (receivables: Receivable[]) => void; onError?: (message?: string) => void }
>('ORVEL/ACTIVATE_TRIP');
export const activateTripPending = createAction('ORVEL/ACTIVATE_TRIP_PENDING');
export const activateTripSuccess = createAction('ORVEL/ACTIVATE_TRIP_SUCCESS');
export const activateTripFailure = createAction<{ error: OrvelError }>('ORVEL/ACTIVATE_TRIP_FAILURE');

/** Goes out before the request, so that a kill leaves no ride that nobody knows of. */
export const setPassChange = createAction<PassChange>('ORVEL/SET_PASS_CHANGE');
/** Nothing more comes of it. */
export const settlePassChange = createAction<PassChange>('ORVEL/SETTLE_PASS_CHANGE');

/** Watches the pending orders until they are settled. */
export const syncOrdersInBackground = createAction('ORVEL/SYNC_ORDERS_IN_BACKRGOUND');
/** Watches the queued orders until their tickets are there. */
export const syncReceivablesInBackground = createAction('ORVEL/SYNC_RECEIVABLES_IN_BACKGROUND');
export const setOrderIdsForReceivablesToSync = createAction<{ orderIds: string[] }>(
  'ORVEL/SET_ORDER_IDS_FOR_RECEIVABLES_TO_SYNC',
);
