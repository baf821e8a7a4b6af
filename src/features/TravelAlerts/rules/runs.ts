import type { Dayjs } from 'dayjs';
import type { Trip } from '@/features/RoutePlanner/records';
import { firstLeg, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { parseDayFromDate } from '@/i18n/dayNames';
import { type DateInput, daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import type { AlertPreferences } from '../records';
import { isRealtimeTrip, type RealtimeWindow } from './realtime';
import { isTripServiceDay } from './serviceDays';

/* A favourite is one trip with a run on each of its days. It holds that of one day, by which the others are judged. */

/** Whoever arrives late is still on a run that by its last news is over. Later than this nobody is. */
export const LATEST_ARRIVAL_MS = 3 * 60 * 60_000;

/** When the run of that day is over. A delay is that of its own day, and one that is early ends by plan, as all others do. */
export function getEndOfRun(trip: Trip, date: DateInput, { realtimePostInterval }: RealtimeWindow): Dayjs {
  const { time, rtTime } = lastLeg(trip).destination;
  const days = daysFrom(readDate(firstLeg(trip).departure.time ?? null), readDate(date));
  const planned = time ?? rtTime ?? null;
  return readDate(days === 0 && planned !== null ? Math.max(planned, rtTime ?? 0) : planned)
    .add(days, 'day')
    .add(realtimePostInterval, 'minute');
}

type Followed = { subscription: AlertPreferences; trip?: Trip };

const isPlannedOn = ({ weekPlanning }: AlertPreferences, date: DateInput) =>
  weekPlanning[parseDayFromDate(date)];

/** The day of the run that is under way by its last news, be it since before midnight. */
export const getDayUnderWay = (
  { subscription, trip }: Followed,
  window: RealtimeWindow,
): string | undefined =>
  trip?.startTime && isRealtimeTrip(trip, window) && isPlannedOn(subscription, trip.startTime)
    ? toDateString(trip.startTime)
    : undefined;

/** The day of a run that should be over, while nobody has asked since whether it is: it may be late. */
export function getDayInDoubt(
  { subscription, trip, askedAt = 0 }: Followed & { askedAt?: Instant },
  window: RealtimeWindow,
): string | undefined {
  const now = readDate(window.now);
  const day =
    trip &&
    [now, now.subtract(1, 'day')].find((date) => {
      const end = getEndOfRun(trip, date, window).valueOf();
      const isOver = end < window.now && window.now < end + LATEST_ARRIVAL_MS;
      return isOver && askedAt < end && isPlannedOn(subscription, date) && isTripServiceDay(trip, date);
    });
  return day && toDateString(day);
}
