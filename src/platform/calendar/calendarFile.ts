import { randomId } from '@/utils/randomId';
import { bundleId } from '../device';
import type { CalendarEvent } from './types';

/** "2031-04-09T06:04:00.000Z" as "20310409T060400Z". */
const instant = (iso: string) => iso.replace(/[-:]|\.\d+/g, '');

const text = (value: string) => value.replace(/[\\;,]/g, '\\$&').replace(/\r\n?|\n/g, '\\n');

const LINE_BYTES = 75;
const bytesOf = (line: string) => new TextEncoder().encode(line).length;

/** A long line goes on in the next one, after a blank; never in the middle of a letter. */
function fold(line: string): string[] {
  const full: string[] = [];
  let rest = '';
  for (const letter of line) {
    if (bytesOf(rest + letter) > LINE_BYTES) {
      full.push(rest);
      rest = ' ';
    }
    rest += letter;
  }
  return [...full, rest];
}

/** The event in the iCalendar format (RFC 5545), which every calendar reads. */
export const toCalendarFile = ({ title, start, end, location, notes }: CalendarEvent): string =>
  [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    `PRODID:-//${bundleId}//EN`,
    'BEGIN:VEVENT',
    `UID:${randomId()}@${bundleId}`,
    `DTSTAMP:${instant(new Date().toISOString())}`,
    `DTSTART:${instant(start)}`,
    `DTEND:${instant(end)}`,
    `SUMMARY:${text(title)}`,
    `LOCATION:${text(location)}`,
    `DESCRIPTION:${text(notes)}`,
    'END:VEVENT',
    'END:VCALENDAR',
    '',
  ]
    .flatMap(fold)
    .join('\r\n');
