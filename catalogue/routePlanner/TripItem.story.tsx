/*
 * Draws trips in two stories, one for trips with several transports and one for trips with a
 * single one. Each example is itself a record of titled trips, and `Drawing` walks through it,
 * giving each trip a use case of its own. A trip with a train gets a travel alert button beside
 * it.
 */
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import { TripItem } from '@/features/RoutePlanner/components/tripRow/TripItem';
import type { Trip } from '@/features/RoutePlanner/records';
import { getTripDurationPercentage } from '@/features/RoutePlanner/rules/duration';
import { tripHasTrain } from '@/features/RoutePlanner/rules/legs';
import { TravelAlertButton } from '@/features/TravelAlerts/components/TravelAlertButton';
import * as mocks from '../examples/tripItemMocks';
import { action, Story, storiesOf, UseCase } from '../storyKit';

/**
 * The type argument makes an example a whole record: the outer key names the story, the inner one
 * the use case. `Basic` can thus occur in both.
 */
export const tripItems = storiesOf<Record<string, Trip>>({
  title: 'Features/RoutePlanner/Components/TripItem',
  examples: {
    MultipleTransport: {
      Basic: mocks.multipleTransportMock,
      'With Cancellation': mocks.multipleTransportWithCancellationMock,
      '4-Transports': mocks.multiple4TransportMock,
      '5-Transports': mocks.multiple5TransportMock,
      '6-Transports': mocks.multiple6TransportMock,
      '10-Transports': mocks.multiple10TransportMock,
      'With Multiple Messages': mocks.multipleTransportWithErrorMock,
    },
    SingleTransport: {
      Basic: mocks.singleTransportMock,
      'With Delay': mocks.singleTransportWithDelayMock,
      'With Change': mocks.singleTransportWithChangeMock,
      'With Multiple Message': mocks.singleTransportWithMultipleMessagesMock,
    },
  },
  // The index starts from 0 in each story. Durations are measured against `limitedTrips` and not
  // against the trips drawn, so both stories share one scale. Without a train there is no button,
  // and the trip, with `flex: 1`, takes the whole row.
  Drawing: ({ example, story }) => (
    <Story story={story}>
      {Object.entries(example).map(([title, trip], index) => (
        <UseCase key={title} title={title}>
          <View style={styles.row}>
            <View style={styles.trip}>
              <TripItem
                trip={trip}
                index={index}
                durationPercentage={getTripDurationPercentage(trip, mocks.limitedTrips)}
                onOpen={action('onOpen')}
                onBuy={action('onBuy')}
                onDeleteAlert={action('onDeleteAlert')}
              />
            </View>
            {tripHasTrain(trip) && (
              <TravelAlertButton trip={trip} icon="star-border" containerStyle={styles.star} />
            )}
          </View>
        </UseCase>
      ))}
    </Story>
  ),
});

/**
 * Stands below its use, which works as long as `Drawing` first runs after the module has loaded.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  trip: { flex: 1 },
  star: { marginTop: spacing['spacing-04'], marginLeft: spacing['spacing-04'] },
});
