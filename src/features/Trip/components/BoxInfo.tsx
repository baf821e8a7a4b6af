/*
 * Renders one vehicle's name and direction as a single line of text in a padded box coloured from
 * the theme's label colours.
 */
import { StyleSheet } from 'react-native';
import { fonts, H15, spacing, useTheme } from '@/designSystem';
import type { JourneyDetails } from '@/features/RoutePlanner/records';
import { getDirectionText, getVehicleName } from '../rules/legTexts';

/** Which vehicle this is, and where it goes. */
export function BoxInfo({ transport, direction }: Pick<JourneyDetails, 'transport' | 'direction'>) {
  const { label_text, label_background } = useTheme().colors;
  // Both parts are needed for the text, so one alone shows nothing. The theme hook stays above
  // this return so that hooks run in the same order on every render.
  if (!transport || !direction) return null;
  const text = `${getVehicleName({ transport })} ${getDirectionText(direction)}`;
  return (
    <H15
      fontFamily={fonts.medium}
      color={label_text}
      style={[styles.box, { backgroundColor: label_background }]}
    >
      {text}
    </H15>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: spacing['spacing-04'], paddingHorizontal: spacing['spacing-05'] },
});
