import type { Trip } from '@/features/RoutePlanner/records';
import { Day, getDayTranslation, parseDayFromDate } from '@/i18n/dayNames';
import { translate } from '@/i18n/translate';
import type { TravelAlertSubscription, WeekPlanning } from '../records';

const workdays = [Day.monday, Day.tuesday, Day.wednesday, Day.thursday, Day.friday];
const weekend = [Day.saturday, Day.sunday];
const week = [...workdays, ...weekend];

/** The trip's own weekday and no other. */
export function planningFor({ startTime }: Trip): WeekPlanning {
  const ownDay = parseDayFromDate(startTime ?? undefined);
  return Object.fromEntries(week.map((day) => [day, day === ownDay])) as WeekPlanning;
}

/** "Mon - Fri", "Every Mon, Wed"; nothing for one day that does not come back. */
export function getSubscriptionDaysText({ weekPlanning, isRecurrent }: TravelAlertSubscription): string {
  const days = week.filter((day) => weekPlanning[day]);
  if (days.length === 1 && !isRecurrent) return '';
  const range = [workdays, weekend].find((part) => part.every((day) => weekPlanning[day]));
  const names = (range ?? days).map((day) => getDayTranslation(day, true));
  const weekdays = range ? `${names[0]} - ${names.at(-1)}` : names.join(', ');
  return isRecurrent ? translate('travelAlerts.showEvery', { weekdays }) : weekdays;
}
