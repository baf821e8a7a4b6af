import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import { TravelMessageAlerts } from '@/features/RoutePlanner/components/TravelMessageAlerts';
import type { Journey, Trip } from '@/features/RoutePlanner/records';
import { showOnTimeJourney } from '@/features/RoutePlanner/rules/punctuality';
import { withSaleNotice } from '@/features/RoutePlanner/rules/saleNotice';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useTime } from '@/services/clock';
import { isSame } from '@/utils/value';
import { useVehicleRun } from '../hooks/useVehicleRun';
import { JourneyItem, type JourneyItemProps } from './leg/JourneyItem';
import { PastDay } from './PastDay';

type LegProps = Pick<JourneyItemProps, 'journey' | 'isLast' | 'totalJourneys' | 'openJourney'>;

/** Each answer of the planner brings all legs anew, most of them without news. */
const isWithoutNews = (before: LegProps, now: LegProps) =>
  before.openJourney === now.openJourney && isSame(before, now);

const Leg = memo(function Leg(props: LegProps) {
  const { journey } = props;
  const [isOpen, setOpen] = useState(false);
  const { details, isFetching, hasFailed } = useVehicleRun(journey, { isShown: isOpen, isInTrip: true });
  // What has passed meanwhile is grey.
  useTime('minute');

  const toggle = () => {
    setOpen(!isOpen);
    eventTracking(Events.TripDetails);
  };

  return (
    <JourneyItem
      {...props}
      details={details}
      isDetailsOpen={isOpen}
      isFetchingDetails={isFetching}
      hasDetailsError={hasFailed}
      showOnTime={showOnTimeJourney(journey)}
      toggleDetails={toggle}
    />
  );
}, isWithoutNews);

/** By this a leg is known again after a refresh, and stays open. */
const keyOfLeg = ({ id, departure }: Journey, position: number) =>
  id ? `${id} ${departure.extId}` : position;

type Props = { trip: Trip; openJourney: (journey: Journey) => void };

/** The news of a trip, then its legs. */
export function TripJourneyList({ trip, openJourney }: Props) {
  const { messages, notes, journeys } = withSaleNotice(trip, useTime('day'));
  return (
    <View>
      <PastDay start={trip.startTime} />
      <TravelMessageAlerts messages={messages} notes={notes} alertStyle={styles.banner} />
      <View style={styles.legs}>
        {journeys.map((journey, position) => (
          <Leg
            key={keyOfLeg(journey, position)}
            journey={journey}
            isLast={position === journeys.length - 1}
            totalJourneys={journeys.length}
            openJourney={openJourney}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { marginBottom: 1 },
  legs: { paddingTop: spacing['spacing-06'], paddingHorizontal: spacing['spacing-05'] },
});
