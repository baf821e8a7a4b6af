import { dayOf, momentOf, wholeDay } from '../clock';
import { serviceError } from '../graphql';

export type Duration = { value: number; unit: 'DAY' | 'MONTH' };

/** The schema lets any text pass for a day. */
export function checkDay(day: string) {
  const moment = momentOf(day);
  if (Number.isNaN(moment) || dayOf(moment) !== day)
    throw serviceError('BAD_USER_INPUT', `"${day}" is no day.`);
}

export const daysBetween = (first: string, last: string) => (momentOf(last) - momentOf(first)) / wholeDay;

/** A month from 9 April lasts to 8 May; one from 31 January to the end of February. */
export function lastDayOf({ value, unit }: Duration, firstDay: string) {
  if (unit === 'DAY') return dayOf(momentOf(firstDay) + (value - 1) * wholeDay);
  const first = new Date(momentOf(firstDay));
  const [year, month] = [first.getUTCFullYear(), first.getUTCMonth() + value];
  return dayOf(Math.min(Date.UTC(year, month, first.getUTCDate() - 1), Date.UTC(year, month + 1, 0)));
}

export const ageOn = (day: string, birthDate: string) =>
  Number(day.slice(0, 4)) - Number(birthDate.slice(0, 4)) - (day.slice(5) < birthDate.slice(5) ? 1 : 0);
