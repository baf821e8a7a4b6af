import { getFirstDay, getLastDay } from '@/features/Purchases/rules/cell/days';
import type { Receivable } from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import { isActive } from './isActive';

type Receivables = readonly Receivable[];

export const getActiveTrivos = (receivables: Receivables, now: Instant = Date.now()) =>
  receivables.filter((receivable) => isActive(receivable, now));

/** The first that has begun: one that counts as active may still be ahead. */
export const getCurrentActiveTrivo = (receivables: Receivables, now: Instant = Date.now()) =>
  getActiveTrivos(receivables, now).find(({ beginValidityDateTime: begin = now }) => begin < now);

/** The first and last day of each, "YYYY-MM-DD". */
export const getActiveTrivosDates = (receivables: Receivables, now: Instant = Date.now()) =>
  getActiveTrivos(receivables, now).flatMap((one) => {
    const [first, last] = [getFirstDay(one), getLastDay(one)];
    return first && last ? [[first, last] as const] : [];
  });
