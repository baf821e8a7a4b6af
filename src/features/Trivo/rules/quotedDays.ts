import type { TrivoQuote } from '@/features/Sales/records/vouchers';
import { readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { readFields, readText } from '@/utils/read';

/** A time with an offset names its own day; taken for an instant, it would be the day before in the west. */
function readDay(value: unknown): string | undefined {
  const day = readText(value)?.replace(/(T.*)[+-]\d\d:?\d\d$/, '$1');
  return day && readDate(day).isValid() ? toDateString(day) : undefined;
}

/** The first and last day of what a quote prices, "YYYY-MM-DD". Nothing where it does not say. */
export function quotedDays({ productConfiguration = '' }: TrivoQuote) {
  try {
    const { validityStartDate, validityEndDate } = readFields(JSON.parse(productConfiguration));
    return { first: readDay(validityStartDate), last: readDay(validityEndDate) };
  } catch {
    return {};
  }
}
