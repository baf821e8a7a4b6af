import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { startsAnew } from '@/features/BuyTicket/state/actions';
import { getCurrentOrderId } from '@/features/BuyTicket/state/selectors';
import { isOrderPending, isOrderReady } from '@/features/Purchases/rules/orderStatus';
import { handleDeeplink } from '@/navigation/actions';
import { setAppState } from '@/store/app/actions';
import type { RootState } from '@/store/state';
import { canOpenPaymentLink, openPaymentLink, showPaymentRedirectAlert } from '../effects/bankApp';
import { isPageAddress } from '../rules/addresses';
import {
  cancelPayment,
  completePayment,
  leaveOrderOpen,
  processIngenicoWebviewPayment,
  processPayment,
  togglePaymentRedirectModal,
} from '../state/actions';
import { isPaidInKnownApp } from '../state/methodSelectors';
import {
  getCurrentPayment,
  getPaymentRedirectionURL,
  isPaymentRedirectionVisible,
  shouldSyncPendingPaymentOnAppState,
} from '../state/selectors';
import { askOrder } from './askOrder';
import { isKeptWaiting, isPaymentPageOpen } from './paymentScreens';

const endsTheHandOver = isAnyOf(completePayment, cancelPayment, leaveOrderOpen, startsAnew);

/** A card's own bank may have any app, and a phone tells only of those that app.json names: so it is not asked. */
function* openCardBankSaga(link: string) {
  const isAway = yield* call(openPaymentLink, link);
  if (!isAway) yield* put(togglePaymentRedirectModal({ isVisible: false }));
}

/** The card's page goes on by itself, and may want something: it does not wait under the panel. */
export function* uncoverCardPageSaga({ payload: appState }: ReturnType<typeof setAppState>) {
  const isCovered = (yield* select(isPaymentPageOpen)) && !(yield* select(isPaidInKnownApp));
  if (appState === 'active' && isCovered) yield* put(togglePaymentRedirectModal({ isVisible: false }));
}

function* openPaymentAppSaga(link: string) {
  const payment = yield* select(getCurrentPayment);
  const orderId = yield* select(getCurrentOrderId);
  const isPageOpen = yield* select(isPaymentPageOpen);
  // The app knows no payment of a voucher basket: its page alone goes on from the bank app.
  if (!(payment && orderId) && !isPageOpen) return;

  const isKnownApp = yield* select(isPaidInKnownApp);
  if (isPageAddress(link) || !(isKnownApp || isPageOpen)) {
    // No bank app opens, so none can be awaited.
    if (orderId && (yield* select(isKeptWaiting))) yield* put(leaveOrderOpen({ orderId }));
  } else if (!isKnownApp) {
    yield* openCardBankSaga(link);
  } else if (yield* call(canOpenPaymentLink, link)) {
    // Should this fail, the panel offers it again.
    yield* call(openPaymentLink, link);
  } else {
    yield* call(showPaymentRedirectAlert);
    yield* put(
      payment && orderId
        ? cancelPayment({ paymentId: payment.id, orderId })
        : processIngenicoWebviewPayment({ isCancelled: true }),
    );
  }
}

/** Any link may come this way. Only the one that the running payment has handed over leads to a bank app. */
export function* handlePaymentDeeplinkSaga({ payload: { url } }: ReturnType<typeof handleDeeplink>) {
  if (!(yield* select(isPaymentRedirectionVisible)) || url !== (yield* select(getPaymentRedirectionURL)))
    return;
  yield* race([call(openPaymentAppSaga, url), take(endsTheHandOver)]);
}

function* lookAtCurrentPayment(isNewsDue = true) {
  const payment = yield* select(getCurrentPayment);
  if (payment) yield* put(processPayment({ id: payment.id, shouldHandleRedirect: false, isNewsDue }));
}

export function* syncPendingPaymentOnAppStateSaga({ payload: appState }: ReturnType<typeof setAppState>) {
  if (appState === 'active' && (yield* select(shouldSyncPendingPaymentOnAppState)))
    yield* lookAtCurrentPayment();
}

/** A bank app may open the return link itself. So may anybody: it only makes the app ask the provider. */
export function* followReturnLinkSaga() {
  const isAwaited = (yield* select(shouldSyncPendingPaymentOnAppState)) || (yield* select(isPaymentPageOpen));
  if (isAwaited) yield* lookAtCurrentPayment();
}

/** Whether the order that is to be paid has ended, which then is told. No answer says nothing. */
function* endWithOrder() {
  const orderId = yield* select(getCurrentOrderId);
  const order = orderId && (yield* select(getCurrentPayment)) ? yield* askOrder(orderId) : null;
  if (!order || isOrderPending(order)) return false;
  // The way in which a ready order was paid is remembered.
  if (isOrderReady(order)) yield* lookAtCurrentPayment(false);
  else yield* put(leaveOrderOpen({ orderId: order.id }));
  return true;
}

const isHandedOver = (state: RootState) =>
  isPaymentPageOpen(state) || isPaymentRedirectionVisible(state) || shouldSyncPendingPaymentOnAppState(state);

const PAUSE_MS = 30_000;

/** The payment page and the panel close with their order: nobody must pay for one that has timed out. */
export function* closeWithOrderSaga(occasion: Action) {
  if (!setAppState.match(occasion)) yield* delay(PAUSE_MS);
  else if (occasion.payload !== 'active') return;
  while ((yield* select(isHandedOver)) && !(yield* endWithOrder())) yield* delay(PAUSE_MS);
}

export function* openPaymentAppAgainSaga() {
  const url = yield* select(getPaymentRedirectionURL);
  if (!(yield* whileLoading(endWithOrder())) && url) yield* put(handleDeeplink({ url }));
}
