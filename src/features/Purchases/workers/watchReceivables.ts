import { delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { without } from '@/utils/list';
import { isCodeAwaited } from '../rules/codes';
import { isOrderCanceled, isOrderFailed, isReceivablePending, orderOf } from '../rules/orderStatus';
import { type OrderTimes, ordersOfUsedPasses, recent, withPassTickets } from '../rules/watching';
import {
  fetchCodes,
  fetchReceivablesForOrder,
  setOrderIdsForReceivablesToSync,
} from '../state/purchases/actions';
import {
  getAwaitedChanges,
  getOrderByOrderId,
  getOrderIdsForReceivablesToSync,
  getPassChanges,
  getReceivablesById,
} from '../state/purchases/selectors';
import { shouldFetchCodes } from './fetchCodes';
import { createPauses, selectOrderIdsWithTicketsDue, untilPurchaseIsOver } from './pace';
import { fetchReceivablesForOrderSaga, settleCodes } from './receivables';

/** Also those that are not shown: a cancelled ticket is not a missing one. */
function* selectReceivablesOf(orderId: string) {
  return Object.values(yield* select(getReceivablesById))
    .filter((one) => orderOf(one) === orderId)
    .flatMap(withPassTickets);
}

/**
 * The order's times, as long as its tickets may still come: those that are ready wait only for their codes, whatever
 * became of the order. Of one that is not stored, its tickets tell the age. A pass that was used a moment ago has new
 * ones, however old its order.
 */
function* selectIfPromising(orderId: string): SagaGenerator<OrderTimes[]> {
  const order = yield* select(getOrderByOrderId, orderId);
  const tickets = yield* selectReceivablesOf(orderId);
  if ((isOrderFailed(order) || isOrderCanceled(order)) && !tickets.some(isCodeAwaited)) return [];
  const itself: OrderTimes[] = recent([order ?? { creationDateTime: tickets[0]?.issuingDateTime }]);
  const used = ordersOfUsedPasses(yield* select(getPassChanges)).filter(({ id }) => id === orderId);
  return [...itself, ...used].slice(-1);
}

function* isAwaited(orderId: string) {
  const tickets = yield* selectReceivablesOf(orderId);
  const isOneMissing =
    tickets.length === 0 || tickets.some((one) => isReceivablePending(one) || isCodeAwaited(one));
  return isOneMissing || (yield* select(getAwaitedChanges)).some((change) => change.orderId === orderId);
}

/** The connection may be gone when a purchase ends, and with it the code of a ticket that is to be used by then. */
function* untilItsTurn(orderId: string) {
  if (!(yield* selectReceivablesOf(orderId)).some(isCodeAwaited)) yield* untilPurchaseIsOver();
}

type Watched = {
  /** The seconds until it is asked about again: `Infinity` once its tickets are here, or can't be expected any more. */
  pause: number;
  nextPause: ReturnType<typeof createPauses>;
  /** Whether something of it was bought or used a moment ago, when the watching began. */
  isNew?: boolean;
  hasReplied?: boolean;
  isRefused?: boolean;
  /** Whether only the list of all can tell the codes that it lacks. */
  isSilent?: boolean;
};

/** Fetches what is awaited of an order, and says when it is to be looked at again. */
function* follow(orderId: string, before: Watched): SagaGenerator<Watched> {
  const reply = (yield* isAwaited(orderId))
    ? yield* fetchReceivablesForOrderSaga(fetchReceivablesForOrder({ orderId, isInBackground: true }))
    : 'told';
  const isAnswered = reply === 'told';
  const hasReplied = reply !== 'unanswered';
  const isRefused = reply === 'refused';
  // One refusal may be a passing trouble. After two, nobody knows of a code on a travel card.
  if (isRefused && before.isRefused) yield* settleCodes(orderId);
  const times = (yield* isAwaited(orderId)) ? yield* selectIfPromising(orderId) : [];

  // Without an answer an order stays queued, however old: the next start or return asks again.
  if (isAnswered && times.length === 0) {
    const orderIds = without(yield* select(getOrderIdsForReceivablesToSync), orderId);
    yield* put(setOrderIdsForReceivablesToSync({ orderIds }));
  }
  const tickets = yield* selectReceivablesOf(orderId);
  const isOldCodeLate = !before.isNew && tickets.some(isCodeAwaited);
  const isUnknown = tickets.some(({ isCodeDue }) => isCodeDue);
  return {
    nextPause: before.nextPause,
    pause: before.nextPause(times, isAnswered && !isOldCodeLate),
    isNew: before.isNew || times.length > 0,
    hasReplied,
    isRefused,
    // A code that is drawn when it is first asked for, or a moment after a use, comes with the second answer.
    isSilent: hasReplied && (before.hasReplied || (isUnknown && times.length === 0)),
  };
}

/**
 * Watches the orders whose tickets or codes are due, each at its own pace: what was bought or used a moment ago is asked
 * about again and again, and all else ever more rarely, for half an hour at most.
 */
export function* syncReceivablesInBackgroundSaga() {
  const watched = new Map<string, Watched>();
  while (true) {
    const due = yield* selectOrderIdsWithTicketsDue();
    for (const orderId of due) {
      const order = watched.get(orderId) ?? { pause: 0, nextPause: createPauses() };
      if (order.pause > 0) continue;
      yield* untilItsTurn(orderId);
      if (!(yield* select(isAuthenticated))) return;
      watched.set(orderId, yield* follow(orderId, order));
    }
    if (yield* shouldFetchCodes(due.filter((id) => watched.get(id)?.isSilent))) yield* put(fetchCodes());

    const pause = Math.min(...due.map((id) => watched.get(id)?.pause ?? Infinity));
    if (pause === Infinity) return;
    yield* delay(pause * 1000);
    for (const order of watched.values()) order.pause -= pause;
  }
}
