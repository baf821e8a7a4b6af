import { createSelector } from '@reduxjs/toolkit';
import { getCurrentOrderId } from '@/features/BuyTicket/state/selectors';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { getPaymentsById } from '@/features/Payments/state/selectors';
import type { Order, Receivable } from '@/features/Sales/records/orders';
import { getBegin } from '@/features/Sales/rules/validity';
import { byTheClock } from '@/store/byTheClock';
import type { RootState } from '@/store/state';
import { type Instant, startOfToday } from '@/utils/dates/date';
import { getNumberOfActivePurchasesForNotificationDot } from '../../rules/badge';
import { asOrdered, isOrderPending, orderOf } from '../../rules/orderStatus';
import { isMade } from '../../rules/passChanges';

export const getPurchasesReducer = (state: RootState) => state.purchases;

export const isLoadingReceivables = (state: RootState) => state.purchases.isLoadingReceivables;
export const isActivating = (state: RootState) => state.purchases.isActivating;
export const getPassChanges = (state: RootState) => state.purchases.passChanges;
export const getUnansweredOrder = (state: RootState) => state.purchases.unansweredOrder;
export const getUnansweredUses = (state: RootState) => state.purchases.unansweredUses;
export const hadReceivablesBefore = (state: RootState) => state.purchases.hadReceivablesBefore;
/** Nothing was ever fetched, and the last try got no answer: what is not stored may still have been bought. */
export const areReceivablesUnknown = ({ purchases }: RootState) =>
  purchases.timestampLastReceivableSync === null && purchases.isReceivablesAnswerMissing;

export const getTimestampLastReceivableSync = (state: RootState) =>
  state.purchases.timestampLastReceivableSync;
export const getCodesAskedAt = (state: RootState) => state.purchases.codesAskedAt;
export const getOrderIdsForReceivablesToSync = (state: RootState) =>
  state.purchases.orderIdsForReceivablesToSync;

/** Once a day. Asks the clock at every call. */
export const shouldAutoSyncReceivables = (state: RootState) =>
  (getTimestampLastReceivableSync(state) ?? 0) < startOfToday();

/** Which payment was made for which order, by the order's id. */
export const getPurchasesById = (state: RootState) => state.purchases.purchases;
export const getPurchases = createSelector(getPurchasesById, (links) => Object.values(links));
export function getPaymentOfOrder(state: RootState, orderId: string) {
  const link = getPurchasesById(state)[orderId];
  return link && getPaymentsById(state)[link.paymentId];
}

export const getOrdersById = (state: RootState) => state.purchases.orders;
export const getOrders = createSelector(getOrdersById, (orders) => Object.values(orders));
export const getPendingOrders = createSelector(getOrders, (orders) => orders.filter(isOrderPending));
export const getOrderByOrderId = (state: RootState, orderId?: string | null): Order | null =>
  (orderId && getOrdersById(state)[orderId]) || null;
export const getCurrentOrder = (state: RootState) => getOrderByOrderId(state, getCurrentOrderId(state));

/** All that are stored, also those that the traveller is not shown. */
export const getReceivablesById = (state: RootState) => state.purchases.receivables;

/** Those that may still be made: nothing on the passes shows them yet. */
export const getAwaitedChanges = createSelector(
  [getPassChanges, getReceivablesById],
  (changes, receivables) =>
    changes.filter((change) => !change.isTold && !isMade(change, Object.values(receivables))),
);

/** One that names no traveller's id is the customer's own. */
const getShownReceivables = createSelector(
  getReceivablesById,
  (state: RootState) => getUser(state)?.id,
  (receivables, userId) =>
    Object.values(receivables).filter(
      (one) =>
        (one.traveler?.id ?? userId) === userId &&
        getBegin(one) !== undefined &&
        one.status !== 'ARCHIVED' &&
        one.status !== 'CANCELED',
    ),
);

const latestFirst =
  (timeOf: (receivable: Receivable) => Instant | undefined) => (one: Receivable, other: Receivable) =>
    (timeOf(other) ?? 0) - (timeOf(one) ?? 0);

/** The traveller's own, the one that begins last in front. */
export const getReceivables = createSelector(getShownReceivables, (receivables) =>
  [...receivables].sort(latestFirst(getBegin)),
);

/** Those for the lists, as what has become of their orders shows them. What is stored keeps the service's words. */
export const getListedReceivables = createSelector([getReceivables, getOrdersById], (receivables, orders) =>
  receivables.flatMap((one) => asOrdered(one, orders[orderOf(one)]) ?? []),
);

export const getReceivablesByOrderId = createSelector(getShownReceivables, (receivables) => {
  const byOrder: Record<string, Receivable[]> = {};
  for (const receivable of receivables) {
    const { orderId } = receivable;
    if (orderId) byOrder[orderId] = [...(byOrder[orderId] ?? []), receivable];
  }
  return byOrder;
});

const MAX_RECENT_PRODUCTS = 3;

/** The ids of the products that were bought last, by which the service chooses its offers. */
export const getMostRecentPurchasesByProductId = createSelector(getReceivables, (receivables) =>
  receivables
    .filter(({ product }) => product)
    .filter((one, place, all) => all.findIndex(({ productId }) => productId === one.productId) === place)
    .filter(({ issuingDateTime }) => issuingDateTime)
    .sort(latestFirst(({ issuingDateTime }) => issuingDateTime))
    .flatMap(({ product }) => product?.id ?? [])
    .slice(0, MAX_RECENT_PRODUCTS),
);

const getMinute = () => Math.floor(Date.now() / 60_000);

/** Counts anew when a minute has passed, but not at every change of the state. */
export const getNumberForPurchasesDot = createSelector(
  [getListedReceivables, getMinute],
  (receivables) => getNumberOfActivePurchasesForNotificationDot(receivables),
  byTheClock,
);
