import { put, select } from 'typed-redux-saga';
import { getCurrentOrderId, isLoadingCheckout } from '@/features/BuyTicket/state/selectors';
import { syncOrdersInBackground } from '@/features/Purchases/state/purchases/actions';
import { showVoucherOrderSaga } from '@/features/Trivo/workers/showVoucherOrder';
import { leaveOrderOpen } from '../state/actions';
import { isKeptWaiting, isPaymentPageOpen, showPurchaseStatus } from './paymentScreens';

/** The reducers have ended the checkout and the purchase, so the order can be watched. */
export function* leaveOrderOpenSaga({ payload }: ReturnType<typeof leaveOrderOpen>) {
  yield* put(syncOrdersInBackground());
  yield* 'orderId' in payload
    ? put(showPurchaseStatus(payload.orderId))
    : showVoucherOrderSaga({ freeTicket: payload.isPaid });
}

/** A logout takes the order and the current payment away. A checkout that still runs leads on by itself. */
export function* leavePaymentAtLogoutSaga() {
  const orderId = yield* select(getCurrentOrderId);
  const isPaying = (yield* select(isKeptWaiting)) || (yield* select(isPaymentPageOpen));
  if (orderId && isPaying && !(yield* select(isLoadingCheckout))) yield* put(leaveOrderOpen({ orderId }));
}
