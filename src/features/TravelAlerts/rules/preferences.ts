import type { Trip } from '@/features/RoutePlanner/records';
import { parseDayFromDate, weekdays } from '@/i18n/dayNames';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import type { WeekPlanning } from '../records';
import { planningOf } from './weekPlanning';

/** The trip's own weekday and no other. */
export function planningFor({ startTime }: Trip): WeekPlanning {
  const ownDay = parseDayFromDate(startTime ?? undefined);
  return planningOf((day) => day === ownDay);
}

/** What repeats needs any day; what does not, one from today to Sunday. */
export function isWeekPlanningValid(weekPlanning: WeekPlanning, isRecurrent: boolean, now: Instant): boolean {
  const first = isRecurrent ? 0 : weekdays.indexOf(parseDayFromDate(now));
  return weekdays.slice(first).some((day) => weekPlanning[day]);
}

/** What does not repeat ends with the week, and would be saved for the same weekday of this one. */
export const leavesAfterSunday = ({ startTime }: Trip, now: Instant): boolean =>
  daysFrom(readDate(now), readDate(startTime)) >= weekdays.length - weekdays.indexOf(parseDayFromDate(now));

export const getFinalEndTime = ({ endTime }: Trip): Instant | null => endTime;

/** A trip that is over can only be followed week after week. */
export function shouldTravelAlertSubscriptionBeBlocked(
  trip: Trip,
  isRecurrent: boolean,
  now = Date.now(),
): boolean {
  const end = getFinalEndTime(trip);
  return !isRecurrent && end !== null && now > end;
}
