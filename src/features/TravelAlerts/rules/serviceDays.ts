import type { ServiceDays, Trip } from '@/features/RoutePlanner/records';
import { parseDayFromDate } from '@/i18n/dayNames';
import { type DateInput, daysFrom, readDate } from '@/utils/dates/date';
import type { WeekPlanning } from '../records';
import { planningOf, weekdayAfter } from './weekPlanning';

/** A period's marks from the date on, so that the nth stands for n days later. None when the period is over. */
export function marksFrom({ planningPeriodBegin, planningPeriodEnd, sDaysB }: ServiceDays, date: DateInput) {
  const day = readDate(date);
  const daysUntil = daysFrom(day, readDate(planningPeriodBegin));
  const isToCome = daysFrom(day, readDate(planningPeriodEnd)) >= 0;
  if (Number.isNaN(daysUntil) || !isToCome) return '';
  return daysUntil > 0 ? '0'.repeat(daysUntil) + sDaysB : sDaysB.slice(-daysUntil);
}

const FORTNIGHT = 14;

/**
 * Those of each of a trip's periods. The planner need not tell on which days a trip runs: then any will do, and it
 * refuses those on which the trip doesn't.
 */
export const marksOf = ({ serviceDays }: Pick<Trip, 'serviceDays'>, date: DateInput): string[] =>
  serviceDays.some(({ sDaysB }) => sDaysB)
    ? serviceDays.map((period) => marksFrom(period, date))
    : ['1'.repeat(FORTNIGHT)];

export const isTripServiceDay = (trip: Trip | null | undefined, date: DateInput): boolean =>
  Boolean(trip && marksOf(trip, date).some((marks) => marks.startsWith('1')));

/** The weekdays of which a period tells from the date on, each as often as it comes, with its mark. */
function weekdaysToCome({ planningPeriodBegin, planningPeriodEnd, sDaysB }: ServiceDays, date?: DateInput) {
  const begin = readDate(planningPeriodBegin);
  if (!begin.isValid()) return [];
  const firstDay = parseDayFromDate(begin);
  const start = Math.max(0, daysFrom(begin, readDate(date)));
  // Behind the last day, marks only fill up the text.
  const marks = sDaysB.slice(0, daysFrom(begin, readDate(planningPeriodEnd)) + 1);
  return [...marks].slice(start).map((mark, days) => [weekdayAfter(firstDay, start + days), mark] as const);
}

/** The weekdays on which a trip still runs from the date on, in any of its periods, and those of which none tells. */
export function parseWeekPlanningTemplate(periods: readonly ServiceDays[], date?: DateInput): WeekPlanning {
  const told = periods.flatMap((period) => weekdaysToCome(period, date));
  return planningOf((weekday) => {
    const marks = told.filter(([day]) => day === weekday).map(([, mark]) => mark);
    return marks.length === 0 || marks.includes('1');
  });
}
