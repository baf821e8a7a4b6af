import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import type { Journey, JourneyDetails } from '@/features/RoutePlanner/records';
import { JourneyLocation } from './leg/JourneyLocation';
import { keyOfStop } from './leg/row';

type Props = { journey: Journey; details: JourneyDetails };

/** Every stop of the vehicle that serves a leg, from the first of its run to the last. */
export const JourneyStopList = ({ journey, details: { stops = [] } }: Props) => (
  <View style={styles.list}>
    {stops.map((stop) => (
      <JourneyLocation
        key={keyOfStop(stop)}
        journey={journey}
        location={stop}
        isLast={stop === stops.at(-1)}
        showDetails={false}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { paddingVertical: spacing['spacing-06'], paddingHorizontal: spacing['spacing-05'] },
});
