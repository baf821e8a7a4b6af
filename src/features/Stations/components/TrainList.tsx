import { type ReactElement, type RefObject, useCallback, useLayoutEffect, useMemo, useRef } from 'react';
import { FlatList, type ListViewToken, StyleSheet } from 'react-native';
import { steadyList } from '@/designSystem/status/steadyList';
import { SectionHeaderDay } from '@/features/RoutePlanner/components/SectionHeaderDay';
import { getTranslationForDate } from '@/i18n/dayNames';
import { useTime } from '@/services/clock';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import type { Dac, StationBoardEntry } from '../records';
import { daysBegun, hasGone, keyOfTrain, type TrainsInSight } from '../rules/board';
import { TrainRow } from './TrainRow';

type Props = {
  dac: Dac;
  trains: readonly StationBoardEntry[];
  /** Kept up to date here. */
  inSight: RefObject<TrainsInSight>;
  startTime: Instant;
  onOpen: (train: StationBoardEntry) => void;
  empty: ReactElement | null;
  footer: ReactElement;
};

/** The traveller's place is kept. When the board begins anew without a train that they see, they are at its top. */
function useTopWhenLost({ trains, inSight, startTime, dac }: Props) {
  const ref = useRef<FlatList<StationBoardEntry>>(null);
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: ListViewToken[] }) => {
      const keys = viewableItems.map(({ key }) => key);
      const { keys: before, since } = inSight.current;
      inSight.current = { keys, since: keys[0] === before[0] ? since : Date.now() };
    },
    [inSight],
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: a renewal may take a train away, but never the place.
  useLayoutEffect(() => {
    const listed = new Set(trains.map((train) => keyOfTrain(train, dac)));
    if (inSight.current.keys.some((key) => !listed.has(key)))
      ref.current?.scrollToOffset({ offset: 0, animated: false });
  }, [startTime]);
  return { ref, onViewableItemsChanged };
}

/** The trains of a board. Past midnight a band names the day: tomorrow's trains look just like today's. */
export function TrainList(props: Props) {
  const { dac, trains, startTime, onOpen, empty, footer } = props;
  const newDays = useMemo(() => daysBegun(startTime, trains, dac), [startTime, trains, dac]);
  const topWhenLost = useTopWhenLost(props);
  const now = useTime('minute');
  return (
    <FlatList
      {...steadyList}
      {...topWhenLost}
      data={trains}
      keyExtractor={(train) => keyOfTrain(train, dac)}
      renderItem={({ item }) => {
        const day = newDays.get(item);
        return (
          <>
            {day !== undefined && (
              <SectionHeaderDay text={getTranslationForDate(day, false, toDateString(now))} />
            )}
            <TrainRow entry={item} dac={dac} hasGone={hasGone(item, dac, now)} onOpen={onOpen} />
          </>
        );
      }}
      ListEmptyComponent={empty ?? undefined}
      ListFooterComponent={footer}
      contentContainerStyle={[styles.content, trains.length === 0 && styles.empty]}
      showsVerticalScrollIndicator={false}
      testID="stations.board"
    />
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 130 }, empty: { flexGrow: 1 } });
