/*
 * Draws the two lines above a group of favourites, one for the departure and one for the
 * destination. Both lines come from one helper, and the box around them is a single accessible
 * element, so that a screen reader takes them together.
 */
import { StyleSheet, View } from 'react-native';
import { fonts, H15, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { TripEnds } from '../../records';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    header: {
      gap: spacing['spacing-02'],
      paddingVertical: spacing['spacing-04'],
      paddingHorizontal: spacing['spacing-05'],
      borderBottomWidth: 1,
      borderBottomColor: colors.cell_separator_01,
      backgroundColor: colors.cell_background_ui_01,
    },
  });

/** From where to where the favourites below it go. */
export const TravelAlertSectionHeader = withTheme(
  createStyles,
  ({ departure, destination, styles, theme: { colors } }: TripEnds & Themed<typeof createStyles>) => {
    // The name is nested in the text of its label, so that the two wrap as one line and differ in
    // colour alone.
    const line = (label: string, name: string | undefined) => (
      <H15 fontFamily={fonts.book} color={colors.text_03}>
        {label}{' '}
        <H15 fontFamily={fonts.book} color={colors.text_01}>
          {name}
        </H15>
      </H15>
    );
    return (
      <View style={styles.header} accessible>
        {line(translate('journey.from'), departure.name)}
        {line(translate('journey.to'), destination.name)}
      </View>
    );
  },
);
