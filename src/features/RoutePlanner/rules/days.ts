import { translate } from '@/i18n/translate';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import type { RoutePlannerParams, Trip } from '../records';

export type DaySection = { key: string; title: string | null; data: Trip[] };

/** Only for an earlier day than today. */
export const getPastDayText = (day: Instant | null, now: Instant): string | null =>
  daysFrom(readDate(now), readDate(day)) < 0
    ? translate('routeplanner.departureOn', { date: readDate(day).format('DD/MM/YYYY') })
    : null;

function titleOf(day: Instant, now: Instant, isFirst: boolean): string | null {
  const daysAhead = daysFrom(readDate(now), readDate(day));
  const date = readDate(day).format('DD/MM/YYYY');
  if (daysAhead === 0) return isFirst ? null : translate('global.today.long');
  if (daysAhead < 0) return getPastDayText(day, now);
  return translate(daysAhead === 1 ? 'routeplanner.departureTomorrow' : 'routeplanner.nextDeparture', {
    date,
  });
}

/**
 * The trips by the day on which they leave, the earliest day first. Today needs a title only below yesterday's
 * trips, or it would pass for their day.
 */
export function groupTripsByDay(trips: readonly Trip[], now: Instant = Date.now()): DaySection[] {
  const days = new Map<number, Trip[]>();
  for (const trip of trips) {
    const day = new Date(trip.startTime ?? now).setHours(0, 0, 0, 0);
    const data = days.get(day) ?? [];
    data.push(trip);
    days.set(day, data);
  }
  return [...days]
    .sort(([one], [other]) => one - other)
    .map(([day, data], position) => ({ key: String(day), title: titleOf(day, now, position === 0), data }));
}

/** "today, 08:15" or "31-12-2024 08:15". */
export function getDateTextRP(date: RoutePlannerParams['date'], now: Instant = Date.now()): string {
  const when = readDate(date ?? now);
  return when.isSame(now, 'day')
    ? `${translate('routeplanner.today')}, ${when.format('HH:mm')}`
    : when.format('DD-MM-YYYY HH:mm');
}

/** Whether a time from the panel counts as chosen. The present minute means now, also at a later search. */
export const timeIsDifferentFromCurrentTime = (date: Instant): boolean =>
  !readDate(date).isSame(Date.now(), 'minute');
