import { JourneyItem, type JourneyItemProps } from '@/features/Trip/components/leg/JourneyItem';
import { getDefaultJourney, MockDetails } from '../examples/mockedTrips';
import { type PlaceName, placeCalled } from '../examples/network';
import { at, leg } from '../examples/trips';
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
    const end = (name: PlaceName, time: string, track: string, routeIdx: number) =>
      placeCalled(name, { time: at(time, '2021-02-18'), track, routeIdx, cancelled, rtBoarding: rtBoating });
    const journey = leg('940', end('Quelmar', '16:40', '4', 0), end('Dorvayn', '17:40', '2', 38), {
      id: '1|918|0|80|17022021',
      status: 'PLANNED',
      reachable,
      cancelled,
      partCancelled,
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
