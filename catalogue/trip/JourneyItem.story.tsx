import { JourneyStatus, JourneyType, LocationClass, TrainType } from '@/features/RoutePlanner/records';
import { JourneyItem, type JourneyItemProps } from '@/features/Trip/components/leg/JourneyItem';
import { getDefaultJourney, MockDetails, MockJourney, MockLocation } from '../examples/mockedTrips';
import { type PlaceName, placeCalled } from '../examples/network';
import { at } from '../examples/trips';
import { alertOn, flag, Inset, Story, story, TryIt } from '../storyKit';

const details = MockDetails({ id: '1|918|0|80|18022021' });

const shared = {
  totalJourneys: 1,
  openJourney: alertOn('Opening Journey'),
  toggleDetails: alertOn('Toggling details'),
} satisfies Partial<JourneyItemProps>;

export const journey = story({
  title: 'Features/Trip/Components',
  name: 'Journey',
  controls: {
    cancelled: flag(false),
    rtBoating: flag(true),
    reachable: flag(true),
    partCancelled: flag(false),
    isLast: flag(true),
    isFetchingDetails: flag(false),
    isDetailsOpen: flag(false),
    hasDetailsError: flag(false),
    showOnTime: flag(true),
  },
  Example: ({ controls: { cancelled, rtBoating, reachable, partCancelled, ...shown }, story }) => {
    const end = (
      name: PlaceName,
      time: string,
      others: { locationClass: LocationClass; track: string; routeIdx: number },
    ) =>
      MockLocation({
        ...placeCalled(name),
        time: at(time, '2021-02-18'),
        cancelled,
        rtBoarding: rtBoating,
        ...others,
      });
    const destination = end('Dorvayn', '17:40', {
      locationClass: LocationClass.DESTINATION,
      track: '2',
      routeIdx: 38,
    });
    const journey = MockJourney({
      id: '1|918|0|80|17022021',
      idx: 0,
      departure: end('Quelmar', '16:40', { locationClass: LocationClass.DEPARTURE, track: '4', routeIdx: 0 }),
      destination,
      direction: destination.name ?? null,
      reachable,
      cancelled,
      partCancelled,
      type: JourneyType.TRAIN,
      subType: TrainType.IC_TRAIN,
      status: JourneyStatus.PLANNED,
    });
    return (
      <Story story={story}>
        <TryIt>
          <Inset>
            <JourneyItem {...shared} {...shown} journey={journey} details={details} />
          </Inset>
        </TryIt>
        <Inset>
          <JourneyItem
            {...shared}
            journey={getDefaultJourney()}
            isLast={false}
            isFetchingDetails={false}
            isDetailsOpen={false}
            hasDetailsError={false}
            showOnTime={false}
          />
        </Inset>
      </Story>
    );
  },
});
