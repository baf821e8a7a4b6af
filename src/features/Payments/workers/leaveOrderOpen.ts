import { put } from 'typed-redux-saga';
import { syncOrdersInBackground } from '@/features/Purchases/state/purchases/actions';
import type { leaveOrderOpen } from '../state/actions';
import { showPurchaseStatus } from './paymentScreens';

/** The reducers have ended the checkout and the purchase, so the order can be watched. */
export function* leaveOrderOpenSaga({ payload: { orderId } }: ReturnType<typeof leaveOrderOpen>) {
  yield* put(syncOrdersInBackground());
  yield* put(showPurchaseStatus(orderId));
}
