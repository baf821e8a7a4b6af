import { StyleSheet, View } from 'react-native';
import { fonts, H15, Icon, Line, spacing, useTheme } from '@/designSystem';
import { getTime } from '@/utils/dates/format';
import type { Journey, Location, Trip } from '../../records';
import { getIconColorOn, getJourneyColor, getJourneyIcon } from '../../rules/legLook';
import { firstLeg, isTransfer, lastLeg } from '../../rules/legs';
import { getCancelledEnd } from '../../rules/punctuality';

function PlannedTime({ place, testID }: { place: Location; testID: string }) {
  const { colors } = useTheme();
  return (
    <H15
      fontFamily={fonts.book}
      color={place.cancelled ? colors.cancelled_stop_color_01 : colors.text_01}
      style={[styles.time, place.cancelled && styles.cancelled]}
      testID={testID}
    >
      {getTime(place.time)}
    </H15>
  );
}

function Stage({ leg, weight }: { leg: Journey; weight: number }) {
  const theme = useTheme();
  const backgroundColor =
    getJourneyColor(leg, theme, getCancelledEnd(leg), true) ?? theme.colors.train_color_01;
  return (
    <View style={[styles.stage, { flexGrow: weight }]}>
      <Icon
        name={getJourneyIcon(leg)}
        size={13}
        color={getIconColorOn(backgroundColor, theme)}
        styles={{ backgroundColor }}
      />
      <Line color={backgroundColor} />
    </View>
  );
}

/** From when until when, and in between a stage for each leg. The longer the trip, the longer the bar. */
export const TripItemBody = ({ trip, durationPercentage }: { trip: Trip; durationPercentage: number }) => (
  <View style={styles.timeLine}>
    <PlannedTime place={firstLeg(trip).departure} testID="routeplanner.trips.item.departureTime" />
    <View style={styles.bar}>
      {trip.journeys
        .filter((leg) => !isTransfer(leg))
        .map((leg) => (
          <Stage key={`${leg.idx} ${leg.departure.time}`} leg={leg} weight={durationPercentage / 100} />
        ))}
    </View>
    <PlannedTime place={lastLeg(trip).destination} testID="routeplanner.trips.item.arrivalTime" />
  </View>
);

const styles = StyleSheet.create({
  timeLine: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  time: { fontVariant: ['tabular-nums'] },
  cancelled: { textDecorationLine: 'line-through' },
  bar: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: spacing['spacing-02'] },
  stage: { minWidth: 20, height: 20 },
});
