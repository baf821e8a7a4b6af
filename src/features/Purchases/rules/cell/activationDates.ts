import type { Receivable } from '@/features/Sales/records/orders';
import { getBegin } from '@/features/Sales/rules/validity';
import { type Instant, readDate, readInstant } from '@/utils/dates/date';
import type { ActivationDateRange } from './models';

const MAX_DAYS_AHEAD = 30;

/** From now, or from when the pass begins, to a month ahead, or to its last day. `max` is never before `min`. */
export function getActivationDateRange(pass: Receivable, now: Instant = Date.now()): ActivationDateRange {
  const min = Math.max(now, getBegin(pass) ?? now);
  const furthest = readDate(now).add(MAX_DAYS_AHEAD, 'day').valueOf();
  const end = readInstant(pass.endValidityDate) ?? pass.endValidityDateTime ?? furthest;
  return { min, max: Math.max(min, Math.min(furthest, end)) };
}
