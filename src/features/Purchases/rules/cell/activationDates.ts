import type { Receivable } from '@/features/Sales/records/orders';
import { type Instant, readDate } from '@/utils/dates/date';
import type { ActivationDateRange } from './models';

const MAX_DAYS_AHEAD = 30;

/** From now, or from when the pass begins, to a month ahead, or to when it ends. `max` is never before `min`. */
export function getActivationDateRange(
  { beginValidityDateTime: begin, endValidityDateTime: end }: Receivable,
  now: Instant = Date.now(),
): ActivationDateRange {
  const min = Math.max(now, begin ?? now);
  const furthest = readDate(now).add(MAX_DAYS_AHEAD, 'day').valueOf();
  return { min, max: Math.max(min, Math.min(furthest, end ?? furthest)) };
}
