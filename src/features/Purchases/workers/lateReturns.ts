import { put, select } from 'typed-redux-saga';
import { lateReturns } from '@/platform/lateReturns';
import { saveNow } from '@/store/saveNow';
import { isWithin } from '../rules/watching';
import { updateUses } from '../state/purchases/actions';
import { getUnansweredUses } from '../state/purchases/selectors';

/** As long as an order may still be paid in a window that outlives this run of the app. */
export function* awaitLateReturnsSaga() {
  // What has come back is dropped there, and the tab may be loaded anew before it is saved here.
  yield* saveNow();
  const unpaid = (yield* select(getUnansweredUses)).filter(
    ({ isFree, orderedAt }) => !isFree && isWithin(86_400, orderedAt),
  );
  lateReturns.awaitFor(unpaid.flatMap(({ tab }) => tab ?? []));
}

/** Takes over which payments have come back since. The next one of this tab must not be taken for an earlier one. */
export function* hearOfLateReturns() {
  for (const { orderedAt, tab } of yield* select(getUnansweredUses)) {
    const paymentId = tab && lateReturns.idFor(tab);
    if (paymentId) yield* put(updateUses({ orderedAt, paymentId, tab: undefined }));
    else if (tab && tab === lateReturns.tab) yield* put(updateUses({ orderedAt, tab: undefined }));
  }
}
