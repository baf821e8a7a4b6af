import { type Instant, readDate, readInstant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import type { Receivable } from '../records/orders';

/*
 * When something bought begins and ends. The service may tell times, or days alone, or no end at all. Everybody who
 * wants to know asks here, and nobody stores what comes out: the phone may be in another time zone tomorrow.
 */

export type Validity = Partial<
  Pick<
    Receivable,
    | 'type'
    | 'status'
    | 'issuingDateTime'
    | 'beginValidityDateTime'
    | 'beginValidityDate'
    | 'endValidityDateTime'
    | 'endValidityDate'
  >
>;

/** At midnight people are still on the train. So a day lasts until four in the morning after it; a missing one for ever. */
const endOfDay = (time: Instant | undefined): Instant =>
  time === undefined ? Infinity : readDate(time).startOf('day').add(1, 'day').hour(4).valueOf();

export const getBegin = ({ beginValidityDateTime, beginValidityDate }: Validity): Instant | undefined =>
  beginValidityDateTime ?? readInstant(beginValidityDate);

/** A ticket that names no end has the day on which it begins. A pass, or zone subscription, ends only when it says so. */
export function getEnd(bought: Validity): Instant {
  const { type, issuingDateTime, endValidityDateTime, endValidityDate } = bought;
  const onlyDay = type === 'PASS' ? undefined : (getBegin(bought) ?? issuingDateTime);
  return endValidityDateTime ?? endOfDay(readInstant(endValidityDate) ?? onlyDay);
}

/** Whether it is not over, though it may be still to come. What isn't ready goes by the day of its issue. */
export const holdsStill =
  (now: Instant) =>
  (bought: Validity): boolean =>
    now <= (bought.status === 'READY' ? getEnd(bought) : endOfDay(bought.issuingDateTime));

export function isValidAt(time: Instant) {
  const isNotOver = holdsStill(time);
  return (bought: Validity): boolean => (getBegin(bought) ?? time) <= time && isNotOver(bought);
}

const dayOf = (time: Instant | undefined): string | undefined =>
  time === undefined ? undefined : toDateString(time);

/** The first and last day, "YYYY-MM-DD", as far as the service tells them. */
export const getFirstDay = ({ beginValidityDate, beginValidityDateTime }: Validity) =>
  beginValidityDate ?? dayOf(beginValidityDateTime);
export const getLastDay = ({ endValidityDate, endValidityDateTime }: Validity) =>
  endValidityDate ?? dayOf(endValidityDateTime);

/** Whether a ride can be for the day of that time. In the night after the last day it is too late for another. */
export function isOnItsDays(time: Instant) {
  const day = toDateString(time);
  return (pass: Validity): boolean => (getFirstDay(pass) ?? day) <= day && day <= (getLastDay(pass) ?? day);
}

export function receivableCanBeUsed(time: Instant) {
  const [isValid, isItsDay] = [isValidAt(time), isOnItsDays(time)];
  return (pass: Validity): boolean => pass.status === 'READY' && isValid(pass) && isItsDay(pass);
}
