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

/** Surely by this app: one whose answer was lost was found on the traveller's list, and may be another device's. */
export const isOrderedHere = ({ orderedAt }: Order): boolean => Boolean(orderedAt);

/** One that names no order stands for itself. */
export const orderOf = ({ orderId, id }: Receivable): string => orderId ?? id;

export const isReceivablePending = ({ status }: Receivable): boolean => status === 'PENDING';

/** Of one order's receivables: there are none yet, or one of them can't be shown yet. */
export const areReceivablesAwaited = (receivables: readonly Receivable[]): boolean =>
  receivables.length === 0 || receivables.some((one) => isReceivablePending(one) || lacksCode(one));

/** Without a list, the order's status decides alone. */
export const showReceiptAsPending = (order?: Order | null, receivables?: readonly Receivable[]): boolean =>
  isOrderPending(order) || (receivables !== undefined && areReceivablesAwaited(receivables));
