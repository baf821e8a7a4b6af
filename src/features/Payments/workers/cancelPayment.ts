import { isAnyOf } from '@reduxjs/toolkit';
import { put, select, take } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { isUnanswered } from '@/errors/isUnanswered';
import { isOrderCanceled, isOrderPending } from '@/features/Purchases/rules/orderStatus';
import {
  cancelOrder,
  cancelOrderFailure,
  cancelOrderSuccess,
} from '@/features/Purchases/state/purchases/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { getNetworkState } from '@/store/app/selectors';
import { tell, tellUnanswered } from '../effects/alerts';
import type { Payment } from '../records';
import { isChargedAtOnce } from '../rules/paymentProducts';
import { isPaymentCancellable } from '../rules/paymentStatus';
import {
  type cancelPayment,
  cancelPaymentFailure,
  cancelPaymentPending,
  cancelPaymentSuccess,
  leaveOrderOpen,
  syncPayment,
} from '../state/actions';
import { getProductOfPayment } from '../state/methodSelectors';
import { getMerchantActionsByPaymentId } from '../state/selectors';
import { askOrder } from './askOrder';
import { moveOnTo } from './paymentScreens';
import { syncPaymentSaga } from './syncPayment';

type Request = ReturnType<typeof cancelPayment>['payload'];

/** A card without a page is charged at once, whatever the provider calls its payment for now. */
function* isSurelyUnpaid(payment: Payment | null) {
  if (!payment || !isPaymentCancellable(payment)) return false;
  const hasNextStep = payment.id in (yield* select(getMerchantActionsByPaymentId));
  return hasNextStep || !isChargedAtOnce(yield* select(getProductOfPayment, payment));
}

/**
 * The sales service cancels a paid order as readily as another, so only what it and the provider say just now counts.
 * The order may be ready while the provider does not tell of the payment yet.
 */
function* cancelIfUnpaid({ paymentId, orderId }: Request) {
  const payment = yield* syncPaymentSaga(syncPayment({ id: paymentId }));
  const order = yield* askOrder(orderId);
  if (!order || (!payment && isOrderPending(order))) return 'unanswered';
  if (!(yield* isSurelyUnpaid(payment))) return 'kept';
  if (isOrderCanceled(order)) return 'cancelled';
  if (!isOrderPending(order)) return 'kept';
  yield* put(cancelOrder({ orderId }));
  const outcome = yield* take(isAnyOf(cancelOrderSuccess, cancelOrderFailure));
  if (cancelOrderSuccess.match(outcome)) return 'cancelled';
  return isUnanswered(outcome.payload.error) ? 'unanswered' : 'failed';
}

const notices = {
  cancelled: 'purchases.cancelOrderAlert',
  kept: 'purchases.cancelOrderFailedAlert',
  failed: 'purchases.cancelOrderFailedAlert',
} as const;

export function* cancelPaymentSaga({ payload }: ReturnType<typeof cancelPayment>) {
  const { orderId, cancelledOnReceivable, showLoading } = payload;
  yield* put(cancelPaymentPending());
  const attempt = cancelIfUnpaid(payload);
  const outcome = yield* showLoading || cancelledOnReceivable ? whileLoading(attempt) : attempt;
  // Without a message: the checkout would take one for its own failure to load the ways to pay.
  const isSettled = outcome === 'cancelled' || outcome === 'kept';
  yield* put(isSettled ? cancelPaymentSuccess() : cancelPaymentFailure(''));

  if (!cancelledOnReceivable) {
    // What is not cancelled may still be paid: no way leads from it to a second payment.
    if (outcome === 'cancelled') yield* moveOnTo(TicketingRoutes.Checkout);
    else yield* put(leaveOrderOpen({ orderId }));
  } else if (outcome === 'unanswered') {
    void tellUnanswered((yield* select(getNetworkState))?.isConnected === false);
  } else void tell(notices[outcome]);
}
