import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { delay, put, select, take } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { CardDetails } from '@/features/Payments/records';
import {
  type CreatedPayment,
  cancelPayment,
  createPayment,
  createPaymentFailure,
  createPaymentSuccess,
  createPaymentUnanswered,
  leaveOrderOpen,
  processPayment,
} from '@/features/Payments/state/actions';
import { askOrder } from '@/features/Payments/workers/askOrder';
import { isOrderedHere, isOrderPending, isOrderReady } from '@/features/Purchases/rules/orderStatus';
import {
  cancelOrder,
  cancelOrderFailure,
  cancelOrderSuccess,
  createOrder,
  createOrderFailure,
  createOrderSuccess,
  syncOrdersInBackground,
} from '@/features/Purchases/state/purchases/actions';
import { getOrderByOrderId, getPurchasesById } from '@/features/Purchases/state/purchases/selectors';
import type { Order } from '@/features/Sales/records/orders';
import { showVoucherOrderSaga } from '@/features/Trivo/workers/showVoucherOrder';
import { translate } from '@/i18n/translate';
import { navigate, reset } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { saveToPay } from '@/store/saveNow';
import { needsPayment } from '../rules/order';
import {
  checkoutFailure,
  checkoutPending,
  checkoutSuccess,
  completePurchase,
  fetchMoreQuotesStart,
} from '../state/actions';

/** The service gets this long to issue free tickets before their status is shown. */
const HEAD_START_MS = 2000;

/** The last two end the checkout themselves: the payment of a voucher basket is a part of its order. */
const orderIsAnswered = isAnyOf(createOrderSuccess, createOrderFailure, checkoutFailure, leaveOrderOpen);
const paymentIsAnswered = isAnyOf(createPaymentSuccess, createPaymentFailure, createPaymentUnanswered);
const cancellingIsAnswered = isAnyOf(cancelOrderSuccess, cancelOrderFailure);

const checkoutError = (message?: string, messageKey?: string | null) =>
  new OrvelError(ErrorTypes.SALES_CHECKOUT_ERROR, {
    category: ErrorCategories.UNKNOWN,
    message,
    messageKey,
  });

/** Hands a step to another feature's worker, which bounds its requests and puts exactly one outcome. */
function* outcomeOf(request: Action, isOutcome: (action: Action) => boolean) {
  yield* put(request);
  return yield* take<Action>(isOutcome);
}

/**
 * Ends a checkout whose payment has failed, by a throw: the basket can be ordered anew. A pending order of this device
 * is cancelled, and any other left to time out. But one that turns out to be ready was paid: its status is shown.
 */
function* giveUp({ id: orderId }: Order, reason?: string) {
  const order = yield* askOrder(orderId);
  if (order && isOrderedHere(order) && isOrderPending(order))
    yield* outcomeOf(cancelOrder({ orderId }), cancellingIsAnswered);
  if (!isOrderReady(yield* select(getOrderByOrderId, orderId))) throw checkoutError(reason);
  yield* put(leaveOrderOpen({ orderId }));
}

function* handOver(order: Order, createdPayment: CreatedPayment) {
  const { payment, merchantAction, orderId } = createdPayment;
  yield* put(checkoutSuccess({ order, createdPayment }));
  // The phone may end the app while the traveller is at the bank. A card that is charged already just goes on.
  if (merchantAction && !(yield* saveToPay())) {
    yield* put(showToast({ text: translate('checkout.errors.undefined') }));
    yield* put(cancelPayment({ paymentId: payment.id, orderId }));
  } else yield* put(processPayment({ payment, orderId, fetchPayment: false }));
}

function* pay(order: Order, cardDetails?: CardDetails) {
  // No money moves for an order that the next start would not know of. A browser that keeps nothing pays too.
  if (!(yield* saveToPay())) {
    yield* giveUp(order, 'The order could not be saved');
    return;
  }
  // While its answer was late, another tab may have found the order, and paid it: saving has brought that here.
  if (order.id in (yield* select(getPurchasesById))) {
    yield* put(leaveOrderOpen({ orderId: order.id }));
    return;
  }

  const outcome = yield* outcomeOf(createPayment({ cardDetails }), paymentIsAnswered);
  if (createPaymentSuccess.match(outcome)) yield* handOver(order, outcome.payload);
  else if (createPaymentUnanswered.match(outcome)) yield* put(leaveOrderOpen({ orderId: order.id }));
  else yield* giveUp(order);
}

/** Nothing is left to pay: it was free, or is paid already, as on the vouchers' page. */
function* completeOrder({ order, usageAgreements }: ReturnType<typeof createOrderSuccess>['payload']) {
  yield* put(checkoutSuccess({ order }));
  yield* put(completePurchase());
  triggerHaptic(HapticEvents.SALES_SUCCESSFUL_PAYMENT);
  yield* delay(HEAD_START_MS);
  yield* put(syncOrdersInBackground());
  if (usageAgreements) {
    yield* showVoucherOrderSaga({ purchaseOrder: usageAgreements, freeTicket: true });
    return;
  }
  const params = { purchaseId: order.id, freeTicket: true };
  yield* put(reset([{ routeName: 'App' }, { routeName: TicketingRoutes.PurchaseStatus, params }]));
}

/**
 * Orders the basket, for what the button says, and hands the order to the payment. What that takes is the order's own
 * price, which may be lower. It throws only when nothing was paid.
 */
export function* placeOrderSaga(cost: number, cardDetails?: CardDetails) {
  yield* put(checkoutPending());
  triggerHaptic(HapticEvents.SALES_START_PAYMENT);
  yield* put(navigate(TicketingRoutes.PaymentProcessing));

  const outcome = yield* outcomeOf(createOrder(), orderIsAnswered);
  if (createOrderFailure.match(outcome)) {
    // The service refuses a price that has changed since. If the new one can't be had, the old quotes stay.
    yield* put(fetchMoreQuotesStart());
    throw checkoutError('Create order failed', outcome.payload.messageKey);
  }
  if (!createOrderSuccess.match(outcome)) return;
  const { order, usageAgreements } = outcome.payload;
  const isPaid = usageAgreements || isOrderReady(order) || !needsPayment(order.price?.amount ?? cost);
  yield* isPaid ? completeOrder(outcome.payload) : pay(order, cardDetails);
}
