import { createAction, createSelector } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { RootState } from '@/store/state';
import type { Fields } from '@/utils/read';

/* What the slice publishes and nothing uses today. It stands apart so that the first script need not carry it. */

const withFields = (payload: Fields = {}) => ({ payload });

export const fetchTicket = createAction('ORVEL/FETCH_TICKET', withFields);
export const fetchTicketPending = createAction('ORVEL/FETCH_TICKET_PENDING');
export const fetchTicketSuccess = createAction<unknown>('ORVEL/FETCH_TICKET_SUCCESS');
export const fetchTicketFailure = createFailureAction<unknown>('ORVEL/FETCH_TICKET_FAILURE');
export const synchronizeTickets = createAction('ORVEL/SYNCHRONIZE_TICKETS', withFields);

export const SYNCHRONIZE_TICKETS_TYPES = {
  ADD_PENDING_TICKETS: 'add_pending_tickets',
  ADD_PAYMENT_DATA_TO_TICKETS: 'add_payment_data_to_tickets',
  ADD_TICKET_DATA_WITH_QR: 'add_ticket_data_with_qr',
  CHECK_PAYMENT_STATUS_WITH_INTERVAL: 'check_payment_status_with_interval',
  MARK_TICKETS_AS_FAILED_WITH_INTERVAL: 'mark_tickets_as_failed_with_interval',
} as const;

export const getTicketsReducer = (state: RootState) => state.tickets;
export const getActiveTickets = createSelector(getTicketsReducer, ({ data }) => data);
export const getCurrentPaymentTickets = createSelector(
  getTicketsReducer,
  ({ currentPaymentTickets }) => currentPaymentTickets,
);
