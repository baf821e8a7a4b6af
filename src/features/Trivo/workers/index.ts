import { isAnyOf } from '@reduxjs/toolkit';
import { initCheckout, initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { hasLoggedOut } from '@/features/MyOrvel/state/profile/actions';
import {
  activateUsageAgreement,
  cancelDayTrip,
  fetchTECStops,
  fetchTrivoIVouchers,
} from '@/features/Purchases/state/purchases/voucherActions';
import { setAppState } from '@/store/app/actions';
import { takeLatest, takeLeading, takeLeadingPer } from '@/store/watch';
import * as actions from '../state/actions';
import { getExchangeVoucher, getTrivoVoucher } from '../state/selectors';
import { activateUsageAgreementSaga } from './activateDay';
import { cancelDayTripSaga } from './cancelDay';
import { claimTrivoVoucherSaga } from './claimVoucher';
import { exchangeVoucherSaga } from './exchangeVoucher';
import { fetchTecStopsSaga, fetchTrivoIVouchersSaga } from './fetchLists';
import { fetchTrivoVoucherSaga, fetchVoucherSaga } from './lookUp';
import { dropPastUsesSaga } from './pastUses';
import { getSelectedTrivoQuoteSaga } from './quote';

/** The traveller has turned to something else: a late answer would bring back what they have left. */
const leaves = isAnyOf(actions.resetVoucherState, initTicketPurchase);
const unlessLeft = { until: isAnyOf(leaves, hasLoggedOut) };

export function* voucherSaga() {
  yield* takeLatest(actions.fetchVoucher, fetchVoucherSaga, unlessLeft);
  // Nobody can log out below its cover, but a session can end by itself, as after a start by a link.
  yield* takeLatest(actions.fetchTrivoVoucher, fetchTrivoVoucherSaga, { until: leaves });
  // Never given up half way, and none is redeemed twice.
  yield* takeLeadingPer(
    actions.exchangeVoucher,
    (_, state) => getExchangeVoucher(state)?.id,
    exchangeVoucherSaga,
  );
  yield* takeLeadingPer(
    actions.claimVoucher,
    (_, state) => getTrivoVoucher(state)?.voucherCode,
    claimTrivoVoucherSaga,
  );
  yield* takeLatest(actions.getSelectedTrivoQuote, getSelectedTrivoQuoteSaga, unlessLeft);
  // The app may have been left open overnight.
  yield* takeLatest(isAnyOf(setAppState, initCheckout), dropPastUsesSaga);

  yield* takeLatest(fetchTrivoIVouchers, fetchTrivoIVouchersSaga, { until: hasLoggedOut });
  yield* takeLatest(fetchTECStops, fetchTecStopsSaga);
  yield* takeLeading(activateUsageAgreement, activateUsageAgreementSaga);
  yield* takeLeading(cancelDayTrip, cancelDayTripSaga);
}
