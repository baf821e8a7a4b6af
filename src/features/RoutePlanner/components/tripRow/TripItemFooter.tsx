import { StyleSheet, type TextStyle, View } from 'react-native';
import { fonts, H13, H14, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import type { Trip } from '../../records';
import { getTravelTimeText } from '../../rules/duration';
import { firstLeg, getTransferCountTrip, lastLeg } from '../../rules/legs';
import { didLocationPlatformChange, getDelayText, getTrack, showOnTimeTrip } from '../../rules/punctuality';
import { getTripSetbacks } from '../../rules/setbacks';

type Props = { trip: Trip; hideRealtime?: boolean };

type RemarkProps = { text?: string; isGood?: boolean; style?: TextStyle };

function Remark({ text, isGood, style }: RemarkProps) {
  const { destructive_text_01, green_text_01 } = useTheme().colors;
  if (!text) return null;
  return (
    <H13 fontFamily={fonts.medium} color={isGood ? green_text_01 : destructive_text_01} style={style}>
      {text}
    </H13>
  );
}

/** The delays, each under its time, and between them what may keep the traveller from a ride. */
function News({ trip, hideRealtime }: Props) {
  const delays = [firstLeg(trip).departure, lastLeg(trip).destination].map(getDelayText);
  const [atStart, atEnd] = hideRealtime ? [] : delays;
  const isOnTime = !hideRealtime && showOnTimeTrip(trip);
  return (
    <View style={styles.news}>
      <Remark text={atStart} />
      <Remark text={getTripSetbacks(trip, hideRealtime)} style={styles.setbacks} />
      <Remark
        text={isOnTime ? translate('routeplanner.onTime') : atEnd}
        isGood={isOnTime}
        style={styles.atEnd}
      />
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
export function TripItemFooter({ trip, hideRealtime }: Props) {
  const { colors } = useTheme();
  const { departure } = firstLeg(trip);
  const platform = hideRealtime ? undefined : getTrack(departure);
  const isOneLine = fontMultiplierIsBelowThreshold(1.6);
  return (
    <>
      <News trip={trip} hideRealtime={hideRealtime} />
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
  news: { flexDirection: 'row', gap: spacing['spacing-03'] },
  setbacks: { flexShrink: 1 },
  atEnd: { marginLeft: 'auto' },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing['spacing-03'] },
  info: { marginTop: spacing['spacing-03'] },
  right: { flex: 1, textAlign: 'right' },
});
