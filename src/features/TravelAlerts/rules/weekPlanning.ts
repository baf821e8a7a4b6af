import { Day, mod, parseDayFromDate, sortWeekPlanningFromNow, type Weekday, weekdays } from '@/i18n/dayNames';
import { type DateInput, type Instant, readDate } from '@/utils/dates/date';
import type { AlertPreferences, WeekPlanning } from '../records';

export const planningOf = (isPlanned: (day: Weekday, position: number) => boolean): WeekPlanning =>
  Object.fromEntries(weekdays.map((day, position) => [day, isPlanned(day, position)])) as WeekPlanning;

/** The days of a stored planning may lie in any order. */
export const orderWeekPlanning = (planning: WeekPlanning): WeekPlanning => planningOf((day) => planning[day]);

export const hasPlannedDay = (planning: WeekPlanning): boolean => weekdays.some((day) => planning[day]);

export const weekdayAfter = (day: Weekday, days: number): Weekday =>
  weekdays[mod(weekdays.indexOf(day) + days, 7)] ?? day;

/** The date itself if it is planned, else the same time on the next day that is. */
export function getNextPlannedDate(
  { weekPlanning }: AlertPreferences,
  date?: DateInput,
): Instant | undefined {
  const start = readDate(date);
  const firstDay = parseDayFromDate(start);
  const daysAhead = weekdays.findIndex((_, days) => weekPlanning[weekdayAfter(firstDay, days)]);
  return daysAhead < 0 ? undefined : start.add(daysAhead, 'day').valueOf();
}

/** Fourteen days in their order, the date's own first. Only what repeats is planned in the second week. */
export function getFortnightPlanning(
  { weekPlanning, isRecurrent }: AlertPreferences,
  date: DateInput,
): Partial<Record<Day, boolean>> {
  const firstDay = parseDayFromDate(date);
  const isPlanned = (days: number) => (days < 7 || isRecurrent) && weekPlanning[weekdayAfter(firstDay, days)];
  const names = sortWeekPlanningFromNow(Object.values(Day), date);
  return Object.fromEntries(names.map((name, days) => [name, isPlanned(days)]));
}
