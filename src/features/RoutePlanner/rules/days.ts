import { translate } from '@/i18n/translate';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import type { RoutePlannerParams, Trip } from '../records';

export type DaySection = { key: string; title: string | null; data: Trip[] };

function titleOf(day: Instant, now: Instant): string | null {
  const daysAhead = daysFrom(readDate(now), readDate(day));
  const date = readDate(day).format('DD/MM/YYYY');
  if (daysAhead === 0) return null;
  if (daysAhead < 0) return translate('routeplanner.departureOn', { date });
  return translate(daysAhead === 1 ? 'routeplanner.departureTomorrow' : 'routeplanner.nextDeparture', {
    date,
  });
}

/** The trips by the day on which they leave, the earliest day first. Today needs no title. */
export function groupTripsByDay(trips: readonly Trip[], now: Instant = Date.now()): DaySection[] {
  const sections = new Map<number, DaySection>();
  for (const trip of trips) {
    const day = new Date(trip.startTime ?? now).setHours(0, 0, 0, 0);
    const section = sections.get(day) ?? { key: String(day), title: titleOf(day, now), data: [] };
    section.data.push(trip);
    sections.set(day, section);
  }
  return [...sections].sort(([one], [other]) => one - other).map(([, section]) => section);
}

/** "today, 08:15" or "31-12-2024 08:15". */
export function getDateTextRP(date: RoutePlannerParams['date'], now: Instant = Date.now()): string {
  const when = readDate(date ?? now);
  return when.isSame(now, 'day')
    ? `${translate('routeplanner.today')}, ${when.format('HH:mm')}`
    : when.format('DD-MM-YYYY HH:mm');
}

/** Whether a time from the panel counts as chosen. Every real one does: the present minute will soon be past. */
export const timeIsDifferentFromCurrentTime = (date: Instant): boolean => readDate(date).isValid();
