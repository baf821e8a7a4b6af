import type { Payment } from '../records';

/* The classes of the provider's statuses. A status that none of them lists belongs to none: `meaningOf` knows all. */

const hasStatus =
  (...statuses: string[]) =>
  (payment?: Payment | null): boolean =>
    statuses.includes(payment?.status ?? '');

export const isPaymentCompleted = hasStatus('CAPTURED', 'PAID', 'CHARGEBACK_NOTIFICATION');

export const isPaymentPending = hasStatus(
  'PENDING_CAPTURE',
  'PENDING_APPROVAL',
  'PENDING_COMPLETION',
  'PENDING_FRAUD_APPROVAL',
  'REDIRECTED',
  'PENDING_PAYMENT',
  'AUTHORIZATION_REQUESTED',
  'CAPTURE_REQUESTED',
);

export const isPaymentRefunded = hasStatus('REFUNDED', 'CHARGEDBACK', 'CHARGEBACKED', 'REVERSED');

export const isPaymentFailed = hasStatus('REJECTED_CAPTURE', 'REJECTED');

export const isPaymentCanceled = hasStatus('CANCELLED', 'CANCELED');

/** Nothing has been taken yet. This goes by the status's category, whatever the status. */
export const isPaymentCancellable = (payment?: Payment | null): boolean =>
  payment?.statusOutput?.statusCategory === 'PENDING_PAYMENT';

const mayWaitForTraveller = hasStatus('CREATED', 'REDIRECTED', 'PENDING_COMPLETION');

/** Only the last three are failures. Of an open one nobody knows yet whether the money will be taken. */
export type PaymentMeaning = 'paid' | 'waiting' | 'open' | 'rejected' | 'cancelled' | 'refunded';

/** What a payment's status means, for all that is told, offered and done about it. */
export function meaningOf(payment: Payment): PaymentMeaning {
  if (isPaymentCompleted(payment)) return 'paid';
  if (isPaymentFailed(payment)) return 'rejected';
  if (isPaymentCanceled(payment)) return 'cancelled';
  if (isPaymentRefunded(payment)) return 'refunded';
  return isPaymentCancellable(payment) || mayWaitForTraveller(payment) ? 'waiting' : 'open';
}

/** Nothing is taken, or all was given back. */
export const hasPaymentFailed = (payment: Payment): boolean =>
  ['rejected', 'cancelled', 'refunded'].includes(meaningOf(payment));

/** On the provider's page or in a bank app, if it has one. */
export const isWaitingForTraveller = (payment: Payment): boolean => meaningOf(payment) === 'waiting';
