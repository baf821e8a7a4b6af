import type { Order, Receivable } from '@/features/Sales/records/orders';
import { activeReceivableDateFilter, isPass } from './filters';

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

/** A pass is shown without one, and so is a car park whose gate reads the card. What else is on a card may have none. */
const mayNeedCode = (one: Receivable): boolean =>
  !isPass(one) && (!one.travelerCard?.cardNumber || (one.isCodeDue === true && one.type !== 'STALLO_TICKET'));

/** It is ready, but its code has failed, or was not asked for yet: it may also have been replaced. */
const isCodeAwaited = (one: Receivable): boolean =>
  one.status === 'READY' &&
  (!one.base64 || one.isCodeDue === true) &&
  mayNeedCode(one) &&
  activeReceivableDateFilter(Date.now())(one);

export const lacksPicture = (one: Receivable): boolean => !one.base64 && isCodeAwaited(one);

export const isReceivableAwaited = (one: Receivable): boolean =>
  isReceivablePending(one) || isCodeAwaited(one);

/** Of one order's receivables: there are none yet, or one of them is still being made. */
export const areReceivablesAwaited = (receivables: readonly Receivable[]): boolean =>
  receivables.length === 0 || receivables.some(isReceivableAwaited);

/** Without a list, the order's status decides alone. */
export const showReceiptAsPending = (order?: Order | null, receivables?: readonly Receivable[]): boolean =>
  isOrderPending(order) || (receivables !== undefined && areReceivablesAwaited(receivables));
