import type { Receivable } from '@/features/Sales/records/orders';
import { type Instant, readDate } from '@/utils/dates/date';

const DAYS_AHEAD = 31;

/** Whether a zone subscription counts as the traveller's own: from a month before it begins. */
export const isActive = (
  { status, beginValidityDateTime: begin, endValidityDateTime: end }: Receivable,
  now: Instant = Date.now(),
): boolean =>
  status === 'READY' &&
  begin !== undefined &&
  end !== undefined &&
  readDate(begin).subtract(DAYS_AHEAD, 'day').valueOf() < now &&
  now < end;
