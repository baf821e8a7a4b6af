import { isAnyOf } from '@reduxjs/toolkit';
import { call, delay, put, race, select, take } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { logOrvelError } from '@/errors/actions';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { getCurrentOrderId, isLoadingCheckout } from '@/features/BuyTicket/state/selectors';
import { isOrderReady } from '@/features/Purchases/rules/orderStatus';
import {
  syncOrderSuccess,
  syncOrdersInBackground,
  syncOrdersSuccess,
} from '@/features/Purchases/state/purchases/actions';
import { getOrderByOrderId } from '@/features/Purchases/state/purchases/selectors';
import { translate } from '@/i18n/translate';
import { TicketingRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import type { RootState } from '@/store/state';
import { reportFailure } from '@/store/watch';
import { tell } from '../effects/alerts';
import type { Payment } from '../records';
import { meaningOf, type PaymentMeaning } from '../rules/paymentStatus';
import {
  type completePayment,
  completePaymentFailure,
  leaveOrderOpen,
  setPurchaseStatusMessage,
} from '../state/actions';
import { isKeptWaiting, moveOnTo, showPurchaseStatus } from './paymentScreens';
import { storeUsedPaymentMethodSaga } from './savedMethods';

/** The sales service gets this long to hear of the payment, and then this long to tell of the order. */
const HEAD_START_MS = 5000;
const ORDER_SYNC_MS = 2000;

const { PAYMENTS_COMPLETE_PAYMENT_ERROR } = ErrorTypes;

/** The traveller has done their part. */
const isSuccess = (meaning: PaymentMeaning) => meaning === 'paid' || meaning === 'open';

/** A card whose holder never confirmed it is not offered again. A failure here costs only the method. */
function* rememberMethod(payment: Payment) {
  try {
    if (isSuccess(meaningOf(payment))) yield* storeUsedPaymentMethodSaga(payment);
  } catch (failure) {
    yield* reportFailure('storeUsedPaymentMethodSaga', failure);
  }
}

function* awaitOrder() {
  yield* delay(HEAD_START_MS);
  yield* put(syncOrdersInBackground());
  yield* race([take(isAnyOf(syncOrderSuccess, syncOrdersSuccess)), delay(ORDER_SYNC_MS)]);
}

/** Whoever has read the status and gone on, perhaps to pay anew, is not fetched back. */
const isStillWaiting = (state: RootState, routeKey: string, orderId: string) =>
  getActiveRoute(state).key === routeKey ||
  (isKeptWaiting(state) && getCurrentOrderId(state) === orderId && !isLoadingCheckout(state));

function* showOutcome(payment: Payment, orderId: string) {
  const meaning = meaningOf(payment);
  // A ready order is paid, whatever the payment says.
  const isReady = isOrderReady(yield* select(getOrderByOrderId, orderId));
  if (isReady || isSuccess(meaning)) triggerHaptic(HapticEvents.SALES_SUCCESSFUL_PAYMENT);
  if (isReady || (meaning !== 'cancelled' && meaning !== 'refunded')) {
    yield* put(showPurchaseStatus(orderId));
    return;
  }

  const isCancelled = meaning === 'cancelled';
  if (!isCancelled) {
    const unsupported = new OrvelError(PAYMENTS_COMPLETE_PAYMENT_ERROR, {
      category: ErrorCategories.REDUCING_ERROR,
      message: 'Payment status was not supported by Mobile App',
      skipLogging: false,
    });
    yield* put(logOrvelError(unsupported));
  }
  triggerHaptic(HapticEvents.SALES_PAYMENT_FAILED);
  const notice = isCancelled ? 'payments.errors.paymentCancelled' : 'payments.errors.paymentFailed';
  yield* call(() => tell(notice, { button: 'OK', cancelable: false }));
  yield* moveOnTo(TicketingRoutes.Checkout);
}

export function* completePaymentSaga({ payload: { payment, order } }: ReturnType<typeof completePayment>) {
  try {
    const { key } = yield* select(getActiveRoute);
    yield* put(setPurchaseStatusMessage({ message: translate('payments.processing.paymentSuccess') }));
    // Before the wait: the token is nowhere else, should the app be closed.
    yield* rememberMethod(payment);

    // A payment that is continued from the purchases has no screen of its own.
    yield* (yield* select(isKeptWaiting)) ? awaitOrder() : whileLoading(awaitOrder());

    if (yield* select(isStillWaiting, key, order.id)) yield* showOutcome(payment, order.id);
  } catch (failure) {
    yield* put(showToast({ text: translate('payments.errors.undefined') }));
    yield* put(completePaymentFailure(toOrvelError(failure, PAYMENTS_COMPLETE_PAYMENT_ERROR)));
    yield* put(leaveOrderOpen({ orderId: order.id }));
  }
}
