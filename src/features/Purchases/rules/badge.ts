import dayjs from 'dayjs';

export type BadgeReceivable = {
  type: 'STANDARD_TICKET' | 'PASS' | 'PASS_TICKET' | 'STALLO_TICKET';
  status: string;
  issuingDateTime?: string;
  beginValidityDateTime?: string;
  endValidityDateTime?: string;
  passTickets?: readonly BadgeReceivable[];
};

function isUsableNow(receivable: BadgeReceivable, now: dayjs.Dayjs): boolean {
  const {
    status,
    type,
    beginValidityDateTime: begin,
    endValidityDateTime: end,
    issuingDateTime,
  } = receivable;
  if (type === 'PASS' || !(status === 'READY' || status === 'PENDING')) return false;
  return begin && end ? now.isAfter(begin) && now.isBefore(end) : now.isSame(issuingDateTime ?? null, 'day');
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
