import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Receivable } from '@/features/Sales/records/orders';
import { saveNow } from '@/store/saveNow';
import { withAnswer, withOrderAsked, withWholeList } from '../rules/receivables';
import * as actions from '../state/purchases/actions';
import {
  getPurchasesReducer,
  getReceivables,
  getReceivablesById,
  isLoadingReceivables,
} from '../state/purchases/selectors';
import { askSales, notSignedIn } from './askSales';
import { selectOrderIdsWithTicketsDue } from './pace';

const type = ErrorTypes.SALES_FETCH_RECEIVABLES;

/** On a poor line, hundreds of tickets take that long, and so do the codes of all rides on a pass. */
export const LONG_ANSWER_MS = 60_000;

/** Stores what an answer about some orders or passes tells. What the traveller is not shown goes then. */
export function* mergeReceivablesSaga({ receivables }: { receivables: readonly Receivable[] }) {
  if (receivables.length === 0) return;
  const stored = yield* select(getReceivables);
  yield* put(actions.setReceivables({ receivables: withAnswer(stored, receivables) }));
}

/** Answers whether the service has spoken. */
export function* fetchReceivablesSaga(
  { payload }: ReturnType<typeof actions.fetchReceivables>,
  timeoutMs = LONG_ANSWER_MS,
) {
  yield* put(actions.syncReceivablesPending());
  // What another tab has saved before the question would else come after it, and be taken for newer than the answer.
  yield* saveNow();
  let hasAnswered = false;
  const timestampLastReceivableSync = Date.now();
  try {
    const { receivables: whenAsked, travellerId } = yield* select(getPurchasesReducer);
    const ifEmpty = 'No receivables fetched from API';
    const list = yield* askSales(salesApi.receivables.getByCustomer, {
      type,
      ifEmpty,
      showLoginNeededAlert: !payload.isInBackground,
      timeoutMs,
    });
    hasAnswered = true;
    // What it has saved since is newer than the answer. That may be a logout.
    yield* saveNow();
    if ((yield* select(getPurchasesReducer)).travellerId !== travellerId) throw notSignedIn(type);
    // No word of the service is trusted to take all tickets away.
    if (list.receivables.length === 0) throw new Error(ifEmpty);

    const receivables = withWholeList(yield* select(getPurchasesReducer), whenAsked, list);
    const { hasGaps } = list;
    yield* put(actions.syncReceivablesSuccess({ receivables, hasGaps, timestampLastReceivableSync }));
    if ((yield* selectOrderIdsWithTicketsDue()).length > 0) yield* put(actions.syncReceivablesInBackground());
    return true;
  } catch (failure) {
    const { message } = toOrvelError(failure, type);
    yield* put(actions.syncReceivablesFailure({ message, hasAnswered, failedAt: Date.now() }));
    return false;
  }
}

/** Every refresh of the tokens looks like a login, also the one that a running fetch is waiting for. */
export function* fetchAfterLoginSaga() {
  if (!(yield* select(isLoadingReceivables))) yield* put(actions.fetchReceivables({ isInBackground: true }));
}

/** The order has told what it knows. */
export function* settleCodes(orderId: string) {
  const stored = Object.values(yield* select(getReceivablesById));
  yield* put(actions.setReceivables({ receivables: withOrderAsked(stored, orderId) }));
}

/** "told" may be that the order has no receivables, and "refused" that there is no such order. */
type Reply = 'told' | 'refused' | 'unanswered';

export function* fetchReceivablesForOrderSaga({
  payload,
}: ReturnType<typeof actions.fetchReceivablesForOrder>): SagaGenerator<Reply> {
  const { orderId, isInBackground } = payload;
  const message = 'No receivables found in response.';
  const askedAt = Date.now();
  yield* put(actions.fetchReceivablesForOrderPending());
  try {
    const receivables = yield* askSales(
      (customerId, asker) => salesApi.receivables.getByOrder(orderId, customerId, asker),
      {
        type,
        ifLate: message,
        ifEmpty: message,
        showLoginNeededAlert: !isInBackground,
        timeoutMs: LONG_ANSWER_MS,
      },
    );
    yield* mergeReceivablesSaga({ receivables });
    yield* settleCodes(orderId);
    yield* put(
      receivables.length > 0
        ? actions.fetchReceivablesForOrderSuccess({ orderId, receivables, askedAt })
        : actions.fetchReceivablesForOrderFailure({ orderId, message }),
    );
    return 'told';
  } catch (failure) {
    const { httpStatusCode, message: reason } = toOrvelError(failure, type);
    yield* put(actions.fetchReceivablesForOrderFailure({ orderId, message: reason }));
    return httpStatusCode === 200 ? 'refused' : 'unanswered';
  }
}
