/*
 * Shows a given text centred on a themed background, with styles built from the theme by
 * `withTheme`.
 */
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H17 } from '@/designSystem/typography/text';

/**
 * The row is at least 60 high and grows with the text, which may double in size, but stops at 100.
 * Colours come from the theme passed in, so they cannot be fixed once for the module.
 */
const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: 60,
      maxHeight: 100,
      justifyContent: 'center',
      paddingHorizontal: spacing['spacing-05'],
      backgroundColor: colors.ui_01,
    },
    text: { textAlign: 'center', color: colors.text_01 },
  });

/** A greeting. No screen shows it. */
export const WelcomeRow = withTheme(
  createStyles,
  ({ text, styles }: { text: string } & Themed<typeof createStyles>) => (
    <View style={styles.row}>
      <H17
        fontFamily={fonts.medium}
        style={styles.text}
        maxFontSizeMultiplier={2}
        testID="home.greeting.text"
      >
        {text}
      </H17>
    </View>
  ),
);
