import type { Receivable } from '@/features/Sales/records/orders';
import { isValidAt } from '@/features/Sales/rules/validity';
import type { Instant } from '@/utils/dates/date';
import { isTicket } from './filters';

/** The tickets that a traveller can show now: single ones and those issued on passes. */
export function getNumberOfActivePurchasesForNotificationDot(
  receivables: readonly Receivable[],
  now: Instant = Date.now(),
): number {
  const isValid = isValidAt(now);
  const tickets = receivables.filter(isTicket);
  const passTickets = receivables.flatMap((receivable) => receivable.passTickets);
  return [...tickets, ...passTickets].filter(
    (ticket) => (ticket.status === 'READY' || ticket.status === 'PENDING') && isValid(ticket),
  ).length;
}
