import type { Receivable } from '@/features/Sales/records/orders';
import { type Instant, readDate } from '@/utils/dates/date';

/** "YYYY-MM-DD" */
export const dayOf = (time: Instant | undefined): string | undefined =>
  time === undefined ? undefined : readDate(time).format('YYYY-MM-DD');

export const getFirstDay = ({ beginValidityDate, beginValidityDateTime }: Receivable) =>
  beginValidityDate ?? dayOf(beginValidityDateTime);
export const getLastDay = ({ endValidityDate, endValidityDateTime }: Receivable) =>
  endValidityDate ?? dayOf(endValidityDateTime);

/** "2031-04-09" as "09/04/2031". */
export const showDay = (day: string | undefined): string | undefined => day?.split('-').reverse().join('/');
