import DateTimePicker from '@react-native-community/datetimepicker';
import { useLayoutEffect, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type DateInput, readDate } from '@/utils/dates/date';
import { useTheme } from '../theme/ThemeContext';

type SystemDatePickerProps = {
  date: DateInput;
  minDate?: DateInput;
  maxDate?: DateInput;
  /** Android's dialogs ask for a date or a time, one after the other. */
  mode: 'date' | 'time' | 'datetime';
  display?: 'default' | 'compact' | 'inline' | 'spinner';
  locale?: string;
  minuteInterval?: 5;
  onPick: (date: Date) => void;
  onDismiss?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
};

const boundOf = (date?: DateInput) => (date === undefined ? undefined : readDate(date).toDate());

/** The phone's own picker: a dialog on Android, part of the page on iOS. */
export function SystemDatePicker({
  date,
  minDate,
  maxDate,
  mode,
  display = 'default',
  onPick,
  onDismiss,
  ...others
}: SystemDatePickerProps) {
  const { themeName } = useTheme();
  const latest = useRef({ onPick, onDismiss });
  useLayoutEffect(() => {
    latest.current = { onPick, onDismiss };
  });
  // With other listeners Android's dialog goes back to the date that it was opened with.
  const [listeners] = useState(() => ({
    onValueChange: (_: unknown, picked: Date) => latest.current.onPick(picked),
    onDismiss: () => latest.current.onDismiss?.(),
  }));

  return (
    <DateTimePicker
      {...others}
      {...listeners}
      testID="dateTimePicker"
      value={readDate(date).toDate()}
      minimumDate={boundOf(minDate)}
      maximumDate={boundOf(maxDate)}
      mode={mode}
      display={display}
      themeVariant={themeName}
    />
  );
}
