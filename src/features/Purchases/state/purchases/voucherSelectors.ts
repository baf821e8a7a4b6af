import { createSelector } from '@reduxjs/toolkit';
import { ErrorTypes } from '@/errors/codes';
import type { RootState } from '@/store/state';
import { startOfToday } from '@/utils/dates/date';
import { getPurchasesReducer } from './selectors';

export const getTrivoIVouchers = (state: RootState) => getPurchasesReducer(state).vouchersTrivoI;
export const isLoadingTrivoIVouchers = (state: RootState) =>
  getPurchasesReducer(state).isLoadingTrivoIVouchers;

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
  (answer) => answer && [...answer.tecStops].sort((one, other) => one.name.localeCompare(other.name)),
);

export const getSelectedTecDeparture = (state: RootState) => getPurchasesReducer(state).selectedTECDeparture;
export const getSelectedTecArrival = (state: RootState) => getPurchasesReducer(state).selectedTECArrival;
export const getSelectedTecProps = (state: RootState) => getPurchasesReducer(state).selectedTECProductProps;
export const getCurrentQuote = (state: RootState) => getPurchasesReducer(state).currentQuote;

/** When days were activated, by the id of their ticket. */
export const getLastActivationReceivable = (state: RootState) =>
  getPurchasesReducer(state).lastActivationReceivable;
export const isTrivoCancellation = (state: RootState) => getPurchasesReducer(state).isCancellationEligible;
export const getError = (state: RootState) => getPurchasesReducer(state).error;
