import { delay, put, select } from 'typed-redux-saga';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { getAppState } from '@/store/app/selectors';
import { fetchReceivables } from '../state/purchases/actions';
import { fetchTrivoIVouchers } from '../state/purchases/voucherActions';
import { areSubscriptionsDue, createPace, PAUSE_MS, selectVoucherOrders, untilPurchaseIsOver } from './pace';
import { fetchReceivablesSaga } from './receivables';

/** Fetches the list until it shows what a voucher basket has brought: that may be only once it is carried out. */
export function* watchSubscriptionsSaga() {
  const untilNextPass = createPace();
  yield* delay(PAUSE_MS);
  while (true) {
    yield* untilPurchaseIsOver();
    if (!(yield* areSubscriptionsDue())) return;
    if (!(yield* select(isAuthenticated)) || (yield* select(getAppState)) !== 'active') return;
    yield* fetchReceivablesSaga(fetchReceivables({ isInBackground: true }));
    // The vouchers that are used up must not stay on offer.
    if (!(yield* areSubscriptionsDue())) yield* put(fetchTrivoIVouchers({ isInBackground: true }));
    yield* untilNextPass(yield* selectVoucherOrders(), true);
  }
}
