import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { setOrderId } from '@/features/BuyTicket/state/actions';
import { getCurrentOrderId } from '@/features/BuyTicket/state/selectors';
import { isOrderPending } from '@/features/Purchases/rules/orderStatus';
import { getOrderByOrderId } from '@/features/Purchases/state/purchases/selectors';
import { translate } from '@/i18n/translate';
import { handleDeeplink, navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { reportFailure } from '@/store/watch';
import { askToCancelPayment, tell } from '../effects/alerts';
import type { MerchantAction, Payment } from '../records';
import { isPageAddress } from '../rules/addresses';
import { isWaitingForTraveller, meaningOf } from '../rules/paymentStatus';
import * as actions from '../state/actions';
import { getProductOfPayment } from '../state/methodSelectors';
import {
  getCurrentPayment,
  getMerchantActionsByPaymentId,
  getPaymentsById,
  shouldSyncPendingPaymentOnAppState,
} from '../state/selectors';
import { askForNews, askOrder } from './askOrder';
import { isKeptWaiting, isPaymentPageOpen, moveOnTo } from './paymentScreens';
import { syncPaymentSaga } from './syncPayment';

const NEWS = { pauseMs: 3000, forMs: 30_000 };

type Found = { payment?: Payment; isOutdated: boolean };

/** When the fetch fails, the record that there is has to do. */
function* findPayment({
  payment: given,
  id = given?.id,
  fetchPayment = true,
}: actions.ProcessRequest): SagaGenerator<Found> {
  if (!id) throw new Error('Nor ID, nor payment has been found to process the payment');
  const isFetched = fetchPayment || !given;
  const fetched = isFetched ? yield* syncPaymentSaga(actions.syncPayment({ id })) : null;
  const payment: Payment | undefined = given ?? fetched ?? (yield* select(getPaymentsById))[id];
  return { payment, isOutdated: isFetched && !fetched };
}

/** The provider may tell of a payment a second late, or after the sales service. */
function* awaitNews(request: actions.ProcessRequest, orderId: string) {
  let found: Found = { isOutdated: true };
  yield* askForNews(function* () {
    found = yield* findPayment(request);
    if (!found.payment || !isWaitingForTraveller(found.payment)) return true;
    return !isOrderPending(yield* askOrder(orderId));
  }, NEWS);
  return found;
}

function* findNews(request: actions.ProcessRequest, orderId: string) {
  return request.isNewsDue ? yield* awaitNews(request, orderId) : yield* findPayment(request);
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

function* followMerchantAction(payment: Payment, orderId: string) {
  // The way back goes by these two, and a link may have started another purchase while the payment was created.
  yield* put(setOrderId({ orderId }));
  yield* put(actions.setCurrentPaymentId(payment.id));

  const action: MerchantAction | undefined = (yield* select(getMerchantActionsByPaymentId))[payment.id];
  const needsPage = (yield* select(getProductOfPayment, payment))?.paymentMethod === 'redirect';
  const isPageMissing = action?.actionType === 'REDIRECT' && !isPageAddress(action.redirectData?.redirectURL);
  if (action?.actionType === 'SHOW_FORM') {
    const link = action.showData?.find(({ key }) => key === 'URLINTENT')?.value;
    yield* link ? handOverToBankApp(link) : moveOnTo(TicketingRoutes.CreditCardInformation);
  } else if (action?.actionType === 'REDIRECT' && !isPageMissing) {
    yield* put(navigate(TicketingRoutes.PaymentWebView));
  } else if (needsPage && (!action || isPageMissing)) {
    yield* tellThatItLeadsNowhere();
  } else {
    // Nobody knows what it waits for.
    yield* put(actions.leaveOrderOpen({ orderId }));
  }
}

/** Whatever a new payment is called, its page or bank app is still to come, unless it has ended. */
function* isLeftToTraveller(payment: Payment, isNew: boolean) {
  const hasNextStep = payment.id in (yield* select(getMerchantActionsByPaymentId));
  return isWaitingForTraveller(payment) || (isNew && hasNextStep && meaningOf(payment) === 'open');
}

/** Answers whether another worker has taken over. */
function* takeNextStep(request: actions.ProcessRequest, orderId: string) {
  const { shouldHandleRedirect = true, attemptToCancel, showLoading, isNewsDue } = request;
  const steps = findNews(request, orderId);
  const { payment, isOutdated } = yield* showLoading ? whileLoading(steps) : steps;
  const order = yield* select(getOrderByOrderId, orderId);
  if (!payment || !order) {
    // Not even the question can be asked, so the payment page would be a trap.
    if (yield* select(isPaymentPageOpen)) yield* put(actions.leaveOrderOpen({ orderId }));
    return false;
  }

  if (!(yield* isLeftToTraveller(payment, payment === request.payment))) {
    yield* put(actions.togglePaymentRedirectModal({ isVisible: false }));
    yield* put(actions.toggleShouldSyncPendingPaymentOnAppState({ shouldSync: false }));
    if (yield* select(isPaymentPageOpen)) yield* moveOnTo(TicketingRoutes.PaymentProcessing);
    yield* put(actions.completePayment({ payment, order }));
    return true;
  }
  if (!isOrderPending(order)) {
    yield* put(actions.leaveOrderOpen({ orderId }));
    return true;
  }

  if (isNewsDue) return false;
  if (shouldHandleRedirect) {
    // Whoever comes from the provider's page has most likely paid: an old record does not send them back there.
    if (!isOutdated || !(yield* select(isKeptWaiting))) yield* followMerchantAction(payment, orderId);
  } else if (attemptToCancel && (yield* call(askToCancelPayment))) {
    yield* put(actions.cancelPayment({ paymentId: payment.id, orderId }));
    return true;
  }
  return false;
}

/*
 * Who asks for a payment's next step, with what, and what follows as long as payment and order wait for the traveller
 * (the page is that of usePaymentOnPage.ts, the bank app that of bankApp.ts):
 *
 * placeOrder              payment, orderId, fetchPayment: false       the page, bank app or form opens
 * continuePaymentSaga     id, showLoading                             the page, bank app or form opens
 * the page has ended      id, isNewsDue                               after half a minute the order is left open
 * it was cancelled there  id, isNewsDue: false                        the page opens again
 * way out of the page     id, fetchPayment, attemptToCancel,
 *                           shouldHandleRedirect: false, showLoading  the traveller may cancel the payment
 * back from a bank app    id, shouldHandleRedirect: false, isNewsDue  the bank app is still awaited
 * its window was closed   id, shouldHandleRedirect: false             only when there is news
 *
 * A payment that no longer waits is completed, and one whose order doesn't is left open. So bankApp.ts also asks when
 * the order turns out to be ready, with `isNewsDue: false`.
 */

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

/**
 * Whoever has closed the payment's window may have paid there. The page stays on offer, and a question that is open
 * over it is left alone, unless there is news. The order of a voucher basket is looked for in hostedCheckout.ts.
 */
export function* lookAfterPaymentWindowSaga() {
  const id = (yield* select(getCurrentPayment))?.id;
  const orderId = yield* select(getCurrentOrderId);
  if (!id || !orderId) return;
  const { payment } = yield* awaitNews({ id }, orderId);
  const isWaiting = payment && isWaitingForTraveller(payment);
  if (!isWaiting || !isOrderPending(yield* select(getOrderByOrderId, orderId)))
    yield* put(actions.processPayment({ id, shouldHandleRedirect: false }));
}

/** Takes up a payment again that was left waiting, once it is known whether its order can still be paid. */
export function* continuePaymentSaga({ payload }: ReturnType<typeof actions.continuePayment>) {
  try {
    const order = yield* whileLoading(askOrder(payload.orderId));
    if (!order) throw new Error('The order may have ended');
    yield* put(setOrderId({ orderId: payload.orderId }));
    yield* put(actions.setCurrentPaymentId(payload.paymentId));
    // The line of an earlier payment may still be there.
    yield* put(actions.setPurchaseStatusMessage({ message: translate('payments.processing.payment') }));
    yield* put(actions.processPayment({ id: payload.paymentId, showLoading: true }));
  } catch {
    void tell('payments.continuePaymentErrorAlert');
  }
}
