import { randomInt } from 'node:crypto';

/**
 * What has really happened, whatever the provider tells: from waiting for the traveller to one of four ends, of which
 * the last never becomes final.
 */
export type Status = 'REDIRECTED' | 'CAPTURED' | 'REJECTED' | 'CANCELLED' | 'PENDING_APPROVAL';

/** All that is kept of a card. The number is masked. */
export type CardOnFile = { cardNumber: string; expiryDate: string };

export type Payment = {
  id: string;
  /** The order's `referenceForPayment`. */
  merchantReference: string;
  /** In cents. */
  amount: number;
  currencyCode: string;
  paymentProductId: number;
  status: Status;
  returnUrl: string;
  /** By which a hosted page's payment is known to whoever returns from it. */
  returnMac?: string;
  card?: CardOnFile;
  token?: string;
  /** In epoch milliseconds. */
  endedAt?: number;
  /** When the money was taken, in epoch milliseconds. */
  paidAt?: number;
};

const payments = new Map<string, Payment>();

/** The oldest first. */
export const allPayments = (): Payment[] => [...payments.values()];

export const paymentWithId = (id: string): Payment | undefined => payments.get(id);

export const paymentWithMac = (mac: unknown) =>
  allPayments().find(({ returnMac }) => returnMac && returnMac === mac);

/** The provider knows no orders: it takes a second payment for one as readily as the first. */
export function openPayment(wanted: Omit<Payment, 'id' | 'status' | 'endedAt' | 'paidAt'>): Payment {
  const payment: Payment = { id: `${randomInt(1e9, 1e10)}_0`, status: 'REDIRECTED', ...wanted };
  payments.set(payment.id, payment);
  return payment;
}

export const isWaiting = ({ status }: Payment) => status === 'REDIRECTED';

/** A payment ends once. */
export function endPayment(payment: Payment, status: Exclude<Status, 'REDIRECTED'>): void {
  if (!isWaiting(payment)) return;
  payment.status = status;
  payment.endedAt = Date.now();
  if (status === 'CAPTURED') payment.paidAt = payment.endedAt;
}

/** When a payment for this order was taken, in epoch milliseconds. */
export const paidAt = (reference: string): number | undefined =>
  allPayments().find((payment) => payment.merchantReference === reference && payment.paidAt !== undefined)
    ?.paidAt;

export const resetLedger = () => payments.clear();
