/*
 * Draws a title with a date beside it that opens a picker, and hands the picked date to the owner.
 * The row keeps no state: the date it shows is that of `field`, so the owner has to store what
 * `onChange` gives before the row shows it.
 */
import { StyleSheet, View } from 'react-native';
import { DatePicker, fonts, H15, spacing, useTheme } from '@/designSystem';
import type { CalendarConfiguration } from '@/features/Sales/records/products';
import type { LanguageCode } from '@/i18n/languages';
import { type Instant, readDate } from '@/utils/dates/date';

type Props = {
  title: string;
  /**
   * Spread into the picker ahead of the row's own props, which therefore win over entries of the
   * same name.
   */
  field: CalendarConfiguration;
  language: LanguageCode;
  /** How the date is written, where the picker does not write it itself. */
  pattern?: string;
  /**
   * Gets the result of `getTime()`, milliseconds since the epoch, and no Date object.
   */
  onChange: (date: Instant) => void;
  onDismiss?: () => void;
};

/** A date that can be changed, beside what it is for. */
export function DateRow({ title, field, language, pattern = 'DD/MM/YYYY', onChange, onDismiss }: Props) {
  const { text_01, link_01, cell_background_ui_01 } = useTheme().colors;
  return (
    <View style={[styles.row, { backgroundColor: cell_background_ui_01 }]}>
      <H15 fontFamily={fonts.book} color={text_01}>
        {title}
      </H15>
      <DatePicker
        {...field}
        isPreset
        locale={language}
        accessibilityLabel={title}
        onChange={(picked) => onChange(picked.getTime())}
        onDismiss={onDismiss}
        component={
          <H15 fontFamily={fonts.medium} color={link_01}>
            {readDate(field.date).format(pattern)}
          </H15>
        }
      />
    </View>
  );
}

/**
 * Wrapping lets a long title or enlarged text push the date to a second line.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-03'],
  },
});
