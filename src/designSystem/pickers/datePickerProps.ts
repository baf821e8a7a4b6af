import type { ReactNode } from 'react';
import type { DateInput } from '@/utils/dates/date';

export type DatePickerProps = {
  date: DateInput;
  onChange: (date: Date) => void;
  /** The picker was left without a choice. */
  onDismiss?: () => void;
  /** The date counts from the start, and is read out before the field has been used. */
  isPreset?: boolean;
  minDate?: DateInput;
  maxDate?: DateInput;
  /** The language of the phone's picker. */
  locale?: string;
  /** What shows the date, where the picker has no place of its own on the page. */
  component: ReactNode;
  accessibilityLabel?: string;
};
