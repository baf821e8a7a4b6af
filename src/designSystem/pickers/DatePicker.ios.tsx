import { StyleSheet } from 'react-native';
import { readDate } from '@/utils/dates/date';
import { useTheme } from '../theme/ThemeContext';
import type { DatePickerProps } from './datePickerProps';
import { SystemDatePicker } from './SystemDatePicker';

/** The phone's own date button, at the end of its row. */
export function DatePicker({
  date,
  onChange,
  minDate,
  maxDate,
  locale,
  accessibilityLabel,
}: DatePickerProps) {
  const { themeName } = useTheme();
  return (
    <SystemDatePicker
      mode="date"
      display="compact"
      date={readDate(date).toDate()}
      minDate={minDate === undefined ? undefined : readDate(minDate).toDate()}
      maxDate={maxDate === undefined ? undefined : readDate(maxDate).toDate()}
      locale={locale}
      themeName={themeName}
      onPick={onChange}
      accessibilityLabel={accessibilityLabel}
      style={styles.button}
    />
  );
}

const styles = StyleSheet.create({ button: { alignSelf: 'flex-end' } });
