import { Pressable, StyleSheet } from 'react-native';
import { isIos } from '@/platform/device';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H14 } from '../typography/text';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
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

/** A button beside a picker that chooses one value at once; it looks like the platform's picker. */
export const PickerShortcut = withTheme(
  createStyles,
  ({ text, onPress, styles }: { text: string; onPress: () => void } & Themed<typeof createStyles>) => (
    <Pressable
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={onPress}
      accessibilityRole="button"
    >
      <H14 fontFamily={fonts.medium} style={styles.text} maxFontSizeMultiplier={1.5}>
        {text}
      </H14>
    </Pressable>
  ),
);
