import dayjs from 'dayjs';
import { isValidAt, type Validity } from './validity';

export type BadgeReceivable = Validity & {
  type: 'STANDARD_TICKET' | 'PASS' | 'PASS_TICKET' | 'STALLO_TICKET';
  passTickets?: readonly BadgeReceivable[];
};

function isUsableNow(receivable: BadgeReceivable, now: dayjs.Dayjs): boolean {
  const { status, type } = receivable;
  return type !== 'PASS' && (status === 'READY' || status === 'PENDING') && isValidAt(now, receivable);
}

/** The tickets that a traveller can show now: single ones and those issued on passes. */
export function getNumberOfActivePurchasesForNotificationDot(
  receivables: readonly BadgeReceivable[],
  now = dayjs(),
): number {
  const tickets = receivables.filter(({ type }) => type === 'STANDARD_TICKET');
  const passTickets = receivables.flatMap((receivable) => receivable.passTickets ?? []);
  return [...tickets, ...passTickets].filter((ticket) => isUsableNow(ticket, now)).length;
}
