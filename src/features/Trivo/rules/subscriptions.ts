import type { Receivable } from '@/features/Purchases/records';
import { readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { isActive } from './isActive';

type Receivables = readonly Receivable[];

export const getActiveTrivos = (receivables: Receivables) =>
  receivables.filter((receivable) => isActive(receivable));

/** The first that has begun: one that counts as active may still be ahead. */
export const getCurrentActiveTrivo = (receivables: Receivables) =>
  getActiveTrivos(receivables).find(
    ({ beginValidityDateTime = Infinity }) => beginValidityDateTime < Date.now(),
  );

/** The first and last day of each, "YYYY-MM-DD". */
export const getActiveTrivosDates = (receivables: Receivables) =>
  getActiveTrivos(receivables).map(
    (one) =>
      [
        one.beginValidityDate ?? toDateString(readDate(one.beginValidityDateTime)),
        one.endValidityDate ?? toDateString(readDate(one.endValidityDateTime)),
      ] as const,
  );
