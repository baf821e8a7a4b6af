import { useEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { type Journey, type JourneyDetails, JourneyType } from '@/features/RoutePlanner/records';
import { filterStopsBetweenRange } from '@/features/RoutePlanner/rules/legs';
import { getSetbacks } from '@/features/RoutePlanner/rules/setbacks';
import { generateTripDetailAccessibilityValues } from '@/features/RoutePlanner/rules/spoken/leg';
import { focusElement } from '@/services/accessibility';
import { DetailsToggle } from './DetailsToggle';
import { JourneyLocation } from './JourneyLocation';
import { keyOfStop } from './row';

export type JourneyItemProps = {
  journey: Journey;
  details?: JourneyDetails;
  isLast: boolean;
  totalJourneys: number;
  isDetailsOpen: boolean;
  isFetchingDetails: boolean;
  hasDetailsError: boolean;
  showOnTime: boolean;
  toggleDetails: () => void;
  openJourney: (journey: Journey) => void;
};

const kindsWithStops: unknown[] = [JourneyType.TRAIN, JourneyType.BUS, JourneyType.METRO, JourneyType.TRAM];

/** One leg: where it begins, its stops while it is opened, where it ends. A change takes no room. */
export function JourneyItem(props: JourneyItemProps) {
  const { journey, details, isLast, isDetailsOpen, toggleDetails } = props;
  const { departure, destination } = journey;
  const stops = isDetailsOpen ? filterStopsBetweenRange(details?.stops, departure, destination) : [];
  const showsStops = stops.length > 0;

  const firstStop = useRef<ViewInstance>(null);
  useEffect(() => {
    if (showsStops) focusElement(firstStop);
  }, [showsStops]);

  const spoken = generateTripDetailAccessibilityValues(journey, props.totalJourneys, isLast, isDetailsOpen);
  if (!spoken) return null;
  const setbacks = getSetbacks(journey);
  const canOpen = kindsWithStops.includes(journey.type);
  return (
    <>
      <JourneyLocation
        journey={journey}
        location={departure}
        setback={setbacks.departure}
        openJourney={props.openJourney}
        accessibilityLabel={spoken.departure.accessibilityLabel}
        accessibilityActions={canOpen ? spoken.departure.accessibilityActions : []}
        onAccessibilityAction={({ nativeEvent }) => nativeEvent.actionName === 'detail' && toggleDetails()}
      >
        {canOpen && (
          <DetailsToggle
            isOpen={isDetailsOpen}
            isFetching={props.isFetchingDetails}
            hasFailed={props.hasDetailsError}
            hasNoStops={details !== undefined && !showsStops}
            onPress={toggleDetails}
          />
        )}
      </JourneyLocation>
      {stops.map((stop, position) => (
        <JourneyLocation
          key={keyOfStop(stop)}
          ref={position === 0 ? firstStop : undefined}
          journey={journey}
          location={stop}
          showDetails={false}
        />
      ))}
      <JourneyLocation
        journey={journey}
        location={destination}
        isLast={isLast}
        showOnTime={props.showOnTime}
        setback={setbacks.destination}
        {...spoken.destination}
      />
    </>
  );
}
