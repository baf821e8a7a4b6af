import type { Receivable } from '@/features/Sales/records/orders';
import type { ProductType } from '@/features/Sales/records/products';
import { holdsStill } from '@/features/Sales/rules/validity';
import type { Instant } from '@/utils/dates/date';
import { getBoughtProduct, isPartnerProduct } from './product';

/* Each takes what it depends on, and returns a test for a list's products. */

export type ReceivableFilter = (receivable: Receivable) => boolean;

export const ticketTypeFilter =
  (type: ProductType): ReceivableFilter =>
  (receivable) =>
    receivable.type === type;

export const isPass = ticketTypeFilter('PASS');

/** Also of a kind that the app doesn't know. The rides and days on a pass are shown on it. */
export const isTicket: ReceivableFilter = ({ type }) =>
  type !== 'PASS' && type !== 'PASS_TICKET' && type !== 'STALLO_TICKET';

/** What the service has archived is shown nowhere. */
export const getTicketsOn = (pass: Receivable): Receivable[] =>
  pass.passTickets.filter(({ status }) => status !== 'ARCHIVED');

const givenBack: readonly string[] = ['CANCELED', 'FAILED', 'REIMBURSE'];

/** Whether a ticket on a pass has used up its ride, and its day. */
export const isUsed: ReceivableFilter = ({ status }) => !givenBack.includes(status);

/** What holds now, or is still to come. */
export const activeReceivableDateFilter = (now: Instant): ReceivableFilter => holdsStill(now);

export function expiredReceivableDateFilter(now: Instant): ReceivableFilter {
  const isActive = activeReceivableDateFilter(now);
  return (receivable) => !isActive(receivable);
}

export const hasUnlimitedRides = (pass: Receivable): boolean =>
  getBoughtProduct(pass)?.hasUnlimitedConsumptions === true;

/** A pass that doesn't tell how many has some: the service refuses what is too much. */
export const hasRidesLeft = (pass: Receivable): boolean =>
  hasUnlimitedRides(pass) || pass.amountOfActivationsLeft !== 0;

/** Nobody counts the rides on a partner's pass, nor on one that is still being made. */
export const activationsLeftFilter = (): ReceivableFilter => (pass) =>
  pass.status !== 'READY' || hasRidesLeft(pass) || isPartnerProduct(pass);

export const emptyPassFilter = (): ReceivableFilter => (pass) =>
  !hasUnlimitedRides(pass) && pass.amountOfActivationsLeft === 0;
