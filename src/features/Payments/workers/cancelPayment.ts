import { isAnyOf } from '@reduxjs/toolkit';
import { call, put, select, take } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { isOrderPending } from '@/features/Purchases/rules/orderStatus';
import {
  cancelOrder,
  cancelOrderFailure,
  cancelOrderSuccess,
} from '@/features/Purchases/state/purchases/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { tell } from '../effects/alerts';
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

/** But for a card without a page: that is charged at once, whatever the provider calls its payment for now. */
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
  if (!order) return 'kept';
  if (!(yield* isSurelyUnpaid(payment)) || !isOrderPending(order)) return 'keptAndRefreshed';
  yield* put(cancelOrder({ orderId }));
  const outcome = yield* take(isAnyOf(cancelOrderSuccess, cancelOrderFailure));
  return cancelOrderSuccess.match(outcome) ? 'cancelled' : 'failed';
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
  else if (outcome === 'kept' || outcome === 'keptAndRefreshed') yield* put(leaveOrderOpen({ orderId }));
  else yield* moveOnTo(TicketingRoutes.Checkout);
}
