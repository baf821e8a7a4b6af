import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { hasLoggedOut, loginSuccess } from '@/features/MyOrvel/state/profile/actions';
import { isRouterAction } from '@/navigation/actions';
import { isOnline, setAppState, setCurrentLanguage } from '@/store/app/actions';
import { catchUp, restore } from '@/store/restore';
import { takeEvery, takeLatest, takeLeading } from '@/store/watch';
import * as actions from '../state/purchases/actions';
import { deleteItemInPurchase } from '../state/purchases/spareActions';
import { activateTripSaga } from './activateTrip';
import { cancelOrderSaga } from './cancelOrder';
import { closeActivationSaga } from './closeActivation';
import { createOrderSaga } from './createOrder';
import { fetchCodesSaga } from './fetchCodes';
import { awaitLateReturnsSaga } from './lateReturns';
import { fetchAfterLoginSaga, fetchReceivablesForOrderSaga, fetchReceivablesSaga } from './receivables';
import { askInNewLanguageSaga, refreshOverviewSaga } from './refreshOverview';
import { syncOrdersSaga } from './syncOrders';
import { purchasesAppStateSaga, syncOrdersInBackgroundSaga } from './watchOrders';
import { syncReceivablesInBackgroundSaga } from './watchReceivables';
import { watchSubscriptionsSaga } from './watchSubscriptions';

/** The saved state may come after the app is active, and the order of a tab that is closed since at any time. */
const bringsPurchases = (action: Action): action is Action =>
  (restore.match(action) || catchUp.match(action)) && action.payload?.purchases !== undefined;

/** Here or in another tab. */
const changesLanguage = (action: Action): action is Action =>
  setCurrentLanguage.match(action) || (catchUp.match(action) && Boolean(action.payload.app?.language));

const resumes = isAnyOf(setAppState, bringsPurchases, isOnline);

const changesUses = isAnyOf(
  actions.sendUses,
  actions.updateUses,
  actions.forgetUses,
  actions.settleUses,
  hasLoggedOut,
  bringsPurchases,
);

/** Whoever asks for the orders to be watched means their tickets too: a free order is never pending. */
const asksForTickets = isAnyOf(actions.syncReceivablesInBackground, actions.syncOrdersInBackground);

const forThisTraveller = { until: hasLoggedOut };

/** A purchase is only the link from an order to its payment: it has neither a banner nor items of its own. */
function* togglePurchaseBannerSaga() {}
function* deleteItemInPurchaseSaga() {}

export function* purchasesSaga() {
  yield* takeEvery(actions.togglePurchaseBanner, togglePurchaseBannerSaga);
  yield* takeEvery(deleteItemInPurchase, deleteItemInPurchaseSaga);
  yield* takeLatest(resumes, purchasesAppStateSaga);
  yield* takeLatest(isAnyOf(isRouterAction, resumes), refreshOverviewSaga);
  yield* takeEvery(changesLanguage, askInNewLanguageSaga);
  yield* takeLatest(isAnyOf(actions.sendUses, resumes), watchSubscriptionsSaga, forThisTraveller);
  yield* takeLatest(changesUses, awaitLateReturnsSaga);
  yield* takeLatest(actions.createOrder, createOrderSaga);
  yield* takeLatest(actions.cancelOrder, cancelOrderSaga);
  // A second press would spend a second ride.
  yield* takeLeading(actions.activateTrip, activateTripSaga);
  yield* takeEvery(isAnyOf(loginSuccess, hasLoggedOut, catchUp), closeActivationSaga);
  yield* takeLatest(actions.syncOrders, syncOrdersSaga, forThisTraveller);
  yield* takeLatest(actions.fetchReceivables, fetchReceivablesSaga, forThisTraveller);
  yield* takeEvery(loginSuccess, fetchAfterLoginSaga);
  yield* takeLeading(actions.fetchCodes, fetchCodesSaga, forThisTraveller);
  yield* takeLatest(actions.fetchReceivablesForOrder, fetchReceivablesForOrderSaga, forThisTraveller);
  yield* takeLatest(asksForTickets, syncReceivablesInBackgroundSaga, forThisTraveller);
  yield* takeLatest(actions.syncOrdersInBackground, syncOrdersInBackgroundSaga, forThisTraveller);
}

/** Nothing puts the actions of that slice. */
export function* ticketsSaga() {}
