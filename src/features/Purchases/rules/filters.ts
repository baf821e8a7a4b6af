import type { Receivable } from '@/features/Sales/records/orders';
import type { ProductType } from '@/features/Sales/records/products';
import { type Instant, startOfDay } from '@/utils/dates/date';
import { getBoughtProduct, isPartnerProduct } from './product';

/* Each takes what it depends on, and returns a test for a list's products. */

export type ReceivableFilter = (receivable: Receivable) => boolean;

export const ticketTypeFilter =
  (type: ProductType): ReceivableFilter =>
  (receivable) =>
    receivable.type === type;

export const isPass = ticketTypeFilter('PASS');

/** Until it ends; what is not ready, or has no end, on the day it was issued. One without that day is never over. */
export function activeReceivableDateFilter(now: Instant): ReceivableFilter {
  const today = startOfDay(now);
  return ({ status, endValidityDateTime: end, issuingDateTime: issued = now }) =>
    status === 'READY' && end ? now <= end : today <= issued;
}

export function expiredReceivableDateFilter(now: Instant): ReceivableFilter {
  const isActive = activeReceivableDateFilter(now);
  return (receivable) => !isActive(receivable);
}

export const hasUnlimitedRides = (pass: Receivable): boolean =>
  getBoughtProduct(pass)?.hasUnlimitedConsumptions === true;

export const hasRidesLeft = (pass: Receivable): boolean =>
  hasUnlimitedRides(pass) || (pass.amountOfActivationsLeft ?? 0) > 0;

/** Nobody counts the rides on a partner's pass. */
export const activationsLeftFilter = (): ReceivableFilter => (pass) =>
  hasRidesLeft(pass) || isPartnerProduct(pass);

export const emptyPassFilter = (): ReceivableFilter => (pass) =>
  !hasUnlimitedRides(pass) && pass.amountOfActivationsLeft === 0;
