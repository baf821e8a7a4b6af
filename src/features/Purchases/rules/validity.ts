import dayjs from 'dayjs';
import type { Receivable } from '../records';

export type Validity = Pick<
  Receivable,
  'status' | 'issuingDateTime' | 'beginValidityDateTime' | 'endValidityDateTime'
>;

/** What has no period of its own holds on the day it was issued. */
export function isValidAt(
  time: dayjs.ConfigType,
  { beginValidityDateTime: begin, endValidityDateTime: end, issuingDateTime }: Validity,
): boolean {
  const at = dayjs(time);
  return begin && end ? at.isAfter(begin) && at.isBefore(end) : at.isSame(issuingDateTime ?? null, 'day');
}

export const receivableCanBeUsed =
  (time: dayjs.ConfigType) =>
  (receivable: Validity): boolean =>
    receivable.status === 'READY' && isValidAt(time, receivable);
