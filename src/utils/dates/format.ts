import { type DateInput, readDate } from './date';

function write(date: DateInput | null | undefined, pattern: string, expected = 'toDateStr'): string {
  const read = readDate(date);
  // Years of five digits would break the patterns.
  if (read.isValid() && read.year() <= 9999) return read.format(pattern);
  throw new Error(`Could not parse date (invalid ${expected} provided): ${date}`);
}

export const toUIDate = (date: DateInput | null | undefined, separator: string): string =>
  write(date, separator === '-' ? 'DD-MM-YYYY' : 'DD/MM/YYYY', 'date');

export const toDateString = (date?: DateInput | null): string => write(date, 'YYYY-MM-DD');

export const toDateStringForShare = (date?: DateInput | null): string => write(date, 'DD/MM/YYYY');

export const toTimeStringForShare = (date?: DateInput | null): string => write(date, 'HH:mm');

export const getTime = (date: DateInput | null | undefined): string | null =>
  date == null ? null : readDate(date).format('HH:mm');
