import { StyleSheet } from 'react-native';
import { fonts, H17, spacing, useTheme } from '@/designSystem';

export const StalloHeading = ({ text }: { text: string }) => (
  <H17
    fontFamily={fonts.medium}
    color={useTheme().colors.text_01}
    style={styles.text}
    accessibilityRole="header"
  >
    {text}
  </H17>
);

const styles = StyleSheet.create({
  text: {
    marginHorizontal: spacing['spacing-05'],
    marginTop: spacing['spacing-05'],
    marginBottom: spacing['spacing-03'],
  },
});
