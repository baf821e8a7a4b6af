import { put, select } from 'typed-redux-saga';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { without } from '@/utils/list';
import { areReceivablesAwaited, isOrderCanceled, isOrderFailed } from '../rules/orderStatus';
import { type OrderTimes, ordersOfUsedPasses, recent, withPassTickets } from '../rules/watching';
import { fetchReceivablesForOrder, setOrderIdsForReceivablesToSync } from '../state/purchases/actions';
import {
  getAwaitedChanges,
  getOrderByOrderId,
  getOrderIdsForReceivablesToSync,
  getPassChanges,
  getReceivablesById,
} from '../state/purchases/selectors';
import { createPace, selectOrderIdsWithTicketsDue, untilPurchaseIsOver } from './pace';
import { fetchReceivablesForOrderSaga } from './receivables';

/** Also those that are not shown: a cancelled ticket is not a missing one. */
function* selectReceivablesOf(orderId: string) {
  return Object.values(yield* select(getReceivablesById)).filter((one) => one.orderId === orderId);
}

/**
 * The order's times, as long as its tickets may still come. Of one that is not stored, its tickets tell the age. A
 * pass that was used a moment ago has new ones, however old its order.
 */
function* selectIfPromising(orderId: string) {
  const order = yield* select(getOrderByOrderId, orderId);
  if (isOrderFailed(order) || isOrderCanceled(order)) return undefined;
  const [first] = yield* selectReceivablesOf(orderId);
  const itself: OrderTimes[] = recent([order ?? { creationDateTime: first?.issuingDateTime }]);
  const used = ordersOfUsedPasses(yield* select(getPassChanges)).filter(({ id }) => id === orderId);
  return [...itself, ...used].at(-1);
}

function* isAwaited(orderId: string) {
  const isNew = areReceivablesAwaited((yield* selectReceivablesOf(orderId)).flatMap(withPassTickets));
  return isNew || (yield* select(getAwaitedChanges)).some((change) => change.orderId === orderId);
}

/** The connection may be gone when a purchase ends, and with it the code of a ticket that is to be used by then. */
function* untilItsTurn(orderId: string) {
  const tickets = (yield* selectReceivablesOf(orderId)).flatMap(withPassTickets);
  if (!tickets.some(({ isCodeDue }) => isCodeDue)) yield* untilPurchaseIsOver();
}

/** Fetches what is awaited of an order. Its times are given as long as it is to be watched. */
function* follow(orderId: string) {
  const isAnswered =
    !(yield* isAwaited(orderId)) ||
    (yield* fetchReceivablesForOrderSaga(fetchReceivablesForOrder({ orderId, isInBackground: true })));
  const times = (yield* isAwaited(orderId)) ? yield* selectIfPromising(orderId) : undefined;

  // Without an answer an order stays queued, however old: the next start or return asks again.
  if (isAnswered && !times) {
    const orderIds = without(yield* select(getOrderIdsForReceivablesToSync), orderId);
    yield* put(setOrderIdsForReceivablesToSync({ orderIds }));
  }
  return { isAnswered, times };
}

/** Watches the queued orders until their tickets are there, or can't be expected any more. */
export function* syncReceivablesInBackgroundSaga() {
  const untilNextPass = createPace();
  const done = new Set<string>();
  while (true) {
    const watched: OrderTimes[] = [];
    const open = (yield* selectOrderIdsWithTicketsDue()).filter((id) => !done.has(id));
    for (const orderId of open) {
      yield* untilItsTurn(orderId);
      if (!(yield* select(isAuthenticated))) return;
      const { isAnswered, times } = yield* follow(orderId);
      if (times) watched.push(times);
      else if (isAnswered) done.add(orderId);
    }
    const isAnswered = open.every((id) => done.has(id));
    if (!(yield* untilNextPass(watched, isAnswered))) return;
  }
}
