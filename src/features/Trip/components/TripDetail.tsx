import { ScrollView, StyleSheet, View } from 'react-native';
import { clearOfFloatingButton, useRefreshControl } from '@/designSystem';
import type { Refreshing } from '@/designSystem/status/pullToRefresh.types';
import type { Journey, Trip } from '@/features/RoutePlanner/records';
import { BuyButton } from './BuyButton';
import { TripJourneyList } from './TripJourneyList';
import { TripPassPicker } from './TripPassPicker';

type Props = Refreshing & {
  trip: Trip;
  /** Keep it the same from one drawing to the next, or all legs are drawn again. */
  showJourney: (journey: Journey) => void;
  disableBuyButton?: boolean;
};

/** A trip in full, under the header of whichever screen shows it. */
export function TripDetail({ trip, showJourney, disableBuyButton, ...refreshing }: Props) {
  const refreshControl = useRefreshControl(refreshing);
  return (
    <View style={styles.body}>
      <ScrollView {...clearOfFloatingButton()} refreshControl={refreshControl}>
        <TripJourneyList trip={trip} openJourney={showJourney} />
      </ScrollView>
      {!disableBuyButton && <BuyButton trip={trip} />}
      <TripPassPicker />
    </View>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 } });
