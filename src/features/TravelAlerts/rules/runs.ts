import type { Dayjs } from 'dayjs';
import type { Trip } from '@/features/RoutePlanner/records';
import { firstLeg, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { parseDayFromDate } from '@/i18n/dayNames';
import { type DateInput, daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import type { AlertPreferences, Refusal } from '../records';
import type { RealtimeWindow } from './realtime';
import { isTripServiceDay } from './serviceDays';

/* A favourite is one trip with a run on each of its days. It holds that of one day, by which the others are judged. */

/** Whoever arrives late is still on a run that by its last news is over. Later than this nobody is. */
export const LATEST_ARRIVAL_MS = 3 * 60 * 60_000;

const daysUntil = (trip: Trip, date: DateInput) =>
  daysFrom(readDate(firstLeg(trip).departure.time ?? null), readDate(date));

/** When the run of that day sets out, by plan. */
export const getStartOfRun = (trip: Trip, date: DateInput): Dayjs =>
  readDate(firstLeg(trip).departure.time ?? null).add(daysUntil(trip, date), 'day');

/** When the run of that day is over. A delay is that of its own day, and one that is early ends by plan, as all others do. */
export function getEndOfRun(trip: Trip, date: DateInput, { realtimePostInterval }: RealtimeWindow): Dayjs {
  const { time, rtTime } = lastLeg(trip).destination;
  const days = daysUntil(trip, date);
  const planned = time ?? rtTime ?? null;
  return readDate(days === 0 && planned !== null ? Math.max(planned, rtTime ?? 0) : planned)
    .add(days, 'day')
    .add(realtimePostInterval, 'minute');
}

type Followed = { subscription: AlertPreferences; trip?: Trip; refusal?: Refusal };

/**
 * The day of the run that has set out and is not over, be it since before midnight. One that should be over may be late, as
 * long as nobody has asked since.
 */
export function getDayUnderWay(
  { subscription: { weekPlanning, isRecurrent }, trip, refusal }: Followed,
  window: RealtimeWindow,
  askedAt: Instant = window.now,
): string | undefined {
  if (!trip) return undefined;
  const isUnderWay = (day: string) => {
    const end = getEndOfRun(trip, day, window).valueOf();
    const latest = askedAt < end ? end + LATEST_ARRIVAL_MS : end;
    return getStartOfRun(trip, day).isBefore(window.now) && window.now < latest;
  };
  // What does not repeat has no run a week later.
  const isPlanned = (day: string) =>
    weekPlanning[parseDayFromDate(day)] &&
    (isRecurrent || daysUntil(trip, day) < 7) &&
    !refusal?.days.includes(day);
  const today = readDate(window.now);
  const days = [toDateString(today), toDateString(today.subtract(1, 'day'))];
  return days.find((day) => isPlanned(day) && isTripServiceDay(trip, day) && isUnderWay(day));
}
