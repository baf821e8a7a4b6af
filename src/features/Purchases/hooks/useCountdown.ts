import { useTime } from '@/services/clock';
import { type DateInput, readDate } from '@/utils/dates/date';

const MINUTE = 60_000;

/** The minutes and seconds that are left within the hour. Both are negative once the time has come. */
export function useCountdown(target: DateInput): [minutes: number, seconds: number] {
  const left = readDate(target).valueOf() - useTime('second');
  return [Math.floor((left % (60 * MINUTE)) / MINUTE), Math.floor((left % MINUTE) / 1000)];
}
