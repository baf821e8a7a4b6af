import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, select, take } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import {
  cancelOrder,
  cancelOrderFailure,
  cancelOrderSuccess,
  syncOrder,
} from '@/features/Purchases/state/purchases/actions';
import { getOrderByOrderId } from '@/features/Purchases/state/purchases/selectors';
import { syncOrderSaga } from '@/features/Purchases/workers/syncOrders';
import { TicketingRoutes } from '@/navigation/routeNames';
import { tell } from '../effects/alerts';
import { isPaymentCancellable } from '../rules/paymentStatus';
import {
  type cancelPayment,
  cancelPaymentFailure,
  cancelPaymentPending,
  cancelPaymentSuccess,
  leaveOrderOpen,
  syncPayment,
} from '../state/actions';
import { moveOnTo } from './paymentScreens';
import { syncPaymentSaga } from './syncPayment';

type Request = ReturnType<typeof cancelPayment>['payload'];

/** The sales service cancels a paid order as readily as another, so only the provider's word of just now counts. */
function* cancelIfUnpaid({ paymentId, orderId, cancelledOnReceivable }: Request) {
  const payment = yield* syncPaymentSaga(syncPayment({ id: paymentId }));
  if (isPaymentCancellable(payment)) {
    // A logout has taken the order away, but not its payment, and only a stored one can be cancelled.
    if (!(yield* select(getOrderByOrderId, orderId))) yield* syncOrderSaga(syncOrder({ orderId }));
    yield* put(cancelOrder({ orderId }));
    const outcome = yield* take(isAnyOf(cancelOrderSuccess, cancelOrderFailure));
    return cancelOrderSuccess.match(outcome) ? 'cancelled' : 'failed';
  }
  // An order that is left open is fetched anyway.
  const isRefreshed = cancelledOnReceivable && (yield* syncOrderSaga(syncOrder({ orderId })));
  return isRefreshed ? 'keptAndRefreshed' : 'kept';
}

const notices = {
  cancelled: 'purchases.cancelOrderAlert',
  failed: 'purchases.cancelOrderFailedAlert',
  keptAndRefreshed: 'purchases.cancelOrderFailedAlert',
  kept: 'purchases.cancelOrderUpdateFailedAlert',
} as const;

export function* cancelPaymentSaga({ payload }: ReturnType<typeof cancelPayment>) {
  const { orderId, cancelledOnReceivable, showLoading } = payload;
  yield* put(cancelPaymentPending());
  const attempt = cancelIfUnpaid(payload);
  const outcome = yield* showLoading || cancelledOnReceivable ? whileLoading(attempt) : attempt;
  const hasFailed = outcome === 'failed';

  if (hasFailed && !cancelledOnReceivable) yield* call(() => tell('payments.errors.paymentFailed'));
  // Without a message: the checkout would take one for its own failure to load the ways to pay.
  yield* put(hasFailed ? cancelPaymentFailure('') : cancelPaymentSuccess());

  if (cancelledOnReceivable) void tell(notices[outcome]);
  else if (outcome === 'kept') yield* put(leaveOrderOpen({ orderId }));
  else yield* moveOnTo(TicketingRoutes.Checkout);
}
