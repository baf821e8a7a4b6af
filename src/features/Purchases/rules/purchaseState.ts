import type { Payment } from '@/features/Payments/records';
import { meaningOf, type PaymentMeaning } from '@/features/Payments/rules/paymentStatus';
import type {
  Order,
  OrderPaymentStatus,
  PaymentDisplayStatus,
  PurchaseLink,
  PurchaseUIState,
} from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import { isOrderCanceled, isOrderLost, isOrderReady } from './orderStatus';

/** The provider's statuses in the app's own terms. One that is not here goes by what it means. */
export const PaymentStatusMap: Readonly<Record<string, PaymentDisplayStatus>> = {
  CREATED: 'PROCESSING',
  REDIRECTED: 'PENDING',
  PENDING_PAYMENT: 'PENDING',
  PENDING_COMPLETION: 'PROCESSING',
  PENDING_CAPTURE: 'PROCESSING',
  AUTHORIZATION_REQUESTED: 'PROCESSING',
  CAPTURE_REQUESTED: 'PROCESSING',
  CAPTURED: 'SUCCESS',
  REFUNDED: 'REVERSED',
  REVERSED: 'REVERSED',
  PAID: 'SUCCESS',
  CANCELED: 'FAILED',
  CANCELLED: 'FAILED',
  REJECTED: 'FAILED',
  REJECTED_CAPTURE: 'FAILED',
  ACCOUNT_VERIFIED: 'PROCESSING',
  PENDING_CONNECT_OR_3RD_PARTY: 'PROCESSING',
  PENDING_MERCHANT: 'PROCESSING',
  PENDING_APPROVAL: 'PROCESSING',
  PENDING_FRAUD_APPROVAL: 'PROCESSING',
  CHARGEBACK_NOTIFICATION: 'REIMBURSED',
  CHARGEBACKED: 'REIMBURSED',
};

const displayed: Readonly<Record<PaymentMeaning, OrderPaymentStatus>> = {
  paid: 'SUCCESS',
  waiting: 'PENDING',
  open: 'OPEN',
  rejected: 'FAILED',
  cancelled: 'FAILED',
  refunded: 'REIMBURSED',
};

const statusOf = (payment?: Payment): OrderPaymentStatus =>
  payment ? (PaymentStatusMap[payment.status] ?? displayed[meaningOf(payment)]) : 'UNKNOWN';

export function getPaymentStatusForOrder(
  orderId: string | undefined,
  purchases: Readonly<Record<string, PurchaseLink>>,
  payments: Readonly<Record<string, Payment>>,
): OrderPaymentStatus {
  const link = orderId ? purchases[orderId] : undefined;
  return statusOf(link && payments[link.paymentId]);
}

/** Nobody knows whether the money was taken, or will be. */
export const isPaymentInDoubt = (status?: OrderPaymentStatus): boolean =>
  status === 'PROCESSING' || status === 'PENDING' || status === 'OPEN' || status === 'UNKNOWN';

/**
 * How the payment of an order stands, to its status page as to the list. The app asks on about an order, but not about
 * its payment: what that was called last says nothing once the order has ended.
 */
export function judgePayment(order: Order | null | undefined, payment?: Payment): OrderPaymentStatus {
  // A free order has no payment: only its tickets are awaited.
  if (isOrderReady(order) || order?.price?.amount === 0) return 'SUCCESS';
  const status = statusOf(payment);
  const hasEnded = isOrderLost(order) || isOrderCanceled(order);
  if (!isPaymentInDoubt(status) || !hasEnded) return status;
  return order?.status === 'REIMBURSE' ? 'SUCCESS' : 'UNKNOWN';
}

/** What does not say when it was issued is never overdue. */
const isOverdue = (issuedAt: Instant | undefined, maxPendingMinutes: number) =>
  issuedAt !== undefined && Date.now() >= issuedAt + maxPendingMinutes * 60_000;

export const checkTicketFailureByTime = (issuedAt: Instant | undefined, maxPendingMinutes: number) =>
  isOverdue(issuedAt, maxPendingMinutes) ? 'TICKET_FAILED' : 'PAYMENT_PENDING';

/** What a bought product is to the traveller: by its own status where that is final, else by its payment. */
export function getPurchaseUIState(
  status: string,
  paymentStatus: OrderPaymentStatus | undefined,
  issuedAt?: Instant,
  maxPendingMinutes = 30,
): PurchaseUIState {
  if (status === 'READY') return 'TICKET_READY';
  if (status === 'REIMBURSE') return 'TICKET_REIMBURSED';
  if (status === 'CANCELED') return 'TRIP_CANCELED';

  switch (paymentStatus) {
    case 'REVERSED':
      return 'TICKET_REIMBURSED';
    case 'SUCCESS':
      return status === 'PENDING' ? 'TICKET_PENDING' : 'TICKET_FAILED';
    case 'FAILED':
      return 'PAYMENT_FAILED';
    case 'PENDING':
      return checkTicketFailureByTime(issuedAt, maxPendingMinutes);
    case 'PROCESSING':
      return 'PAYMENT_PROCESSING';
    // Money may have been taken all the same: this must never read as "not debited".
    case 'OPEN':
    case 'UNKNOWN':
      return status === 'PENDING' && !isOverdue(issuedAt, maxPendingMinutes)
        ? 'PAYMENT_PROCESSING'
        : 'TICKET_FAILED';
    default:
      return 'TICKET_FAILED';
  }
}
