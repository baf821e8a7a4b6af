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

export const isTripServiceDay = (trip: Trip | null | undefined, date: DateInput): boolean =>
  Boolean(trip?.serviceDays.some((period) => marksFrom(period, date).startsWith('1')));

function weekdaysToCome({ planningPeriodBegin, sDaysB }: ServiceDays, date?: DateInput) {
  const begin = readDate(planningPeriodBegin);
  if (!begin.isValid()) return [];
  const firstDay = parseDayFromDate(begin);
  const start = Math.max(0, daysFrom(begin, readDate(date)));
  return [...sDaysB].flatMap((mark, days) =>
    days >= start && mark === '1' ? [weekdayAfter(firstDay, days)] : [],
  );
}

/** The weekdays on which a trip still runs from the date on, in any of its periods. */
export function parseWeekPlanningTemplate(periods: readonly ServiceDays[], date?: DateInput): WeekPlanning {
  const running = new Set(periods.flatMap((period) => weekdaysToCome(period, date)));
  return planningOf((day) => running.has(day));
}
