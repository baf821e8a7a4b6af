import type { PurchaseCellProps } from '@/features/Purchases/components/cell/PurchaseCell';
import { PaymentStatusMap } from '@/features/Purchases/rules/purchaseState';
import type { Receivable } from '@/features/Sales/records/orders';
import { MockReceivablePass } from './placeholders';
import {
  getReceivablePassMock,
  getReceivablePassTicketMock,
  getReceivableStalloTicketMock,
  getReceivableTicketMock,
  onDay,
  type PurchaseOptions,
} from './purchases';

/* A product in each state that the Purchases tab shows, for the catalogue. The app itself never loads them. */

/** What a purchase cell needs. */
export type ReceivableScenario = Pick<PurchaseCellProps, 'receivable' | 'activeTab' | 'paymentStatus'>;

/** The payment has the provider's status, if any. */
const valid = (receivable: Receivable, status = ''): ReceivableScenario => ({
  receivable,
  activeTab: 'VALID',
  paymentStatus: PaymentStatusMap[status],
});

const expired = (receivable: Receivable): ReceivableScenario => ({ receivable, activeTab: 'EXPIRED' });

const minutesAgo = (minutes: number) => Date.now() - minutes * 60_000;

const pending = (status: string, options?: PurchaseOptions) =>
  valid(getReceivableTicketMock({ status: 'PENDING', ...options }), status);

export const ticketScenarios = {
  readyValid: () => valid(getReceivableTicketMock(), 'CREATED'),
  readyExpired: () => expired(getReceivableTicketMock({ expired: true })),
  ticketReimbursed: () => valid(getReceivableTicketMock({ status: 'REIMBURSE' }), 'CREATED'),
  paymentFailed: () => pending('CANCELED'),
  paymentReversed: () => pending('REVERSED'),
  ticketPending: () => pending('PAID'),
  ticketFailed: () => valid(getReceivableTicketMock({ status: 'FAILED' }), 'PAID'),
  paymentProcessing: () => pending('PENDING_CONNECT_OR_3RD_PARTY'),
  paymentPending: () => pending('CREATED', { issuingDateTime: minutesAgo(5) }),
  paymentPendingAfter30Minutes: () => pending('CREATED', { issuingDateTime: minutesAgo(35) }),
  validTicketForFuture: () => valid(getReceivableTicketMock(onDay(1)), 'CREATED'),
};

export const carParkScenarios = {
  ticketExpiredStallo: () => expired(getReceivableStalloTicketMock({ expired: true })),
  ticketPendingStallo: () => valid(getReceivableStalloTicketMock(onDay(1)), 'CREATED'),
};

/** A pass that can be used, with one ticket on it. */
const ready = (options: PurchaseOptions, ticket: PurchaseOptions) =>
  valid(getReceivablePassMock({ passTickets: [getReceivablePassTicketMock(ticket)], ...options }), 'PAID');

/** For one person on one route. */
const fixed = { hasFixedJourney: true, product: { hasFixedTraveler: true, trajectType: 'TRAJECT' } };

/** A zone subscription for a month, with a ticket for each day that was activated. All days are counted from today. */
export function MockReceivablePassTicket(firstDay: number, activatedDays: number[]) {
  const product = { ...fixed.product, id: 'TRIVO_FLEX', name: 'TRIVO 6 VALIDATION' };
  return getReceivablePassMock({
    ...fixed,
    isTrivo: true,
    product,
    beginValidityDateTime: onDay(firstDay).beginValidityDateTime,
    endValidityDateTime: onDay(firstDay + 30).endValidityDateTime,
    passTickets: activatedDays.map((day) =>
      getReceivablePassTicketMock({ ...onDay(day), isTrivo: true, product }),
    ),
  });
}

/** A pass that cannot be used, or not yet. */
const unready = (status: string, payment: string) =>
  valid(MockReceivablePass({ status, activeTab: 'ACTIVE' }), payment);

export const passScenarios = {
  readyExpired: () => expired(MockReceivablePass({ status: 'READY', activeTab: 'EXPIRED' })),
  ticketFailed: () => unready('FAILED', 'PAID'),
  ticketPending: () => unready('PENDING', 'PAID'),
  ticketReimbursed: () => unready('REIMBURSE', 'CREATED'),
  paymentFailed: () => unready('FAILED', 'CANCELED'),
  paymentPending: () => unready('FAILED', 'CREATED'),
  paymentProcessing: () => unready('PENDING', 'PENDING_CONNECT_OR_3RD_PARTY'),
  paymentReversed: () => unready('PENDING', 'REVERSED'),
  /** The options hold for the pass and for its ticket. */
  readyValid: (options: PurchaseOptions = {}) => ready(options, options),
  getPassWithUnlimitedActivations: () => ready({ product: { hasUnlimitedConsumptions: true } }, onDay(1)),
  passFixedJourney: () => ready(fixed, onDay(0)),
  readyFailed: () => ready({}, { status: 'FAILED' }),
  readyPending: () => ready({}, { status: 'PENDING' }),
  validTrivoMock: () => valid(MockReceivablePassTicket(-4, [1]), 'PAID'),
  validPassForFuture: () => ready({}, onDay(1)),
};

export const subscriptionScenarios = {
  readyActiveWithFixedTraveler: () => valid(MockReceivablePassTicket(0, [4, 7])),
  readyExpiredWithFixedTraveler: () => expired(MockReceivablePassTicket(-31, [4, 7])),
  readyExpiredPastActivations: () => expired(MockReceivablePassTicket(-31, [-27, -24])),
};
