import type { ReactNode } from 'react';
import type { DateInput } from '@/utils/dates/date';

export type DatePickerProps = {
  date: DateInput;
  onChange: (date: Date) => void;
  minDate?: DateInput;
  maxDate?: DateInput;
  /** The language of the phone's picker. */
  locale?: string;
  /** What shows the date, where the picker has no place of its own on the page. */
  component: ReactNode;
  accessibilityLabel?: string;
};
