import { type Instant, onDayOf } from '@/utils/dates/date';
import type { Receivable } from '../records/orders';

export type Validity = Pick<
  Receivable,
  'status' | 'issuingDateTime' | 'beginValidityDateTime' | 'endValidityDateTime'
>;

/** From the first instant to the last; what has no period of its own holds on the day it was issued. */
export function isValidAt(time: Instant) {
  const isThatDay = onDayOf(time);
  return ({ beginValidityDateTime: begin, endValidityDateTime: end, issuingDateTime }: Validity): boolean =>
    begin && end ? begin <= time && time <= end : isThatDay(issuingDateTime);
}

export function receivableCanBeUsed(time: Instant) {
  const isValid = isValidAt(time);
  return (receivable: Validity): boolean => receivable.status === 'READY' && isValid(receivable);
}
