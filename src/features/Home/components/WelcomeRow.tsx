import { StyleSheet, View } from 'react-native';
import { fonts, H17, spacing, type Theme, type Themed, withTheme } from '@/designSystem';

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

/** A greeting. */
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
