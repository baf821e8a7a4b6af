import { put, select } from 'typed-redux-saga';
import { getCurrentOrderId, isLoadingCheckout } from '@/features/BuyTicket/state/selectors';
import { syncOrdersInBackground } from '@/features/Purchases/state/purchases/actions';
import { leaveOrderOpen } from '../state/actions';
import { isKeptWaiting, isPaymentPageOpen, showPurchaseStatus } from './paymentScreens';

/** The reducers have ended the checkout and the purchase, so the order can be watched. */
export function* leaveOrderOpenSaga({ payload: { orderId } }: ReturnType<typeof leaveOrderOpen>) {
  yield* put(syncOrdersInBackground());
  yield* put(showPurchaseStatus(orderId));
}

/** A logout takes the order and the current payment away. A checkout that still runs leads on by itself. */
export function* leavePaymentAtLogoutSaga() {
  const orderId = yield* select(getCurrentOrderId);
  const isPaying = (yield* select(isKeptWaiting)) || (yield* select(isPaymentPageOpen));
  if (orderId && isPaying && !(yield* select(isLoadingCheckout))) yield* put(leaveOrderOpen({ orderId }));
}
