import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { salesApi } from '@/features/Sales/api/salesApi';
import { isCodeUntold } from '../rules/codes';
import { orderOf } from '../rules/orderStatus';
import { withCodes } from '../rules/receivables';
import { isWithin, withPassTickets } from '../rules/watching';
import { setReceivables, syncCodesEnd } from '../state/purchases/actions';
import { getCodesAskedAt, getPassChanges, getReceivablesById } from '../state/purchases/selectors';
import { askSales } from './askSales';
import { isOverviewInSight, untilPurchaseIsOver } from './pace';

/** Hundreds of codes are megabytes. */
const ANSWER_MS = 5 * 60_000;
const PAUSE_SECONDS = 5 * 60;

/** Whether an order that has answered doesn't tell the code of a ticket that is shown by it. */
function* isOneUntold(orderIds: readonly string[]) {
  const all = Object.values(yield* select(getReceivablesById));
  return all.some((one) => orderIds.includes(orderOf(one)) && withPassTickets(one).some(isCodeUntold));
}

/**
 * At once for the first time, and after a use. Then only while the traveller looks at what they have bought: ever more
 * rarely, since a code may be drawn some seconds after the use.
 */
function* isTimeForCodes(orderIds: readonly string[]) {
  const askedAt = yield* select(getCodesAskedAt);
  const changes = yield* select(getPassChanges);
  const uses = changes.filter(({ orderId, sentAt }) => orderIds.includes(orderId) && sentAt <= Date.now());
  const usedAt = Math.max(0, ...uses.map(({ sentAt }) => sentAt));
  if (askedAt === null || askedAt < usedAt) return true;
  const pause = Math.min((2 * (askedAt - usedAt)) / 1000, PAUSE_SECONDS);
  return !isWithin(pause, askedAt) && (yield* select(isOverviewInSight));
}

/** Whether the list of all is to tell the codes on which these orders are silent. */
export function* shouldFetchCodes(orderIds: readonly string[]) {
  return (yield* isTimeForCodes(orderIds)) && (yield* isOneUntold(orderIds));
}

/** Asks for the list of all with its codes, which stands in the way of nothing else. */
export function* fetchCodesSaga() {
  yield* untilPurchaseIsOver();
  try {
    const { receivables } = yield* askSales(salesApi.receivables.getWithCodes, {
      type: ErrorTypes.SALES_FETCH_RECEIVABLES,
      timeoutMs: ANSWER_MS,
    });
    const stored = Object.values(yield* select(getReceivablesById));
    yield* put(setReceivables({ receivables: withCodes(stored, receivables) }));
  } catch {
    // It has to wait for its next time as well: on a poor line it would keep all else from coming.
  }
  yield* put(syncCodesEnd({ askedAt: Date.now() }));
}
