import { delay, select, take } from 'typed-redux-saga';
import {
  getOrderEagerSyncInterval,
  getOrderMaxPendingTime,
  getTicketingOrderSyncInterval1,
  getTicketingOrderSyncInterval2,
} from '@/config/settings';
import { isPurchaseOpen } from '@/features/BuyTicket/state/selectors';
import { PurchasesRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { getAppState } from '@/store/app/selectors';
import type { RootState } from '@/store/state';
import { unique } from '@/utils/list';
import {
  awaitedUses,
  getIntervalForOrders,
  type OrderTimes,
  ordersOfLateTickets,
  recent,
} from '../rules/watching';
import {
  getAwaitedChanges,
  getOrderIdsForReceivablesToSync,
  getOrdersById,
  getReceivables,
  getUnansweredOrder,
  getUnansweredUses,
} from '../state/purchases/selectors';

/** What the traveller is waiting for after a start or a return goes first. */
export const PAUSE_MS = 5000;

/** The queue, the orders whose tickets it has missed, and those of the passes that may have new ones. */
export function* selectOrderIdsWithTicketsDue() {
  const missed = ordersOfLateTickets(yield* select(getReceivables), yield* select(getOrdersById));
  const changed = (yield* select(getAwaitedChanges)).map(({ orderId }) => orderId);
  return [...(yield* select(getOrderIdsForReceivablesToSync)), ...missed, ...changed].filter(unique);
}

/** The orders for uses of vouchers of which a new list may tell more than the last. */
export function* selectVoucherOrders() {
  return awaitedUses(recent(yield* select(getUnansweredUses)), yield* select(getReceivables));
}

export function* areSubscriptionsDue() {
  return (yield* selectVoucherOrders()).length > 0;
}

/** The press of late of which nobody knows whether it has made an order: a list may show that. */
export function* selectUnansweredOrder() {
  const press = yield* select(getUnansweredOrder);
  return press ? recent([press])[0] : undefined;
}

/**
 * For one thing that is watched: the seconds until it is asked about again, or `Infinity`. What is too old to be watched
 * is asked about ever more rarely until it is settled, but no longer than the pending time.
 */
export function createPauses() {
  let retrySeconds = getTicketingOrderSyncInterval1();
  let secondsLeft = getOrderMaxPendingTime();
  return (watched: readonly OrderTimes[], isSettled: boolean): number => {
    if (watched.length > 0)
      return getIntervalForOrders(
        watched,
        getOrderEagerSyncInterval(),
        getTicketingOrderSyncInterval1(),
        getTicketingOrderSyncInterval2(),
      );
    if (isSettled || secondsLeft === 0) return Infinity;
    const pause = Math.min(retrySeconds, secondsLeft);
    retrySeconds *= 2;
    secondsLeft -= pause;
    return pause;
  };
}

/** Waits for the next pass of a watching, and answers whether there is one. */
export function createPace() {
  const nextPause = createPauses();
  return function* untilNextPass(watched: readonly OrderTimes[], isAnswered: boolean) {
    const seconds = nextPause(watched, isAnswered);
    if (seconds === Infinity) return false;
    yield* delay(seconds * 1000);
    return true;
  };
}

/** Where it matters what is left on a pass. A trip leads to the second past the first. */
const overview: readonly string[] = [PurchasesRoutes.PurchasesOverView, PurchasesRoutes.ActivateTrip];

export const isOverviewInSight = (state: RootState): boolean =>
  overview.includes(getActiveRoute(state).routeName) && getAppState(state) === 'active';

/** A purchase that a link has led out of keeps no ticket waiting. */
export function* canSyncInBackgroundSaga() {
  return !(yield* select(isPurchaseOpen));
}

/** A pass that finds a purchase running is put off until that is over, however long it takes. */
export function* untilPurchaseIsOver() {
  while (!(yield* canSyncInBackgroundSaga())) yield* take('*');
}
