import dayjs from 'dayjs';
import type { Receivable } from '../records';
import { isValidAt } from './validity';

function isUsableNow(receivable: Receivable, now: dayjs.Dayjs): boolean {
  const { status, type } = receivable;
  return type !== 'PASS' && (status === 'READY' || status === 'PENDING') && isValidAt(now, receivable);
}

/** The tickets that a traveller can show now: single ones and those issued on passes. */
export function getNumberOfActivePurchasesForNotificationDot(
  receivables: readonly Receivable[],
  now = dayjs(),
): number {
  const tickets = receivables.filter(({ type }) => type === 'STANDARD_TICKET');
  const passTickets = receivables.flatMap((receivable) => receivable.passTickets);
  return [...tickets, ...passTickets].filter((ticket) => isUsableNow(ticket, now)).length;
}
