import { type Instant, readDate } from '@/utils/dates/date';
import { getTime } from '@/utils/dates/format';

/** The planner speaks the phone's local time. What is missing or can't be read is no time. */
export function getTripTime(date: unknown, time: unknown): Instant | undefined {
  if (typeof date !== 'string' || typeof time !== 'string') return undefined;
  const read = readDate(`${date} ${time}`);
  return read.isValid() ? read.valueOf() : undefined;
}

/** When the clocks go back they show an hour twice. Of the two, a live time is the one nearer to what was planned. */
export function nearTo(planned: Instant | undefined, live: Instant | undefined): Instant | undefined {
  if (live === undefined || planned === undefined) return live;
  const again = live + 3_600_000;
  const isNearer = Math.abs(again - planned) < Math.abs(live - planned);
  return isNearer && getTime(live) === getTime(again) ? again : live;
}

export const getLiveTime = (date: unknown, time: unknown, planned: Instant | undefined) =>
  nearTo(planned, getTripTime(date, time));

/** "PT1H23M", "P1DT2H". */
export function nevoDurationToSeconds(duration: string): number {
  const [dayPart = '', timePart = ''] = duration.split('T');
  const amount = (part: string, unit: RegExp) => Number(unit.exec(part)?.[1] ?? 0);
  const hours = amount(dayPart, /(\d+)D/) * 24 + amount(timePart, /(\d+)H/);
  return hours * 3600 + amount(timePart, /(\d+)M/) * 60 + amount(timePart, /(\d+)(?:\.\d+)?S/);
}

export const durationFormatter = (duration: unknown): number | null =>
  typeof duration === 'string' && /^PT?\d/.test(duration) ? nevoDurationToSeconds(duration) : null;

const bitsOfDigit = Array.from({ length: 16 }, (_, digit) => digit.toString(2).padStart(4, '0'));

/** Four bits a digit, leading zeros included; nothing for a text that is not hexadecimal. */
export const hexToBits = (text = ''): string =>
  /^[\da-f]+$/i.test(text)
    ? Array.from(text, (digit) => bitsOfDigit[Number.parseInt(digit, 16)]).join('')
    : '';
