import { StyleSheet, View } from 'react-native';
import { HiddenInputForTesting } from '@/designSystem/inputs/HiddenInputForTesting';
import { PickerShortcut } from '@/designSystem/pickers/PickerShortcut';
import { spacing } from '@/designSystem/theme/spacing';
import { translate } from '@/i18n/translate';
import { type Instant, readDate } from '@/utils/dates/date';

const shortcuts = [
  { minutes: 0, text: 'routeplanner.timeShortcuts.now' },
  { minutes: 15, text: 'routeplanner.timeShortcuts.inXmins' },
  { minutes: 60, text: 'routeplanner.timeShortcuts.in1hour' },
] as const;

/** The times that travellers want most, each a single press away. */
export const DatePickerOptions = ({ setDate }: { setDate: (date: Instant, isNow: boolean) => void }) => (
  <View style={styles.row}>
    <HiddenInputForTesting
      testID="routeplanner.options.date.input"
      value={readDate().format('YYYY-MM-DD HH:mm')}
    />
    {shortcuts.map(({ minutes, text }) => (
      <PickerShortcut
        key={minutes}
        text={translate(text, { minutes })}
        onPress={() => setDate(Date.now() + minutes * 60_000, minutes === 0)}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing['spacing-03'] },
});
