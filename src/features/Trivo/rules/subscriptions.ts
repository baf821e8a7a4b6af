import type { Receivable } from '@/features/Sales/records/orders';
import { getBegin, getFirstDay, getLastDay } from '@/features/Sales/rules/validity';
import type { Instant } from '@/utils/dates/date';
import { isActive } from './isActive';

type Receivables = readonly Receivable[];

export const getActiveTrivos = (receivables: Receivables, now: Instant = Date.now()) =>
  receivables.filter((receivable) => isActive(receivable, now));

/** The first that has begun: one that counts as active may still be ahead. */
export const getCurrentActiveTrivo = (receivables: Receivables, now: Instant = Date.now()) =>
  getActiveTrivos(receivables, now).find((one) => (getBegin(one) ?? now) < now);

/** As the last day of what has none. */
export const NEVER = '9999-12-31';

/** The first and last day of each, "YYYY-MM-DD". */
export const getActiveTrivosDates = (receivables: Receivables, now: Instant = Date.now()) =>
  getActiveTrivos(receivables, now).flatMap((one) => {
    const first = getFirstDay(one);
    return first ? [[first, getLastDay(one) ?? NEVER] as const] : [];
  });
