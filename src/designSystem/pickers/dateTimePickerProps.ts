import type { StyleProp, ViewStyle } from 'react-native';
import type { DateInput } from '@/utils/dates/date';

export type PlatformDateTimePickerProps = {
  date: DateInput;
  mode?: 'date' | 'time' | 'datetime';
  display?: 'default' | 'compact' | 'inline' | 'spinner';
  minDate?: DateInput;
  maxDate?: DateInput;
  locale?: string;
  style?: StyleProp<ViewStyle>;
  onDateChange: (date: Date) => void;
  /** The picker has been left without a choice. */
  dismissSelection?: () => void;
};
