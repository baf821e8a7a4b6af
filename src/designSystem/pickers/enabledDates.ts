import dayjs from 'dayjs';
import { type DateInput, daysFrom, readDate } from '@/utils/dates/date';

/** Names a day in the phone's time zone. */
export const dateString = 'YYYY-MM-DD';

/** First and last day on which something can be chosen. */
export type EnabledRange = readonly [start: DateInput, end: DateInput];
/** A dot under a day comes with the words for what it means. */
export type MarkedDates = Record<string, { disabled?: true; marked?: true; dot?: string }>;

/** The days from start to end, both included whatever their times of day. */
export function getDaysArray(start: DateInput, end: DateInput): string[] {
  const first = readDate(start).startOf('day');
  const length = Math.max(0, daysFrom(first, readDate(end)) + 1);
  return Array.from({ length }, (_, position) => first.add(position, 'day').format(dateString));
}

/** Marks the selected day, and those between the bounds that are past or in none of the ranges. */
export function generateEnabledDates(
  minDate: DateInput,
  maxDate: DateInput,
  enabledDates: readonly EnabledRange[],
  selectedDay: string,
): MarkedDates {
  const enabledDays = new Set(enabledDates.flatMap(([start, end]) => getDaysArray(start, end)));
  const today = dayjs().format(dateString);

  const marked: MarkedDates = {};
  for (const day of getDaysArray(minDate, maxDate)) {
    if (!enabledDays.has(day) || day < today) marked[day] = { disabled: true };
  }
  marked[selectedDay] = { ...marked[selectedDay], marked: true };
  return marked;
}
