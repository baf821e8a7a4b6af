import { StyleSheet, View } from 'react-native';
import { readDate } from '@/utils/dates/date';
import { spacing } from '../theme/spacing';
import { BrowserCalendar } from './BrowserCalendar';
import { BrowserTimeField } from './BrowserTimeField';
import type { PlatformDateTimePickerProps } from './dateTimePickerProps';

/** A month of days with the time below, as a part of the page. */
export const PlatformDateTimePicker = ({
  date,
  mode = 'datetime',
  minDate,
  maxDate,
  style,
  onDateChange,
}: PlatformDateTimePickerProps) => (
  <View style={[styles.picker, style]}>
    {mode === 'time' ? null : (
      <BrowserCalendar date={date} minDate={minDate} maxDate={maxDate} onChange={onDateChange} />
    )}
    {mode === 'date' ? null : <BrowserTimeField date={readDate(date)} onChange={onDateChange} />}
  </View>
);

const styles = StyleSheet.create({ picker: { gap: spacing['spacing-03'] } });
