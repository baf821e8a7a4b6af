import { translate } from '@/i18n/translate';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { DAYS_ON_SALE } from '@/utils/dates/travelDates';
import type { Trip } from '../records';
import { leavesStationAt, takesTrainTicket } from './legs';

/** The day from which a trip that lies too far ahead is on sale; null when it is on sale already. */
export function getSaleStart(trip: Trip, now: Instant = Date.now()): Instant | null {
  const start = readDate(leavesStationAt(trip));
  return daysFrom(readDate(now), start) > DAYS_ON_SALE ? start.subtract(DAYS_ON_SALE, 'day').valueOf() : null;
}

const noticeId = '-1';

/** The same trip gives the same copy, so that its row is not drawn again. */
const copies = new WeakMap<Trip, Trip>();

/** The trip with a last message that says so, as long as it takes a ticket that can't be bought yet. */
export function withSaleNotice(trip: Trip, now: Instant = Date.now()): Trip {
  const isSoldLater = takesTrainTicket(trip) && getSaleStart(trip, now) !== null;
  if (isSoldLater === (trip.messages.at(-1)?.id === noticeId)) return trip;
  if (!isSoldLater) return { ...trip, messages: trip.messages.slice(0, -1) };
  const head = translate('routeplanner.daysNotice');
  const known = copies.get(trip);
  if (known && known.messages.at(-1)?.head === head) return known;
  const copy = { ...trip, messages: [...trip.messages, { id: noticeId, category: '0', channel: [], head }] };
  copies.set(trip, copy);
  return copy;
}
