import { call, put, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { setOrderId } from '@/features/BuyTicket/state/actions';
import { getCurrentOrderId } from '@/features/BuyTicket/state/selectors';
import { syncOrder } from '@/features/Purchases/state/purchases/actions';
import { getOrderByOrderId } from '@/features/Purchases/state/purchases/selectors';
import { syncOrderSaga } from '@/features/Purchases/workers/syncOrders';
import { translate } from '@/i18n/translate';
import { handleDeeplink, navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { reportFailure } from '@/store/watch';
import { askToCancelPayment, tell } from '../effects/alerts';
import type { MerchantAction, Payment } from '../records';
import { isPageAddress } from '../rules/addresses';
import { isWaitingForTraveller } from '../rules/paymentStatus';
import * as actions from '../state/actions';
import {
  getMerchantActionsByPaymentId,
  getPaymentsById,
  shouldSyncPendingPaymentOnAppState,
} from '../state/selectors';
import { isKeptWaiting, isPaymentPageOpen, moveOnTo } from './paymentScreens';
import { syncPaymentSaga } from './syncPayment';

/** When the fetch fails, the record that there is has to do. */
function* findPayment({ payment: given, id = given?.id, fetchPayment = true }: actions.ProcessRequest) {
  if (!id) throw new Error('Nor ID, nor payment has been found to process the payment');
  const isFetched = fetchPayment || !given;
  const fetched = isFetched ? yield* syncPaymentSaga(actions.syncPayment({ id })) : null;
  const payment: Payment | undefined = given ?? fetched ?? (yield* select(getPaymentsById))[id];
  return { payment, isOutdated: isFetched && !fetched };
}

function* handOverToBankApp(url: string) {
  yield* put(actions.toggleShouldSyncPendingPaymentOnAppState({ shouldSync: true }));
  yield* put(actions.setPaymentRedirectURL({ url }));
  yield* put(actions.togglePaymentRedirectModal({ isVisible: true }));
  yield* put(handleDeeplink({ url }));
}

/** The payment waits for the traveller, who can't get to it. So nothing is taken. */
function* tellThatItLeadsNowhere() {
  triggerHaptic(HapticEvents.SALES_PAYMENT_FAILED);
  yield* call(() => tell('payments.errors.paymentFailed'));
  if (yield* select(isKeptWaiting)) yield* moveOnTo(TicketingRoutes.Checkout);
}

function* followMerchantAction({ id }: Payment, orderId: string) {
  // The way back goes by these two, and a link may have started another purchase while the payment was created.
  yield* put(setOrderId({ orderId }));
  yield* put(actions.setCurrentPaymentId(id));

  const action: MerchantAction | undefined = (yield* select(getMerchantActionsByPaymentId))[id];
  const isToPage = action?.actionType === 'REDIRECT';
  if (!action || (isToPage && !isPageAddress(action.redirectData?.redirectURL))) {
    yield* tellThatItLeadsNowhere();
  } else if (isToPage) {
    yield* put(navigate(TicketingRoutes.PaymentWebView));
  } else if (action.actionType === 'SHOW_FORM') {
    const link = action.showData?.find(({ key }) => key === 'URLINTENT')?.value;
    yield* link ? handOverToBankApp(link) : moveOnTo(TicketingRoutes.CreditCardInformation);
  }
}

/** Answers whether another worker has taken over. */
function* takeNextStep(request: actions.ProcessRequest, orderId: string) {
  const { shouldHandleRedirect = true, attemptToCancel, showLoading } = request;
  const { payment, isOutdated } = yield* showLoading
    ? whileLoading(findPayment(request))
    : findPayment(request);
  const order = yield* select(getOrderByOrderId, orderId);
  if (!payment || !order) {
    // Not even the question can be asked, so the payment page would be a trap.
    if (yield* select(isPaymentPageOpen)) yield* put(actions.leaveOrderOpen({ orderId }));
    return false;
  }

  if (!isWaitingForTraveller(payment) || order.status !== 'PENDING') {
    yield* put(actions.togglePaymentRedirectModal({ isVisible: false }));
    yield* put(actions.toggleShouldSyncPendingPaymentOnAppState({ shouldSync: false }));
    if (yield* select(isPaymentPageOpen)) yield* moveOnTo(TicketingRoutes.PaymentProcessing);
    yield* put(actions.completePayment({ payment, order }));
    return true;
  }

  if (shouldHandleRedirect) {
    // Whoever comes from the provider's page has most likely paid: an old record does not send them back there.
    if (!isOutdated || !(yield* select(isKeptWaiting))) yield* followMerchantAction(payment, orderId);
  } else if (attemptToCancel && (yield* call(askToCancelPayment))) {
    yield* put(actions.cancelPayment({ paymentId: payment.id, orderId }));
    return true;
  }
  return false;
}

/** Unless a bank app is awaited, nobody stays on the processing screen for a payment that nothing follows. */
export function* processPaymentSaga({ payload }: ReturnType<typeof actions.processPayment>) {
  const orderId = payload.orderId ?? (yield* select(getCurrentOrderId));
  if (!orderId) return;
  try {
    if (yield* takeNextStep(payload, orderId)) return;
  } catch (failure) {
    yield* reportFailure('processPaymentSaga', failure);
  }
  if ((yield* select(isKeptWaiting)) && !(yield* select(shouldSyncPendingPaymentOnAppState))) {
    yield* put(actions.leaveOrderOpen({ orderId }));
  }
}

/** Takes up a payment again that was left waiting, once it is known whether its order can still be paid. */
export function* continuePaymentSaga({ payload }: ReturnType<typeof actions.continuePayment>) {
  try {
    const isAnswered = yield* whileLoading(syncOrderSaga(syncOrder({ orderId: payload.orderId })));
    if (!isAnswered) throw new Error('The order may have ended');
    yield* put(setOrderId({ orderId: payload.orderId }));
    yield* put(actions.setCurrentPaymentId(payload.paymentId));
    // The line of an earlier payment may still be there.
    yield* put(actions.setPurchaseStatusMessage({ message: translate('payments.processing.payment') }));
    yield* put(actions.processPayment({ id: payload.paymentId, showLoading: true }));
  } catch {
    void tell('payments.continuePaymentErrorAlert');
  }
}
