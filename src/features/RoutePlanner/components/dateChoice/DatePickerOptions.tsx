import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H14, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { isIos } from '@/platform/device';
import type { Instant } from '@/utils/dates/date';

const shortcuts = [
  { minutes: 0, text: 'routeplanner.timeShortcuts.now' },
  { minutes: 15, text: 'routeplanner.timeShortcuts.inXmins' },
  { minutes: 60, text: 'routeplanner.timeShortcuts.in1hour' },
] as const;

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing['spacing-03'] },
    button: {
      flexGrow: 1,
      minHeight: 44,
      paddingHorizontal: spacing['spacing-04'],
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 5,
      ...(isIos
        ? { backgroundColor: colors.ios_set_time_button_ui_01 }
        : { borderWidth: 1, borderColor: colors.primary_01 }),
    },
    pressed: { opacity: 0.6 },
    text: { color: isIos ? colors.text_01 : colors.primary_01 },
  });

/** The times that travellers want most, each a single press away. */
export const DatePickerOptions = withTheme(
  createStyles,
  ({ setDate, styles }: { setDate: (date: Instant) => void } & Themed<typeof createStyles>) => (
    <View style={styles.row}>
      {shortcuts.map(({ minutes, text }) => (
        <Pressable
          key={minutes}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          onPress={() => setDate(Date.now() + minutes * 60_000)}
          accessibilityRole="button"
        >
          <H14 fontFamily={fonts.medium} style={styles.text} maxFontSizeMultiplier={1.5}>
            {translate(text, { minutes })}
          </H14>
        </Pressable>
      ))}
    </View>
  ),
);
