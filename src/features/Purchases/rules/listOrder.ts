import type { PurchaseTabID, Receivable } from '@/features/Sales/records/orders';
import { type Instant, onDayOf } from '@/utils/dates/date';
import { activeReceivableDateFilter, expiredReceivableDateFilter, isPass } from './filters';

/** "1" can be used now, "2" is of today and needs a look, "3" is to come, "4" is all else. */
type PriorityLevel = '1' | '2' | '3' | '4';

type Rank = { level: PriorityLevel; key: number };

const isReady = ({ status }: Receivable) => status === 'READY';

const ownBegin = (receivable: Receivable) =>
  (isReady(receivable) && receivable.beginValidityDateTime) || (receivable.issuingDateTime ?? 0);
const ownEnd = (receivable: Receivable) =>
  (isReady(receivable) && receivable.endValidityDateTime) || (receivable.issuingDateTime ?? 0);

const withHighest = (keyOf: (receivable: Receivable) => number, [first, ...others]: readonly Receivable[]) =>
  others.reduce((one, other) => (one && keyOf(one) >= keyOf(other) ? one : other), first);

/** A pass stands for its tickets that hold. At its level the newest comes first, at the last what ends first. */
function rankAmongValid(now: Instant) {
  const isActive = activeReceivableDateFilter(now);
  const isToday = onDayOf(now);
  const isLate = (receivable: Receivable) => !isReady(receivable) && isToday(receivable.issuingDateTime);

  return (receivable: Receivable): Rank => {
    const { beginValidityDateTime: begin = 0, endValidityDateTime: end = 0 } = receivable;
    const pass = isPass(receivable) ? receivable : undefined;
    const running = pass ? pass.passTickets.filter(isActive) : [receivable];
    const firstOver = withHighest((ticket) => -ownEnd(ticket), running);
    const lastEnd = ownEnd(withHighest(ownBegin, running) ?? receivable);
    const newestFirst = -(pass && firstOver ? (firstOver.issuingDateTime ?? 0) : ownBegin(receivable));

    const isRunning = firstOver !== undefined && ownBegin(firstOver) <= now && now <= lastEnd;
    if (isReady(receivable) && (begin && end ? isRunning : isToday(lastEnd)))
      return { level: '1', key: newestFirst };

    const isLastDay = pass && isToday(end) && (pass.amountOfActivationsLeft ?? 0) > 0;
    if (isLastDay || isLate(receivable) || pass?.passTickets.some(isLate))
      return { level: '2', key: newestFirst };

    const isToCome = pass ? running.some(isReady) : isReady(receivable) && now < begin;
    return isToCome ? { level: '3', key: newestFirst } : { level: '4', key: lastEnd };
  };
}

/** What ended last comes first. A pass that still holds stands for its tickets that are over. */
function rankAmongExpired(now: Instant) {
  const isExpired = expiredReceivableDateFilter(now);
  return (receivable: Receivable): Rank => {
    const { endValidityDateTime, issuingDateTime = 0, passTickets } = receivable;
    const holds = isPass(receivable) && now <= (endValidityDateTime ?? issuingDateTime);
    const lastOver = holds ? withHighest(ownEnd, passTickets.filter(isExpired)) : undefined;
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
    .sort((one, other) => Number(one.level) - Number(other.level) || one.key - other.key)
    .map(({ receivable }) => receivable);
}
