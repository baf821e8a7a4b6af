import { delay, select, take } from 'typed-redux-saga';
import {
  getOrderEagerSyncInterval,
  getOrderMaxPendingTime,
  getTicketingOrderSyncInterval1,
  getTicketingOrderSyncInterval2,
} from '@/config/settings';
import { isPurchasing } from '@/features/BuyTicket/state/selectors';
import { PurchasesRoutes } from '@/navigation/routeNames';
import { isRouteOpen } from '@/navigation/selectors';
import { filterOrdersBeforeMaxSyncTime, getIntervalForOrders, type OrderTimes } from '../rules/watching';
import { getOrderIdsForReceivablesToSync, getOrders, getPendingOrders } from '../state/purchases/selectors';

/** Those that are young enough to be watched. */
export const recent = <Timed extends OrderTimes>(orders: readonly Timed[]) =>
  filterOrdersBeforeMaxSyncTime(orders, getOrderMaxPendingTime());

/** The orders that a whole list of the service may not show yet. Its silence on them removes nothing. */
export function* selectNewOrderIds() {
  const orders = [...(yield* select(getPendingOrders)), ...recent(yield* select(getOrders))];
  return [...orders.map(({ id }) => id), ...(yield* select(getOrderIdsForReceivablesToSync))];
}

export function* untilNextPass(watched: readonly OrderTimes[]) {
  const seconds = getIntervalForOrders(
    watched,
    getOrderEagerSyncInterval(),
    getTicketingOrderSyncInterval1(),
    getTicketingOrderSyncInterval2(),
  );
  yield* delay(seconds * 1000);
}

/** A link can lead out of a purchase without ending it: that one keeps no ticket waiting. */
export function* canSyncInBackgroundSaga() {
  return !((yield* select(isPurchasing)) && (yield* select(isRouteOpen, PurchasesRoutes.NewPurchase)));
}

/** A pass that finds a purchase running is put off until that is over, however long it takes. */
export function* untilPurchaseIsOver() {
  while (!(yield* canSyncInBackgroundSaga())) yield* take('*');
}
