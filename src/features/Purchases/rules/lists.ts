import type {
  BoughtProduct,
  PurchaseTabID,
  PurchaseUIState,
  Receivable,
} from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import {
  activationsLeftFilter,
  activeReceivableDateFilter,
  expiredReceivableDateFilter,
  getTicketsOn,
  isPass,
  isTicket,
  type ReceivableFilter,
  ticketTypeFilter,
} from './filters';
import { getBoughtProduct } from './product';

const isCarPark = ticketTypeFilter('STALLO_TICKET');
const hasActivationsLeft = activationsLeftFilter();

const all =
  (...filters: ReceivableFilter[]): ReceivableFilter =>
  (receivable) =>
    filters.every((holds) => holds(receivable));

const not =
  (filter: ReceivableFilter): ReceivableFilter =>
  (receivable) =>
    !filter(receivable);

/**
 * What a tab lists. A pass may stand in both: for what it can still give, and for its tickets that are over. While a
 * ticket on it can be used, it is always among what is valid, since the ticket is shown nowhere else.
 */
export function filterPurchasesForTab(
  receivables: readonly Receivable[],
  tabId: PurchaseTabID,
  now: Instant = Date.now(),
): Receivable[] {
  const isActive = activeReceivableDateFilter(now);
  const isExpired = expiredReceivableDateFilter(now);
  const hasActiveTicket: ReceivableFilter = (pass) => getTicketsOn(pass).some(isActive);
  const hasExpiredTicket: ReceivableFilter = (pass) => getTicketsOn(pass).some(isExpired);

  const groups =
    tabId === 'VALID'
      ? [
          all(isTicket, isActive),
          all(isPass, isActive, hasActivationsLeft),
          all(isCarPark, isActive),
          all(isPass, hasActiveTicket),
        ]
      : [
          all(isTicket, isExpired),
          all(isPass, isExpired),
          all(isPass, hasActivationsLeft, hasExpiredTicket),
          all(isCarPark, isExpired),
          all(isPass, not(hasActivationsLeft)),
        ];
  // A pass can belong to several groups.
  return [...new Set(groups.flatMap((belongs) => receivables.filter(belongs)))];
}

export const filterPassTicketsForPass = (
  tabId: PurchaseTabID,
  pass: Receivable | null | undefined,
  now: Instant = Date.now(),
): Receivable[] =>
  (pass ? getTicketsOn(pass) : []).filter(
    tabId === 'VALID' ? activeReceivableDateFilter(now) : expiredReceivableDateFilter(now),
  );

/** Whether a cell is drawn as one of something that can be used. */
export function showAsActivePurchase(
  receivable: Receivable,
  purchaseUIState: PurchaseUIState,
  now: Instant = Date.now(),
): boolean {
  const isActive = activeReceivableDateFilter(now);
  const hasFailed = purchaseUIState === 'TICKET_FAILED' || purchaseUIState === 'PAYMENT_FAILED';
  if (hasFailed || !isActive(receivable)) return false;
  return !isPass(receivable) || hasActivationsLeft(receivable) || getTicketsOn(receivable).some(isActive);
}

export type ProductGroup = { id: string; product?: BoughtProduct; receivables: Receivable[] };

/** Products of one name share a group. It goes by that name, so that it stays the same when a ticket joins it. */
export function filterByProductType(receivables: readonly Receivable[]): ProductGroup[] {
  const groups = new Map<string, ProductGroup>();
  for (const receivable of receivables) {
    const product = getBoughtProduct(receivable);
    const id = isPass(receivable) ? receivable.id : `group ${product?.name}`;
    const group = groups.get(id);
    if (group) group.receivables.push(receivable);
    else groups.set(id, { id, product, receivables: [receivable] });
  }
  return [...groups.values()];
}
