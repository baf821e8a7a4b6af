import { StyleSheet, View } from 'react-native';
import { fonts, H13, H14, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import type { Trip } from '../../records';
import { getTravelTimeText } from '../../rules/duration';
import { firstLeg, getTransferCountTrip, lastLeg } from '../../rules/legs';
import {
  didLocationPlatformChange,
  getDelayInMinutes,
  getTrack,
  showOnTimeTrip,
} from '../../rules/punctuality';

function Delays({ trip }: { trip: Trip }) {
  const { destructive_text_01, green_text_01 } = useTheme().colors;
  const [atStart, atEnd] = [firstLeg(trip).departure, lastLeg(trip).destination]
    .map(getDelayInMinutes)
    .map((minutes) => (minutes >= 1 ? `+${minutes}` : ''));
  if (!atStart && !atEnd) return null;
  const isOnTime = showOnTimeTrip(trip);
  return (
    <View style={styles.line}>
      <H13 fontFamily={fonts.medium} color={destructive_text_01}>
        {atStart}
      </H13>
      <H13 fontFamily={fonts.medium} color={isOnTime ? green_text_01 : destructive_text_01}>
        {isOnTime ? translate('routeplanner.onTime') : atEnd}
      </H13>
    </View>
  );
}

function travelTimeAndChanges(trip: Trip): string {
  const transferCount = getTransferCountTrip(trip);
  if (transferCount === 0) return getTravelTimeText(trip);
  const changes = translate(`routeplanner.journey.${transferCount === 1 ? 'count' : 'counts'}`, {
    transferCount,
  });
  return `${getTravelTimeText(trip)}, ${changes}`;
}

/** Under the time line: the delays, then the platform, the travel time and the changes. */
export function TripItemFooter({ trip, hideRealtime }: { trip: Trip; hideRealtime?: boolean }) {
  const { colors } = useTheme();
  const { departure } = firstLeg(trip);
  const platform = hideRealtime ? undefined : getTrack(departure);
  const isOneLine = fontMultiplierIsBelowThreshold(1.6);
  return (
    <>
      {!hideRealtime && <Delays trip={trip} />}
      <View style={[styles.info, isOneLine && styles.line]}>
        {platform && (
          <H14
            fontFamily={fonts.book}
            color={didLocationPlatformChange(departure) ? colors.destructive_text_01 : colors.text_01}
            testID="routeplanner.trips.item.platform"
          >
            {translate('routeplanner.platformNumber', { platform })}
          </H14>
        )}
        <H14 fontFamily={fonts.book} color={colors.text_02} style={isOneLine && styles.right}>
          {travelTimeAndChanges(trip)}
        </H14>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing['spacing-03'] },
  info: { marginTop: spacing['spacing-03'] },
  right: { flex: 1, textAlign: 'right' },
});
