import { isAnyOf } from '@reduxjs/toolkit';
import { checkoutPending } from '@/features/BuyTicket/state/actions';
import { hasLoggedOut } from '@/features/MyOrvel/state/profile/actions';
import { handleDeeplink } from '@/navigation/actions';
import { setAppState } from '@/store/app/actions';
import { takeLatest, takeLatestPer, takeLeading } from '@/store/watch';
import * as actions from '../state/actions';
import {
  closeWithOrderSaga,
  followReturnLinkSaga,
  handlePaymentDeeplinkSaga,
  openPaymentAppAgainSaga,
  syncPendingPaymentOnAppStateSaga,
  uncoverCardPageSaga,
} from './bankApp';
import { cancelPaymentSaga } from './cancelPayment';
import { completePaymentSaga } from './completePayment';
import { createPaymentSaga } from './createPayment';
import { initPaymentSaga } from './initPayment';
import { leaveOrderOpenSaga, leavePaymentAtLogoutSaga } from './leaveOrderOpen';
import { continuePaymentSaga, lookAfterPaymentWindowSaga, processPaymentSaga } from './processPayment';
import { removeSavedPaymentMethodSaga } from './savedMethods';
import { showPurchaseStatusAfterSyncSaga, syncPaymentSaga } from './syncPayment';

const takesOver = isAnyOf(actions.cancelPayment, actions.leaveOrderOpen, checkoutPending);

export function* paymentsSaga() {
  yield* takeLatest(actions.initPayment, initPaymentSaga);
  // A request that is out can't be taken back.
  yield* takeLeading(actions.createPayment, createPaymentSaga);
  // After these the processing screen is another worker's.
  yield* takeLatest(actions.processPayment, processPaymentSaga, { until: takesOver });
  yield* takeLatest(actions.leavePaymentWindow, lookAfterPaymentWindowSaga, {
    until: isAnyOf(takesOver, actions.processPayment),
  });
  yield* takeLatest(actions.completePayment, completePaymentSaga);
  yield* takeLatest(actions.syncPayment, syncPaymentSaga);
  // Another link does not end the run of the bank app's.
  yield* takeLatestPer(handleDeeplink, ({ payload }) => payload.url, handlePaymentDeeplinkSaga);
  yield* takeLatest(setAppState, syncPendingPaymentOnAppStateSaga);
  yield* takeLatest(setAppState, uncoverCardPageSaga);
  yield* takeLatest(isAnyOf(actions.setCurrentPaymentId, setAppState), closeWithOrderSaga);
  yield* takeLeading(actions.openPaymentAppAgain, openPaymentAppAgainSaga);
  yield* takeLatest(actions.openPaymentReturnLink, followReturnLinkSaga);
  yield* takeLatest(actions.syncPaymentSuccess, showPurchaseStatusAfterSyncSaga);
  yield* takeLatest(actions.cancelPayment, cancelPaymentSaga);
  yield* takeLatest(actions.removeSavedPaymentMethod, removeSavedPaymentMethodSaga);
  yield* takeLatest(actions.continuePayment, continuePaymentSaga);
  yield* takeLatest(actions.leaveOrderOpen, leaveOrderOpenSaga);
  yield* takeLatest(hasLoggedOut, leavePaymentAtLogoutSaga);
}
