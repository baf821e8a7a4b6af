import { createAction } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import type { Receivable } from '@/features/Sales/records/orders';
import type { TecStop } from '@/features/Sales/records/products';
import type { TrivoQuoteRequest, TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import type { Instant } from '@/utils/dates/date';
import type { Occasion } from './actions';

/** The vouchers that organisations have granted to the traveller. */
export const fetchTrivoIVouchers = createAction('ORVEL/FETCH_TRIVOIVOUCHERS', (payload: Occasion = {}) => ({
  payload,
}));
export const syncTrivoIVouchersPending = createAction('ORVEL/FETCH_TRIVOIVOUCHERS_PENDING');
export const syncTrivoIVouchersSuccess = createAction<{
  vouchersTrivoI: TrivoVoucherRecord[];
  timestampLastTrivoIVouchersSync: Instant;
}>('ORVEL/FETCH_TRIVOIVOUCHERS_SUCCESS');
export const syncRTrivoIVouchersFailure = createAction<{ message: string }>(
  'ORVEL/FETCH_TRIVOIVOUCHERS_FAILURE',
);

export type TecStopsAnswer = {
  tecStops: TecStop[];
  timestampLastStationsSync: Instant;
  /** Whether these are only the stops within reach of another. */
  isSearch: boolean;
};

/** All of the partner operator's stops, or those within reach of the one with this id. */
export const fetchTECStops = createAction<number | undefined>('ORVEL/FETCH_TEC_STOPS');
export const fetchingTECStopsPending = createAction('ORVEL/FETCH_TEC_STOPS_PENDING');
export const fetchingTECStopsSuccess = createAction<TecStopsAnswer>('ORVEL/FETCH_TEC_STOPS_SUCCESS');
export const fetchingTECStopsFailure = createAction<OrvelError>('ORVEL/FETCH_TEC_STOPS_FAILURE');

export const setTecDeparture = createAction<{ departure: TecStop }>('ORVEL/SET_TEC_DEPARTURE');
export const setTecArrival = createAction<{ arrival: TecStop }>('ORVEL/SET_TEC_ARRIVAL');
export const resetTecStations = createAction('ORVEL/RESET_TEC_STATIONS');
export const resetTecArrivals = createAction('ORVEL/RESET_TEC_ARRIVALS');

/** What the form of an offer held when the traveller left it to choose stops. */
export type TecProductProps = Omit<TrivoQuoteRequest, 'tecDeparture' | 'tecDestination'>;

export const setTecProductProps = createAction<TecProductProps>('ORVEL/SELECTED_TEC_PRODUCT_PROPS');
export const resetTecProductProps = createAction('ORVEL/RESET_SELECTED_TEC_PRODUCT_PROPS');

/** Several vouchers may hold one offer. */
export type OfferOfVoucher = { voucherCode: string; offerId: string };

/** The offer whose panel is open. */
export const setCurrentQuote = createAction<OfferOfVoucher>('ORVEL/SET_CURRENT_QUOTE');
export const clearCurrentQuote = createAction('ORVEL/CLEAR_CURRENT_QUOTE');

/** Activates one day of a zone subscription. */
export const activateUsageAgreement = createAction<{
  /** The subscription's receivable. */
  id: string;
  /** "YYYY-MM-DD" */
  travelDate: string;
  /** The subscription as the traveller saw it when they chose the day. */
  pass?: Receivable;
  onSuccess?: (receivables: Receivable[]) => void;
  /** With a message when nobody knows what became of it. A refusal is told on a screen of its own. */
  onError?: (message?: string) => void;
}>('ORVEL/ACTIVATE_USAGE_AGREEMENT');
export const activateUsageAgreementPending = createAction('ORVEL/ACTIVATE_USAGE_AGREEMENT_PENDING');
export const activateUsageAgreementSuccess = createAction('ORVEL/ACTIVATE_USAGE_AGREEMENT_SUCCESS');
export const activateUsageAgreementFailure = createAction<{ error: OrvelError }>(
  'ORVEL/ACTIVATE_USAGE_AGREEMENT_FAILURE',
);

/** What an activation has returned: its ticket can be given back for some minutes. */
export const syncAcivationSuccess = createAction<{
  timestampLastActivation: Instant;
  receivable: readonly Receivable[];
}>('ORVEL/SYNC_SUCCESS_ACTIVATION');

/** Gives an activated day back. The usage right is the day's ticket, the agreement its order. */
export const cancelDayTrip = createAction<{ usageRightId: string; usageAgrementId?: string }>(
  'ORVEL/CANCEL_DAYTRIP',
);
export const cancelDayTripPending = createAction<{ usageAgrementId?: string }>(
  'ORVEL/CANCEL_DAYTRIP_PENDING',
);
export const cancelDayTripSuccess = createAction('ORVEL/CANCEL_DAYTRIP_SUCCESS');
export const cancelDayTripFailure = createAction<{ error: OrvelError }>('ORVEL/CANCEL_DAYTRIP_FAILURE');
