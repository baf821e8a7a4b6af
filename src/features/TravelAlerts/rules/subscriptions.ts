import { getDayTranslation, weekdays as week } from '@/i18n/dayNames';
import { translate } from '@/i18n/translate';
import type { TravelAlertSubscription } from '../records';

const workdays = week.slice(0, 5);
const weekend = week.slice(5);

/** "Mon - Fri", "Every Mon, Wed"; nothing for one day that does not come back. */
export function getSubscriptionDaysText({ weekPlanning, isRecurrent }: TravelAlertSubscription): string {
  const days = week.filter((day) => weekPlanning[day]);
  if (days.length === 1 && !isRecurrent) return '';
  const range = [workdays, weekend].find((part) => part.every((day) => weekPlanning[day]));
  const names = (range ?? days).map((day) => getDayTranslation(day, true));
  const weekdays = range ? `${names[0]} - ${names.at(-1)}` : names.join(', ');
  return isRecurrent ? translate('travelAlerts.showEvery', { weekdays }) : weekdays;
}
