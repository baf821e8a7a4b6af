import { type Instant, onDayOf } from '@/utils/dates/date';
import type { PurchaseTabID, Receivable } from '../records';
import { activeReceivableDateFilter, expiredReceivableDateFilter, type ReceivableFilter } from './filters';

/** "1" can be used now, "2" is of today and needs a look, "3" is to come, "4" is all else. */
type PriorityLevel = '1' | '2' | '3' | '4';

type Rank = { level: PriorityLevel; key: number };

const isPass = ({ type }: Receivable) => type === 'PASS';
const isReady = ({ status }: Receivable) => status === 'READY';

const ownBegin = (receivable: Receivable) =>
  (isReady(receivable) && receivable.beginValidityDateTime) || (receivable.issuingDateTime ?? 0);
const ownEnd = (receivable: Receivable) =>
  (isReady(receivable) && receivable.endValidityDateTime) || (receivable.issuingDateTime ?? 0);

const ticketsOf = (receivable: Receivable, filter: ReceivableFilter) =>
  isPass(receivable) ? receivable.passTickets.filter(filter) : [];

const withHighest = (keyOf: (receivable: Receivable) => number, [first, ...others]: readonly Receivable[]) =>
  others.reduce((one, other) => (one && keyOf(one) >= keyOf(other) ? one : other), first);

/** Within a level the newest comes first, and at the last one what ends first. A pass goes by its running tickets. */
function rankAmongValid(now: Instant) {
  const isActive = activeReceivableDateFilter(now);
  const isToday = onDayOf(now);
  const isLate = (receivable: Receivable) => !isReady(receivable) && isToday(receivable.issuingDateTime);

  return (receivable: Receivable): Rank => {
    const {
      beginValidityDateTime: begin,
      endValidityDateTime: end,
      amountOfActivationsLeft = 0,
    } = receivable;
    const tickets = ticketsOf(receivable, isActive);
    const firstOver = withHighest((ticket) => -ownEnd(ticket), tickets);
    const lastEnd = ownEnd(withHighest(ownBegin, tickets) ?? receivable);
    const newest = -(firstOver ? (firstOver.issuingDateTime ?? 0) : ownBegin(receivable));

    const isRunning =
      isPass(receivable) && !firstOver ? false : ownBegin(firstOver ?? receivable) < now && now < lastEnd;
    if (isReady(receivable) && (begin && end ? isRunning : isToday(lastEnd)))
      return { level: '1', key: newest };

    const isLastDay = isPass(receivable) && isToday(end) && amountOfActivationsLeft > 0;
    if (isLastDay || isLate(receivable) || receivable.passTickets.some(isLate))
      return { level: '2', key: newest };

    const isToCome = isPass(receivable) ? tickets.some(isReady) : isReady(receivable) && now < (begin ?? now);
    return isToCome ? { level: '3', key: newest } : { level: '4', key: lastEnd };
  };
}

/** What ended last comes first. A pass that still holds goes by its tickets that are over. */
function rankAmongExpired(now: Instant) {
  const isExpired = expiredReceivableDateFilter(now);
  return (receivable: Receivable): Rank => {
    const isOver = now > (receivable.endValidityDateTime ?? receivable.issuingDateTime ?? 0);
    const lastOver = isOver ? undefined : withHighest(ownEnd, ticketsOf(receivable, isExpired));
    return { level: '4', key: -ownEnd(lastOver ?? receivable) };
  };
}

export const getPriorityLevel = (receivable: Receivable, now: Instant = Date.now()): PriorityLevel =>
  rankAmongValid(now)(receivable).level;

/** Each is ranked once; comparing reads nothing but ranks. */
export function orderPurchases(
  tabId: PurchaseTabID,
  receivables: readonly Receivable[],
  now: Instant = Date.now(),
): Receivable[] {
  const rank = tabId === 'VALID' ? rankAmongValid(now) : rankAmongExpired(now);
  return receivables
    .map((receivable) => ({ receivable, ...rank(receivable) }))
    .sort((one, other) => one.level.localeCompare(other.level) || one.key - other.key)
    .map(({ receivable }) => receivable);
}
