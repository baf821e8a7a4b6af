import type { PurchaseTabID, Receivable } from '@/features/Sales/records/orders';
import { getBegin, getEnd, getLastDay } from '@/features/Sales/rules/validity';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { activeReceivableDateFilter, expiredReceivableDateFilter, getTicketsOn, isPass } from './filters';

/** "1" can be used now, "2" is of today and needs a look, "3" is to come, "4" is all else. */
type PriorityLevel = '1' | '2' | '3' | '4';

type Rank = { level: PriorityLevel; key: number };

const isReady = ({ status }: Receivable) => status === 'READY';

const ownBegin = (receivable: Receivable) =>
  (isReady(receivable) && getBegin(receivable)) || (receivable.issuingDateTime ?? 0);
const ownEnd = (receivable: Receivable) =>
  isReady(receivable) ? getEnd(receivable) : (receivable.issuingDateTime ?? 0);

const withHighest = (keyOf: (receivable: Receivable) => number, [first, ...others]: readonly Receivable[]) =>
  others.reduce((one, other) => (one && keyOf(one) >= keyOf(other) ? one : other), first);

/** A pass stands for its tickets that hold. At its level the newest comes first, at the last what ends first. */
function rankAmongValid(now: Instant) {
  const isActive = activeReceivableDateFilter(now);
  const today = toDateString(now);
  const isLate = (receivable: Receivable) => !isReady(receivable) && isActive(receivable);

  return (receivable: Receivable): Rank => {
    const pass = isPass(receivable) ? receivable : undefined;
    const running = pass ? getTicketsOn(pass).filter(isActive) : [receivable];
    const firstOver = withHighest((ticket) => -ownEnd(ticket), running);
    const lastEnd = ownEnd(withHighest(ownBegin, running) ?? receivable);
    const newestFirst = -(pass && firstOver ? (firstOver.issuingDateTime ?? 0) : ownBegin(receivable));

    const isRunning = firstOver !== undefined && ownBegin(firstOver) <= now && now <= lastEnd;
    if (isReady(receivable) && isRunning) return { level: '1', key: newestFirst };

    const isLastDay = pass && getLastDay(pass) === today && pass.amountOfActivationsLeft !== 0;
    if (isLastDay || isLate(receivable) || (pass && running.some(isLate)))
      return { level: '2', key: newestFirst };

    const isToCome = pass ? running.some(isReady) : isReady(receivable) && now < ownBegin(receivable);
    return isToCome ? { level: '3', key: newestFirst } : { level: '4', key: lastEnd };
  };
}

/** What ended last comes first. A pass that still holds stands for its tickets that are over. */
function rankAmongExpired(now: Instant) {
  const isExpired = expiredReceivableDateFilter(now);
  return (receivable: Receivable): Rank => {
    const holds = isPass(receivable) && !isExpired(receivable);
    const lastOver = holds ? withHighest(ownEnd, getTicketsOn(receivable).filter(isExpired)) : undefined;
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
