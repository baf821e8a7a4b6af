import dayjs, { type Dayjs } from 'dayjs';

/** A point in time as records hold it: milliseconds since 1970. */
export type Instant = number;

/** A number is an instant in milliseconds, a text an ISO 8601 date with or without a time. */
export type DateInput = Date | Dayjs | number | string;

/** Left to itself, the engine takes "Track 5" for a day in May and 31 February for 3 March. */
function readText(text: string): Dayjs {
  const [, day, time = '00:00'] = /^(\d{4}-\d{2}-\d{2})(?:[T ](.+))?$/.exec(text) ?? [];
  const isDay = day !== undefined && dayjs(day).format('YYYY-MM-DD') === day;
  return dayjs(isDay ? new Date(`${day}T${time}`) : Number.NaN);
}

/**
 * A date in the phone's time zone, whatever zone it came in; no date is now. A text without a time is
 * that day here: read as midnight UTC it would be the day before in the west.
 */
export function readDate(date?: DateInput | null): Dayjs {
  if (date === null) return dayjs(Number.NaN);
  return typeof date === 'string' ? readText(date) : dayjs(date?.valueOf());
}

/** A service's text of a date and time. Anything else counts as missing. */
export function readInstant(value: unknown): Instant | undefined {
  const date = readDate(typeof value === 'string' ? value : null);
  return date.isValid() ? date.valueOf() : undefined;
}

export const startOfDay = (time: Instant): Instant => dayjs(time).startOf('day').valueOf();
export const startOfToday = (): Instant => startOfDay(Date.now());

/** A test of whether instants fall on the day of this one. The day's bounds are worked out only once. */
export function onDayOf(time: Instant) {
  const [start, end] = [startOfDay(time), dayjs(time).endOf('day').valueOf()];
  return (instant: Instant | undefined): boolean =>
    instant !== undefined && start <= instant && instant <= end;
}

export const msUntilTomorrow = (): number => dayjs().endOf('day').diff() + 1;

const dayNumber = (date: Dayjs) => Date.UTC(date.year(), date.month(), date.date()) / 86_400_000;

/** How many calendar days the date lies ahead, whatever the clock times and their changes on the way. */
export const daysFrom = (start: Dayjs, date: Dayjs): number => dayNumber(date) - dayNumber(start);
