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

export const getBegin = ({ beginValidityDateTime, beginValidityDate }: Validity): Instant | undefined =>
  beginValidityDateTime ?? readInstant(beginValidityDate);

/** A ticket that names no end has the day on which it begins. A pass, or zone subscription, ends only when it says so. */
function getEndOfLastDay(bought: Validity): Instant {
  const onlyDay = bought.type === 'PASS' ? undefined : (getBegin(bought) ?? bought.issuingDateTime);
  const lastDay = readInstant(bought.endValidityDate) ?? onlyDay;
  return lastDay === undefined ? Infinity : readDate(lastDay).endOf('day').valueOf();
}

/** The end that is told: of a day, its last moment. Days are read only where no time is told, since that is slow. */
export const getToldEnd = (bought: Validity): Instant =>
  bought.endValidityDateTime ?? getEndOfLastDay(bought);

const MINUTE = 60_000;

/**
 * At midnight people are still on the train. So what ends with a day, be it told as 23:59 or as midnight, holds until
 * four in the morning.
 */
export function getEnd(bought: Validity): Instant {
  const end = getToldEnd(bought);
  const midnight = new Date(end + MINUTE).setHours(0, 0, 0, 0);
  return end <= midnight ? new Date(midnight).setHours(4) : end;
}

/** Whether it is not over, though it may be still to come. What isn't ready goes by the day of its issue. */
export const holdsStill =
  (now: Instant) =>
  (bought: Validity): boolean =>
    now <= getEnd(bought.status === 'READY' ? bought : { issuingDateTime: bought.issuingDateTime });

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

/** Whether its days include that of the time. */
export function isOnItsDays(time: Instant) {
  const day = toDateString(time);
  return (bought: Validity): boolean =>
    (getFirstDay(bought) ?? day) <= day && day <= (getLastDay(bought) ?? day);
}

/** Whether a ride can be for the day of that time. In the night after the told end it is too late for another. */
export function isOpenForRides(time: Instant) {
  const isItsDay = isOnItsDays(time);
  return (pass: Validity): boolean => isItsDay(pass) && time <= getToldEnd(pass);
}

export function receivableCanBeUsed(time: Instant) {
  const isOpen = isOpenForRides(time);
  return (pass: Validity): boolean =>
    pass.status === 'READY' && (getBegin(pass) ?? time) <= time && isOpen(pass);
}
