import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { salesApi } from '@/features/Sales/api/salesApi';
import { isCodeUntold } from '../rules/codes';
import { orderOf } from '../rules/orderStatus';
import { withCodes } from '../rules/receivables';
import { isWithin, withPassTickets } from '../rules/watching';
import { setReceivables, syncCodesEnd } from '../state/purchases/actions';
import { getCodesAskedAt, getReceivablesById } from '../state/purchases/selectors';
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

/** The first time at once, and then only while the traveller looks at what they have bought. */
export function* shouldFetchCodes(orderIds: readonly string[]) {
  const askedAt = yield* select(getCodesAskedAt);
  const isTime =
    askedAt === null || (!isWithin(PAUSE_SECONDS, askedAt) && (yield* select(isOverviewInSight)));
  return isTime && (yield* isOneUntold(orderIds));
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
