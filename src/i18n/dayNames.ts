import { type DateInput, daysFrom, readDate } from '@/utils/dates/date';
import { translate } from './translate';

export const Day = {
  monday: 'monday',
  tuesday: 'tuesday',
  wednesday: 'wednesday',
  thursday: 'thursday',
  friday: 'friday',
  saturday: 'saturday',
  sunday: 'sunday',
  nextMonday: 'nextMonday',
  nextTuesday: 'nextTuesday',
  nextWednesday: 'nextWednesday',
  nextThursday: 'nextThursday',
  nextFriday: 'nextFriday',
  nextSaturday: 'nextSaturday',
  nextSunday: 'nextSunday',
  today: 'today',
  tomorrow: 'tomorrow',
} as const;
export type Day = keyof typeof Day;

/** Monday first, as the traveller reads a week. */
export const weekdays = [
  Day.monday,
  Day.tuesday,
  Day.wednesday,
  Day.thursday,
  Day.friday,
  Day.saturday,
  Day.sunday,
] as const;
export type Weekday = (typeof weekdays)[number];

const weekdaysFromSunday = [Day.sunday, ...weekdays] as const;

export const parseDayFromDate = (date?: DateInput): Weekday => weekdaysFromSunday[readDate(date).day()];

export function getDayTranslation(day: Day, isShort = false): string | undefined {
  if (!(day in Day)) return undefined;
  const name = day.toLowerCase() as Lowercase<Day>;
  return (isShort && translate(`global.${name}.short`)) || translate(`global.${name}.long`);
}

/** The remainder that is never negative. */
export const mod = (value: number, divisor: number): number => ((value % divisor) + divisor) % divisor;

/** Turns each of two weeks that begin on Monday so that it begins on the date's weekday. */
export function sortWeekPlanningFromNow<Entry>(twoWeeks: readonly Entry[], date?: DateInput): Entry[] {
  const start = mod(readDate(date).day() - 1, 7);
  const turn = (week: readonly Entry[]) => [...week.slice(start), ...week.slice(0, start)];
  return [...turn(twoWeeks.slice(0, 7)), ...turn(twoWeeks.slice(7, 14))];
}

const twoWeeks = Object.values(Day).slice(0, 14);

/** "Today", "Friday" or "Next Friday" within two weeks, else the date itself. */
export function getTranslationForDate(date: DateInput, isShort = false, now?: DateInput): string {
  const read = readDate(date);
  const daysAhead = daysFrom(readDate(now), read);
  const names = [Day.today, Day.tomorrow, ...sortWeekPlanningFromNow(twoWeeks, now).slice(2)];
  const name = names[daysAhead];
  return (name && getDayTranslation(name, isShort)) ?? read.format('D MMMM YYYY');
}
