import { StyleSheet, View } from 'react-native';
import { getOccupancyPredictionLevel } from '@/config/settings';
import { fonts, H14, spacing, TintedImage, useTheme } from '@/designSystem';
import { type Journey, JourneyType } from '@/features/RoutePlanner/records';
import {
  getOccupancyColor,
  getOccupancyFromJournay,
  getOccupancyIcon,
  getOccupancyText,
  hasOccupancyMargin,
  type OccupancyLevel,
} from '@/features/RoutePlanner/rules/occupancy';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { LARGE_TEXT } from './row';

const passengersAt: Record<OccupancyLevel, number> = {
  NODATA: 0,
  SEATSAVAILABLE: 1,
  LIMITEDSEATSAVAILABLE: 2,
  STANDINGPLACES: 3,
  FULL: Number.POSITIVE_INFINITY,
};

/** How full a train is expected to be. A screen reader has heard it with the departure. */
export function Occupancy({ journey }: { journey: Journey }) {
  const theme = useTheme();
  const level = getOccupancyFromJournay(journey);
  const steps = getOccupancyPredictionLevel();
  const text = getOccupancyText(level, steps);
  if (journey.type !== JourneyType.TRAIN || !level || !text) return null;

  const color = getOccupancyColor(level, steps, theme);
  const places = Array.from({ length: steps }, (_, place) => place);
  return (
    <View style={styles.line} aria-hidden>
      {fontMultiplierIsBelowThreshold(LARGE_TEXT) && (
        <View style={[styles.gauge, hasOccupancyMargin(level, steps) && styles.wideGauge]}>
          {places.map((place) => (
            <TintedImage
              key={place}
              testID="passenger"
              source={getOccupancyIcon(level, steps)}
              size={16}
              color={place < passengersAt[level] ? color : theme.colors.occupancy_disabled_01}
            />
          ))}
        </View>
      )}
      <H14 fontFamily={fonts.medium} color={color} style={styles.text}>
        {text}
      </H14>
    </View>
  );
}

export const OccupancyPlaceholder = () => (
  <View style={[styles.placeholder, { backgroundColor: useTheme().colors.disabled_01 }]} />
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  gauge: { flexDirection: 'row' },
  wideGauge: { gap: spacing['spacing-01'] },
  text: { flexShrink: 1 },
  placeholder: { height: 36, maxWidth: 200, marginVertical: spacing['spacing-02'], borderRadius: 6 },
});
