import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import type { TecStop } from '@/features/Sales/records/products';
import type { TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import {
  claimVoucherFailure,
  claimVoucherSuccess,
  exchangeVoucherPending,
} from '@/features/Trivo/state/actions';
import { setterOf } from '@/store/setter';
import type { Instant } from '@/utils/dates/date';
import { isSame } from '@/utils/value';
import { before } from './entries';
import type { PurchasesState } from './reducer';
import * as actions from './voucherActions';

/** What the slice holds for the zone subscription. None of it outlasts a run or a logout. */
export type TrivoState = {
  vouchersTrivoI: TrivoVoucherRecord[];
  isLoadingTrivoIVouchers: boolean;
  timestampLastTrivoIVouchersSync: Instant | null;
  tecStops: actions.TecStopsAnswer | null;
  isLoadingTECStops: boolean;
  selectedTECDeparture: { departure: TecStop } | null;
  selectedTECArrival: { arrival: TecStop } | null;
  selectedTECProductProps: actions.TecProductProps | null;
  currentQuote: actions.OfferOfVoucher | null;
  /** Whether the last activation of a day succeeded. */
  isCancellationEligible: boolean;
  /** Of the last request for stops, activation or cancellation that failed. */
  error: OrvelError | null;
};

export const noTrivo: TrivoState = {
  vouchersTrivoI: [],
  isLoadingTrivoIVouchers: false,
  timestampLastTrivoIVouchersSync: null,
  tecStops: null,
  isLoadingTECStops: false,
  selectedTECDeparture: null,
  selectedTECArrival: null,
  selectedTECProductProps: null,
  currentQuote: null,
  isCancellationEligible: false,
  error: null,
};

const set = setterOf<PurchasesState>();
const withoutStops = set({ selectedTECDeparture: null, selectedTECArrival: null });

/** Until the next fetch, what is stored may lack a ticket: also after a kill, or without an answer. */
const unsynced = { timestampLastReceivableSync: null };

/** After a claim the list of vouchers is to be fetched again. One that was never there stays unknown. */
const withListDue = (state: PurchasesState): PurchasesState => ({
  ...state,
  timestampLastTrivoIVouchersSync: state.timestampLastTrivoIVouchersSync && 0,
});

export const DAY = 86_400_000;

/** The list in place of what is stored. What it does not change stays the same object: not drawn again. */
const withUnchanged = (stored: readonly TrivoVoucherRecord[], list: readonly TrivoVoucherRecord[]) =>
  list.map((told) => {
    const known = stored.find(({ voucherCode }) => voucherCode === told.voucherCode);
    return known && isSame(known, told) ? known : told;
  });

/** The slice's cases for vouchers, partner stops and the days of a subscription. */
export const withVoucherCases = (builder: ActionReducerMapBuilder<PurchasesState>) =>
  builder
    .addCase(actions.syncTrivoIVouchersPending, set({ isLoadingTrivoIVouchers: true }))
    .addCase(actions.syncTrivoIVouchersSuccess, (state, { payload }) => ({
      ...state,
      ...payload,
      vouchersTrivoI: withUnchanged(before(state).vouchersTrivoI, payload.vouchersTrivoI),
      isLoadingTrivoIVouchers: false,
    }))
    .addCase(actions.syncRTrivoIVouchersFailure, set({ isLoadingTrivoIVouchers: false }))
    .addCase(claimVoucherSuccess, withListDue)
    .addCase(claimVoucherFailure, withListDue)

    .addCase(actions.fetchingTECStopsPending, set({ isLoadingTECStops: true, error: null }))
    .addCase(actions.fetchingTECStopsSuccess, (state, { payload: tecStops }) => ({
      ...state,
      tecStops,
      isLoadingTECStops: false,
    }))
    .addCase(actions.fetchingTECStopsFailure, (state, { payload: error }) => ({
      ...state,
      error,
      isLoadingTECStops: false,
    }))
    .addCase(actions.setTecDeparture, (state, { payload }) => ({ ...state, selectedTECDeparture: payload }))
    .addCase(actions.setTecArrival, (state, { payload }) => ({ ...state, selectedTECArrival: payload }))
    .addCase(actions.resetTecStations, withoutStops)
    .addCase(initTicketPurchase, withoutStops)
    .addCase(actions.resetTecArrivals, set({ selectedTECArrival: null }))
    .addCase(actions.setTecProductProps, (state, { payload }) => ({
      ...state,
      selectedTECProductProps: payload,
    }))
    .addCase(actions.resetTecProductProps, set({ selectedTECProductProps: null }))
    .addCase(actions.setCurrentQuote, (state, { payload }) => ({ ...state, currentQuote: payload }))
    .addCase(actions.clearCurrentQuote, set({ currentQuote: null }))

    .addCase(actions.cancelDayTripPending, set({ isLoadingReceivables: true, ...unsynced }))
    .addCase(actions.cancelDayTripFailure, (state, { payload }) => ({
      ...state,
      ...payload,
      isLoadingReceivables: false,
    }))
    .addCase(exchangeVoucherPending, set(unsynced))
    .addCase(
      actions.activateUsageAgreementPending,
      set({ isActivating: true, isCancellationEligible: false, error: null, ...unsynced }),
    )
    .addCase(
      actions.activateUsageAgreementSuccess,
      set({ isActivating: false, isCancellationEligible: true }),
    )
    .addCase(actions.activateUsageAgreementFailure, (state, { payload }) => ({
      ...state,
      ...payload,
      isActivating: false,
    }))
    .addCase(actions.syncAcivationSuccess, (state, { payload }) => {
      const { timestampLastActivation: now, receivable } = payload;
      const recent = Object.entries(state.lastActivationReceivable).filter(([, time]) => now - time < DAY);
      state.lastActivationReceivable = Object.fromEntries(recent);
      if (receivable[0]) state.lastActivationReceivable[receivable[0].id] = now;
    });
