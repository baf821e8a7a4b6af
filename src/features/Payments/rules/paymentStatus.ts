import type { Payment } from '../records';

/* The classes of the provider's statuses. A status that none of them lists belongs to none. */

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

export const isPaymentRefunded = hasStatus('REFUNDED', 'CHARGEDBACK', 'REVERSED');

export const isPaymentFailed = hasStatus('REJECTED_CAPTURE', 'REJECTED');

export const isPaymentCanceled = hasStatus('CANCELLED');

/** Nothing has been taken yet. This goes by the status's category, whatever the status. */
export const isPaymentCancellable = (payment?: Payment | null): boolean =>
  payment?.statusOutput?.statusCategory === 'PENDING_PAYMENT';

/** On the provider's page or in a bank app. */
export const isWaitingForTraveller = hasStatus('REDIRECTED', 'PENDING_COMPLETION');
