import type { Instant } from '@/utils/dates/date';

export type DateAndTimeProps = {
  date: Instant;
  /** The date in words, where the picker itself is out of sight. */
  dateText: string;
  minDate?: Instant;
  maxDate?: Instant;
  locale: string;
  onChange: (date: Instant) => void;
};
