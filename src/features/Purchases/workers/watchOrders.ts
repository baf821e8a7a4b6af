import { delay, put, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { getSignedInUser, isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import type { Order } from '@/features/Sales/records/orders';
import { getAppState } from '@/store/app/selectors';
import { isOrderedHere } from '../rules/orderStatus';
import { recent } from '../rules/watching';
import {
  fetchReceivables,
  syncOrder,
  syncOrdersInBackground,
  syncReceivablesInBackground,
} from '../state/purchases/actions';
import {
  getPendingOrders,
  getTimestampLastReceivableSync,
  isLoadingReceivables,
} from '../state/purchases/selectors';
import {
  createPace,
  PAUSE_MS,
  selectOrderIdsWithTicketsDue,
  selectUnansweredOrder,
  untilPurchaseIsOver,
} from './pace';
import { LONG_ANSWER_MS } from './receivables';
import { syncOrderSaga, syncOrdersSaga } from './syncOrders';

/** Answers whether nothing is left unanswered. */
function* refresh([first, ...others]: readonly Order[], timeoutMs: number) {
  if (others.length > 0) return yield* syncOrdersSaga(undefined, timeoutMs);
  return !first || (yield* syncOrderSaga(syncOrder({ orderId: first.id }), timeoutMs));
}

/**
 * Gets one answer about every pending order, whatever its age, and then asks again and again about those that are
 * young enough, until they are settled or no longer so. A pass that fails changes nothing in that.
 */
export function* syncOrdersInBackgroundSaga() {
  const untilNextPass = createPace();
  let givenUp: string[] = [];
  let timeoutMs = getTicketingRequestTimeout();
  while (true) {
    yield* untilPurchaseIsOver();
    if (!(yield* select(isAuthenticated))) return;
    const isAnswered = yield* refresh(
      (yield* select(getPendingOrders)).filter(({ id }) => !givenUp.includes(id)),
      timeoutMs,
    );
    // On a poor line no answer may come in the usual time, but one that is lost must not hold up the next for long.
    if (!isAnswered) timeoutMs = Math.min(2 * timeoutMs, LONG_ANSWER_MS);

    const pending = yield* select(getPendingOrders);
    const watched = recent(pending);
    if (isAnswered) givenUp = pending.filter((order) => !watched.includes(order)).map(({ id }) => id);
    if (!(yield* untilNextPass(watched, isAnswered))) return;
  }
}

function* isListMissing() {
  return !(yield* select(isLoadingReceivables)) && (yield* select(getTimestampLastReceivableSync)) === null;
}

/** Takes up the watching that a kill, or a time out of sight or without a connection, has broken off. */
export function* purchasesAppStateSaga() {
  yield* delay(PAUSE_MS);
  const user = yield* select(getSignedInUser);
  if (!user || (yield* select(getAppState)) !== 'active') return;

  const isOwn = (order: Order) => (order.customer ? order.customer.id === user.id : isOrderedHere(order));
  if ((yield* select(getPendingOrders)).some(isOwn)) yield* put(syncOrdersInBackground());
  else if ((yield* selectOrderIdsWithTicketsDue()).length > 0) yield* put(syncReceivablesInBackground());
  // A kill can come between a login, or the use of a pass, and the list. Later there may be no connection.
  else if (yield* isListMissing()) yield* put(fetchReceivables({ isInBackground: true }));
  if (yield* selectUnansweredOrder()) yield* put(fetchReceivables({ isInBackground: true }));
}
