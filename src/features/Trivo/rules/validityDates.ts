import type { TrivoOffer } from '@/features/Sales/records/vouchers';
import { type DateInput, type Instant, readDate } from '@/utils/dates/date';

const MAX_DAYS_AHEAD = 31;

const farthestDate = (): Instant => readDate().add(MAX_DAYS_AHEAD, 'day').valueOf();

export const getMaxEndValidityDate = (date: DateInput): Instant =>
  Math.min(readDate(date).valueOf(), farthestDate());

/** Between which dates an offer can be used. Its own last day counts, however far ahead. */
export const getValidityDates = ({ beginValidityDate, endValidityDate }: Partial<TrivoOffer>) => ({
  startValidityDate: Math.max(Date.now(), readDate(beginValidityDate).valueOf()),
  endValidityDate: endValidityDate ? readDate(endValidityDate).valueOf() : farthestDate(),
});
