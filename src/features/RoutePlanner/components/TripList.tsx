import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  Dimensions,
  type LayoutChangeEvent,
  type ScrollViewProps,
  SectionList,
  StyleSheet,
  View,
} from 'react-native';
import { IconKeys, useRefreshControl } from '@/designSystem';
import { steadyList } from '@/designSystem/status/steadyList';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useTime } from '@/services/clock';
import { useAppSelector } from '@/store/hooks';
import { useFreshTrips } from '../hooks/useFreshTrips';
import { useLoadNextJourneys, useLoadPreviousJourneys, useLoadTrip } from '../hooks/useTrips';
import type { Trip } from '../records';
import { type DaySection, groupTripsByDay } from '../rules/days';
import { getTripDurationPercentage } from '../rules/duration';
import { firstLeg } from '../rules/legs';
import { isPast } from '../rules/punctuality';
import { VISIBLE_TRIPS_BATCH_NUMBER } from '../state/trips/constants';
import { getLimitedTrips, getTripData, isLoading } from '../state/trips/selectors';
import { LOAD_BUTTON_HEIGHT, LoadButton } from './LoadButton';
import { SectionHeaderDay } from './SectionHeaderDay';
import { useOneOpenRow } from './tripRow/SwipeableRow';
import { type TripActions, TripItem } from './tripRow/TripItem';

function PageButton({ side }: { side: 'earlier' | 'later' }) {
  const { isPrevTripsLoading, showPrevious } = useLoadPreviousJourneys();
  const { isNextTripsLoading, showNext } = useLoadNextJourneys();
  const isRefreshing = useAppSelector(isLoading);
  return side === 'earlier' ? (
    <LoadButton
      text={translate('routeplanner.earlierTrips')}
      icon={IconKeys.ARROW_UP}
      isLoading={isPrevTripsLoading}
      disabled={isNextTripsLoading || isRefreshing}
      onPress={() => {
        showPrevious();
        eventTracking(Events.EarlierTrains);
      }}
      testID="routeplanner.trips.btnFetchEarlier"
    />
  ) : (
    <LoadButton
      text={translate('routeplanner.laterTrips')}
      icon={IconKeys.ARROW_DOWN}
      isLoading={isNextTripsLoading}
      disabled={isPrevTripsLoading || isRefreshing}
      onPress={() => {
        showNext();
        eventTracking(Events.LaterTrains);
      }}
      testID="routeplanner.trips.btnFetchLater"
    />
  );
}

/** The list opens on its first trip, with the button for earlier ones just out of sight, however short it is. */
function useStartAtFirstTrip(trips: readonly Trip[]) {
  const ref = useRef<SectionList<Trip, DaySection>>(null);
  const scrolledTo = useRef(0);
  const held = useRef(trips);
  const [minHeight, setMinHeight] = useState(0);
  const isMeasured = minHeight > 0;

  const scrollToFirstTrip = () =>
    ref.current?.getScrollResponder()?.scrollTo({ y: LOAD_BUTTON_HEIGHT, animated: false });

  // Before it shows, or it would jump under a finger; and once measured, for a list that came up out of sight.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the measuring is the reason to scroll again.
  useLayoutEffect(scrollToFirstTrip, [isMeasured]);

  // A list that has begun anew holds none of the trips before, and so no place to keep.
  useLayoutEffect(() => {
    const start = trips[0]?.startTime ?? 0;
    const isOther = held.current.every(({ startTime }) => (startTime ?? 0) < start);
    held.current = trips;
    // Whoever pulls it down sees its start already.
    if (isOther && scrolledTo.current > LOAD_BUTTON_HEIGHT) scrollToFirstTrip();
  });

  const onScroll: ScrollViewProps['onScroll'] = ({ nativeEvent }) => {
    scrolledTo.current = nativeEvent.contentOffset.y;
  };

  return {
    ref,
    onScroll,
    // A list out of sight measures 0, and must not shrink for that.
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
      layout.height > 0 && setMinHeight(Math.round(layout.height) + LOAD_BUTTON_HEIGHT),
    contentContainerStyle: { minHeight: minHeight || Dimensions.get('window').height, paddingBottom: 20 },
  };
}

/** The trips of the search by day, between the buttons for earlier and later ones. */
export function TripList({ onRefresh, ...actions }: TripActions & { onRefresh: () => void }) {
  const { trips } = useLoadTrip();
  const firstBatch = useAppSelector(getLimitedTrips);
  const now = useTime('day');
  const sections = useMemo(() => groupTripsByDay(trips ?? [], now), [trips, now]);
  const minute = useTime('minute');
  const isRefreshing = useAppSelector(isLoading);
  const refreshControl = useRefreshControl({ isRefreshing, onRefresh });
  const start = useStartAtFirstTrip(trips ?? []);
  useFreshTrips();
  // A trip that was refreshed while it was open is no answer to a search.
  const data = useAppSelector(getTripData);
  const answer = `${data?.scrB} ${data?.scrF}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: nor is one that the app has renewed by itself.
  const found = useMemo(() => (isRefreshing ? null : trips), [isRefreshing, answer]);
  useResultsAnnouncement(found, answer);
  const closeOtherRow = useOneOpenRow();

  return (
    <SectionList<Trip, DaySection>
      {...start}
      {...steadyList}
      sections={sections}
      // Not by the context, which the planner may write anew.
      keyExtractor={({ startTime, idx }) => `${startTime} ${idx}`}
      renderSectionHeader={({ section: { title } }) =>
        title ? <SectionHeaderDay text={title} /> : <View style={styles.noTitle} />
      }
      renderItem={({ item, index }) => (
        <TripItem
          {...actions}
          trip={item}
          index={index}
          hasLeft={isPast(firstLeg(item).departure, minute)}
          durationPercentage={getTripDurationPercentage(item, firstBatch)}
          onBegan={closeOtherRow}
        />
      )}
      ListHeaderComponent={<PageButton side="earlier" />}
      ListFooterComponent={<PageButton side="later" />}
      refreshControl={refreshControl}
      initialNumToRender={VISIBLE_TRIPS_BATCH_NUMBER}
      testID="routeplanner.trips.list"
    />
  );
}

const styles = StyleSheet.create({
  // Room enough to be what stays in its place: when the day is over its title comes into sight, and not above that.
  noTitle: { height: 1 },
});
