import { put, select } from 'typed-redux-saga';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { countsAsAsked } from '@/store/app/selectors';
import type { RootState } from '@/store/state';
import { fetchReceivables } from '../state/purchases/actions';
import { getAwaitedChanges, getPurchasesReducer, isLoadingReceivables } from '../state/purchases/selectors';
import { fetchTrivoIVouchers } from '../state/purchases/voucherActions';
import { isLoadingTrivoIVouchers } from '../state/purchases/voucherSelectors';
import { areSubscriptionsDue, isOverviewInSight, selectUnansweredOrder } from './pace';

const FRESH_MS = 5 * 60_000;

/** There is one, and it is young, or nobody could get a younger one of late. */
function isListFresh(state: RootState): boolean {
  const { timestampLastReceivableSync: syncedAt, receivablesFailedAt: failedAt } = getPurchasesReducer(state);
  if (syncedAt === null) return false;
  return Math.abs(Date.now() - syncedAt) <= FRESH_MS || (failedAt !== null && countsAsAsked(state, failedAt));
}

/**
 * Whenever the traveller turns to their purchases, a list that is not fresh is fetched. It brings the tickets that a
 * kill after the login has kept away, those that the service has listed late, and those from another phone.
 */
export function* refreshOverviewSaga() {
  if (!(yield* select(isOverviewInSight))) return;
  if (!(yield* select(isAuthenticated)) || (yield* select(isLoadingReceivables))) return;

  const isFresh = (yield* select(isListFresh)) && (yield* select(getAwaitedChanges)).length === 0;
  const areVouchersInUse = yield* areSubscriptionsDue();
  if (!isFresh || areVouchersInUse || (yield* selectUnansweredOrder()))
    yield* put(fetchReceivables({ isInBackground: true }));
  // Those that the order has used up must not stay on offer.
  if (areVouchersInUse) yield* put(fetchTrivoIVouchers({ isInBackground: true }));
}

/** A list that is on its way would come in the language of before, and count as fresh. */
export function* askInNewLanguageSaga() {
  if (yield* select(isLoadingReceivables)) yield* put(fetchReceivables({ isInBackground: true }));
  if (yield* select(isLoadingTrivoIVouchers)) yield* put(fetchTrivoIVouchers({ isInBackground: true }));
}
