import { type DateInput, readDate } from './date';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** The whole minutes from b to a; 0 when one is missing. */
export const getDiffInMinutes = (a?: DateInput | null, b?: DateInput | null): number =>
  a == null || b == null ? 0 : readDate(a).diff(readDate(b), 'minute');

/** A duration in milliseconds, and the same in hours and minutes; exactly one hour is 60 minutes. */
export function getDiffRefactor(
  start?: DateInput | null,
  end?: DateInput | null,
): { hours: number; minutes: number; duration: number } | null {
  if (start == null || end == null) return null;
  const duration = readDate(end).diff(readDate(start));
  const hours = duration > HOUR ? Math.floor(duration / HOUR) : 0;
  return { hours, minutes: (duration - hours * HOUR) / MINUTE, duration };
}

export const secondsToMinutes = (seconds: number): number => Math.round(seconds / 60);
