import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import { TravelMessageAlerts } from '@/features/RoutePlanner/components/TravelMessageAlerts';
import type { Journey, Trip } from '@/features/RoutePlanner/records';
import { showOnTimeJourney } from '@/features/RoutePlanner/rules/punctuality';
import { withSaleNotice } from '@/features/RoutePlanner/rules/saleNotice';
import { fetchJourneyDetails } from '@/features/RoutePlanner/state/trips/actions';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useTime } from '@/services/clock';
import { useAppDispatch } from '@/store/hooks';
import { useVehicleRun } from '../hooks/useVehicleRun';
import { JourneyItem, type JourneyItemProps } from './leg/JourneyItem';
import { PastDay } from './PastDay';

type LegProps = Pick<JourneyItemProps, 'journey' | 'isLast' | 'totalJourneys' | 'openJourney'>;

const Leg = memo(function Leg(props: LegProps) {
  const { journey } = props;
  const dispatch = useAppDispatch();
  const [isOpen, setOpen] = useState(false);
  const { details, isFetching, hasFailed } = useVehicleRun(journey);
  // What has passed meanwhile is grey.
  useTime('minute');

  // A refreshed trip brings its legs anew: the stops must not stay behind the ends.
  useEffect(() => {
    if (isOpen) dispatch(fetchJourneyDetails({ id: journey.id }));
  }, [isOpen, journey, dispatch]);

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
});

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
