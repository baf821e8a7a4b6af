import type { Instant } from '@/utils/dates/date';
import type { BoughtProduct, PurchaseTabID, PurchaseUIState, Receivable } from '../records';
import {
  activationsLeftFilter,
  activeReceivableDateFilter,
  emptyPassFilter,
  expiredReceivableDateFilter,
  type ReceivableFilter,
  ticketTypeFilter,
} from './filters';
import { getBoughtProduct } from './product';

const isTicket = ticketTypeFilter('STANDARD_TICKET');
const isCarPark = ticketTypeFilter('STALLO_TICKET');
const isPass = ticketTypeFilter('PASS');
const hasActivationsLeft = activationsLeftFilter();
const isEmptyPass = emptyPassFilter();

const all =
  (...filters: ReceivableFilter[]): ReceivableFilter =>
  (receivable) =>
    filters.every((passes) => passes(receivable));

/** What a tab lists. A pass may stand in both: for what it can still give, and for its tickets that are over. */
export function filterPurchasesForTab(
  receivables: readonly Receivable[],
  tabId: PurchaseTabID,
  now: Instant = Date.now(),
): Receivable[] {
  const isActive = activeReceivableDateFilter(now);
  const isExpired = expiredReceivableDateFilter(now);
  const hasActiveTicket: ReceivableFilter = ({ passTickets }) => passTickets.some(isActive);
  const hasExpiredTicket: ReceivableFilter = ({ passTickets }) => passTickets.some(isExpired);
  const isActivePass = all(isPass, isActive);

  const groups =
    tabId === 'VALID'
      ? [
          all(isTicket, isActive),
          all(isActivePass, hasActivationsLeft),
          all(isCarPark, isActive),
          all(isActivePass, isEmptyPass, hasActiveTicket),
        ]
      : [
          all(isTicket, isExpired),
          all(isPass, isExpired),
          all(isActivePass, hasActivationsLeft, hasExpiredTicket),
          all(isActivePass, isEmptyPass, (pass) => !hasActiveTicket(pass)),
          all(isCarPark, isExpired),
          all(isActivePass, (pass) => !hasActivationsLeft(pass)),
        ];
  // Two groups can hold the same pass.
  return [...new Set(groups.flatMap((belongs) => receivables.filter(belongs)))];
}

export const filterPassTicketsForPass = (
  tabId: PurchaseTabID,
  pass: Receivable | null | undefined,
  now: Instant = Date.now(),
): Receivable[] =>
  (pass?.passTickets ?? []).filter(
    tabId === 'VALID' ? activeReceivableDateFilter(now) : expiredReceivableDateFilter(now),
  );

/** Whether a cell is drawn as one of something that can be used. */
export function showAsActivePurchase(
  receivable: Receivable,
  purchaseUIState: PurchaseUIState,
  now: Instant = Date.now(),
): boolean {
  if (purchaseUIState === 'TICKET_FAILED' || purchaseUIState === 'PAYMENT_FAILED') return false;
  const isActive = activeReceivableDateFilter(now);
  if (!isActive(receivable)) return false;
  return (
    !isPass(receivable) ||
    hasActivationsLeft(receivable) ||
    (isEmptyPass(receivable) && receivable.passTickets.some(isActive))
  );
}

export type ProductGroup = { id: string; product?: BoughtProduct; receivables: Receivable[] };

/** The tickets of one name share a group, known by its first ticket. A pass stands alone, whatever its name. */
export function filterByProductType(receivables: readonly Receivable[]): ProductGroup[] {
  const groups: ProductGroup[] = [];
  const byName = new Map<string | undefined, ProductGroup>();
  for (const receivable of receivables) {
    const product = getBoughtProduct(receivable);
    const known = isPass(receivable) ? undefined : byName.get(product?.name);
    if (known) known.receivables.push(receivable);
    else {
      const group = { id: receivable.id, product, receivables: [receivable] };
      groups.push(group);
      if (!isPass(receivable)) byName.set(product?.name, group);
    }
  }
  return groups;
}
