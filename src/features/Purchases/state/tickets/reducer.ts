import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Kept, whole } from '@/store/kept';
import { isListOf } from '@/utils/checks';
import { type Fields, isRecord } from '@/utils/read';

export type TicketsState = { data: Fields[]; currentPaymentTickets: Fields[] };

export const initialState: TicketsState = { data: [], currentPaymentTickets: [] };

export const keptOfTickets: Kept<TicketsState> = {
  data: whole(isListOf(isRecord)),
  currentPaymentTickets: whole(isListOf(isRecord)),
};

const MAX_TICKETS = 10;

/** A list that is not given stays. */
export const setTickets = createAction(
  'ORVEL/SET_TICKETS',
  (payload: { tickets?: Fields[]; currentPaymentTickets?: Fields[] } = {}) => ({ payload }),
);

/** Nothing is bought into this slice: what travellers have bought is in `purchases`. */
export const ticketsReducer = createReducer(initialState, (builder) =>
  builder.addCase(setTickets, (state, { payload }) => ({
    data: (payload.tickets ?? state.data).slice(0, MAX_TICKETS),
    currentPaymentTickets: payload.currentPaymentTickets ?? state.currentPaymentTickets,
  })),
);
