import { StyleSheet } from 'react-native';
import type { DatePickerProps } from './datePickerProps';
import { SystemDatePicker } from './SystemDatePicker';

/** The phone's own date button, at the end of its row. */
export const DatePicker = ({ component: _, isPreset: _isPreset, onChange, ...others }: DatePickerProps) => (
  <SystemDatePicker {...others} mode="date" display="compact" onPick={onChange} style={styles.button} />
);

const styles = StyleSheet.create({ button: { alignSelf: 'flex-end' } });
