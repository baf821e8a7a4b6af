import DateTimePicker from '@react-native-community/datetimepicker';
import type { StyleProp, ViewStyle } from 'react-native';

type SystemDatePickerProps = {
  date: Date;
  minDate?: Date;
  maxDate?: Date;
  /** Android's dialogs ask for a date or a time, one after the other. */
  mode: 'date' | 'time' | 'datetime';
  display?: 'default' | 'compact' | 'inline' | 'spinner';
  locale?: string;
  themeName?: 'light' | 'dark';
  minuteInterval?: 5;
  onPick: (date: Date) => void;
  onDismiss?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
};

/** The phone's own picker: a dialog on Android, part of the page on iOS. */
export const SystemDatePicker = ({
  date,
  minDate,
  maxDate,
  mode,
  display = 'default',
  themeName,
  onPick,
  ...others
}: SystemDatePickerProps) => (
  <DateTimePicker
    {...others}
    testID="dateTimePicker"
    value={date}
    minimumDate={minDate}
    maximumDate={maxDate}
    mode={mode}
    display={display}
    themeVariant={themeName}
    onValueChange={(_, picked) => onPick(picked)}
  />
);
