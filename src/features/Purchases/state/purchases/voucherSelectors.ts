import { createSelector } from '@reduxjs/toolkit';
import { ErrorTypes } from '@/errors/codes';
import type { RootState } from '@/store/state';
import { startOfToday } from '@/utils/dates/date';
import { byText } from '@/utils/text';
import { getPurchasesReducer } from './selectors';

export const getTrivoIVouchers = (state: RootState) => getPurchasesReducer(state).vouchersTrivoI;
export const isLoadingTrivoIVouchers = (state: RootState) =>
  getPurchasesReducer(state).isLoadingTrivoIVouchers;

/** None are kept from one run to the next. */
export const areVouchersKnown = (state: RootState) =>
  getPurchasesReducer(state).timestampLastTrivoIVouchersSync !== null;

/** Once a day. Asks the clock at every call. */
export const shouldAutoSyncTrivoIVouchers = (state: RootState) =>
  (getPurchasesReducer(state).timestampLastTrivoIVouchersSync ?? 0) < startOfToday();

/** The last answer. After a failure it may be that to another question. */
export const getTECStops = (state: RootState) => getPurchasesReducer(state).tecStops;
export const isGetTECStopsLoading = (state: RootState) => getPurchasesReducer(state).isLoadingTECStops;
export const hasGetTECStopsFailed = (state: RootState) =>
  getError(state)?.name === ErrorTypes.RP_SEARCH_TEC_STOPS_ERROR;
export const tecStopAlphabetical = createSelector(
  getTECStops,
  (answer) => answer && [...answer.tecStops].sort(byText(({ name }) => name)),
);

export const getSelectedTecDeparture = (state: RootState) => getPurchasesReducer(state).selectedTECDeparture;
export const getSelectedTecArrival = (state: RootState) => getPurchasesReducer(state).selectedTECArrival;
export const getSelectedTecProps = (state: RootState) => getPurchasesReducer(state).selectedTECProductProps;
export const getCurrentQuote = (state: RootState) => getPurchasesReducer(state).currentQuote;

/** The form waits for its stops: the traveller is choosing them, or has given up. */
const isFormWaiting = (state: RootState) =>
  getSelectedTecProps(state) !== null && !(getSelectedTecDeparture(state) && getSelectedTecArrival(state));

/** The offer whose panel is open, and its voucher. */
export const getOfferInUse = createSelector(
  [getTrivoIVouchers, getCurrentQuote, isFormWaiting],
  (vouchers, current, isWaiting) => {
    if (!current || isWaiting) return undefined;
    const voucher = vouchers.find(({ voucherCode }) => voucherCode === current.voucherCode);
    const offer = voucher?.offers.find(({ offerId }) => offerId === current.offerId);
    return voucher && offer && { voucher, offer };
  },
);

/** When days were activated, by the id of their ticket. */
export const getLastActivationReceivable = (state: RootState) =>
  getPurchasesReducer(state).lastActivationReceivable;
export const isTrivoCancellation = (state: RootState) => getPurchasesReducer(state).isCancellationEligible;
export const getError = (state: RootState) => getPurchasesReducer(state).error;
