import { type ReactElement, useCallback, useLayoutEffect, useMemo, useRef } from 'react';
import { FlatList, type ListViewToken, StyleSheet } from 'react-native';
import { SectionHeaderDay } from '@/features/RoutePlanner/components/SectionHeaderDay';
import { getTranslationForDate } from '@/i18n/dayNames';
import { useResultsAnnouncement } from '@/services/accessibility';
import { useToday } from '@/services/clock';
import type { Instant } from '@/utils/dates/date';
import type { Dac, StationBoardEntry } from '../records';
import { daysBegun, keyOfTrain } from '../rules/board';
import { TrainRow } from './TrainRow';

type Props = {
  dac: Dac;
  trains: readonly StationBoardEntry[];
  startTime: Instant;
  onOpen: (train: StationBoardEntry) => void;
  empty: ReactElement | null;
  footer: ReactElement;
};

/** A refresh keeps the traveller's place. When it takes away the train they were at, they begin at the top. */
function useTopWhenLost(trains: Props['trains'], dac: Dac) {
  const ref = useRef<FlatList<StationBoardEntry>>(null);
  const firstInSight = useRef<string>(undefined);
  const onViewableItemsChanged = useCallback(({ viewableItems }: { viewableItems: ListViewToken[] }) => {
    firstInSight.current = viewableItems[0]?.key;
  }, []);
  useLayoutEffect(() => {
    const key = firstInSight.current;
    if (key && !trains.some((train) => keyOfTrain(train, dac) === key))
      ref.current?.scrollToOffset({ offset: 0, animated: false });
  }, [trains, dac]);
  return { ref, onViewableItemsChanged };
}

/** The trains of a board. Past midnight a band names the day: tomorrow's trains look just like today's. */
export function TrainList({ dac, trains, startTime, onOpen, empty, footer }: Props) {
  const newDays = useMemo(() => daysBegun(startTime, trains, dac), [startTime, trains, dac]);
  const topWhenLost = useTopWhenLost(trains, dac);
  const today = useToday();
  useResultsAnnouncement(trains);
  return (
    <FlatList
      {...topWhenLost}
      data={trains}
      keyExtractor={(train) => keyOfTrain(train, dac)}
      renderItem={({ item }) => {
        const day = newDays.get(item);
        return (
          <>
            {day !== undefined && <SectionHeaderDay text={getTranslationForDate(day, false, today)} />}
            <TrainRow entry={item} dac={dac} onOpen={onOpen} />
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
