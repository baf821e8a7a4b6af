import type { Receivable } from '@/features/Sales/records/orders';
import { getBegin, getToldEnd } from '@/features/Sales/rules/validity';
import { type Instant, readDate } from '@/utils/dates/date';

const DAYS_AHEAD = 31;

/** Whether a zone subscription counts as the traveller's own: from a month before it begins. */
export const isActive = (subscription: Receivable, now: Instant = Date.now()): boolean => {
  const begin = getBegin(subscription);
  return (
    subscription.status === 'READY' &&
    begin !== undefined &&
    readDate(begin).subtract(DAYS_AHEAD, 'day').valueOf() < now &&
    now < getToldEnd(subscription)
  );
};
