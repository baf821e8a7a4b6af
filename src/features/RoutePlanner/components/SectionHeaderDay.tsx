import { StyleSheet } from 'react-native';
import { H17, spacing, type Theme, type Themed, withTheme } from '@/designSystem';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    band: {
      paddingHorizontal: spacing['spacing-05'],
      paddingVertical: spacing['spacing-04'],
      color: colors.text_01,
      backgroundColor: colors.grouped_background_ui_01,
    },
  });

export const SectionHeaderDay = withTheme(
  createStyles,
  ({ text, styles }: { text: string } & Themed<typeof createStyles>) => (
    <H17 style={styles.band} accessibilityRole="header">
      {text}
    </H17>
  ),
);
