/*
 * Draws one day's title in the list of favourites, in the theme's text colour, and marks it as a
 * header for screen readers.
 */
import { StyleSheet } from 'react-native';
import { H16, spacing, useTheme } from '@/designSystem';

export const TravelAlertDayTitle = ({ title }: { title: string }) => (
  <H16 color={useTheme().colors.text_01} style={styles.title} accessibilityRole="header">
    {title}
  </H16>
);

const styles = StyleSheet.create({
  title: {
    paddingTop: spacing['spacing-06'],
    paddingBottom: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
  },
});
