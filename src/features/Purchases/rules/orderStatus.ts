import type { Order, Receivable } from '@/features/Sales/records/orders';
import { lacksCode } from './codes';

/* A cancelled order is none of pending, ready and failed. One that is not known yet counts as pending. */

const hasStatus =
  (...statuses: string[]) =>
  (order?: Order | null): boolean =>
    statuses.includes(order?.status || 'PENDING');

export const isOrderPending = hasStatus('PENDING', 'SUCCESS', 'PRETIMEDOUT');
export const isOrderReady = hasStatus('READY', 'FULFILLED');
export const isOrderFailed = hasStatus('FAILED', 'TIMEDOUT', 'REIMBURSE');
export const isOrderCanceled = hasStatus('CANCELED');
/** It has ended without its tickets, unless these say otherwise. */
export const isOrderLost = hasStatus('FAILED', 'TIMEDOUT', 'REIMBURSE', 'CLOSED');

/** Surely by this app: one whose answer was lost was found on the traveller's list, and may be another device's. */
export const isOrderedHere = ({ orderedAt }: Order): boolean => Boolean(orderedAt);

/** One that names no order stands for itself. */
export const orderOf = ({ orderId, id }: Receivable): string => orderId ?? id;

export const isReceivablePending = ({ status }: Receivable): boolean => status === 'PENDING';

const isReceivableReady = ({ status }: Receivable): boolean => status === 'READY';

/** Also those of an order that was given up can get ready all the same. */
export const areReceivablesReady = (receivables: readonly Receivable[] = []): boolean =>
  receivables.length > 0 && receivables.every(isReceivableReady);

/**
 * What to list of an order's receivable, whose own word may be older. It has failed with its order, and is left out with
 * a cancelled one; but one that is ready stands for itself.
 */
export function asOrdered(one: Receivable, order?: Order | null): Receivable | undefined {
  if (isReceivableReady(one)) return one;
  if (isOrderCanceled(order)) return undefined;
  return isReceivablePending(one) && isOrderLost(order) ? { ...one, status: 'FAILED' } : one;
}

/** Of one order's receivables: there are none yet, or one of them can't be shown yet. */
export const areReceivablesAwaited = (receivables: readonly Receivable[]): boolean =>
  receivables.length === 0 || receivables.some((one) => isReceivablePending(one) || lacksCode(one));

/** Without a list, the order's status decides alone. */
export const showReceiptAsPending = (order?: Order | null, receivables?: readonly Receivable[]): boolean =>
  isOrderPending(order) || (receivables !== undefined && areReceivablesAwaited(receivables));
