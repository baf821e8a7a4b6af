import { type ReactElement, useMemo } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { SectionHeaderDay } from '@/features/RoutePlanner/components/SectionHeaderDay';
import { getTranslationForDate } from '@/i18n/dayNames';
import { useResultsAnnouncement } from '@/services/accessibility';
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

/** The trains of a board. Past midnight a band names the day: tomorrow's trains look just like today's. */
export function TrainList({ dac, trains, startTime, onOpen, empty, footer }: Props) {
  const newDays = useMemo(() => daysBegun(startTime, trains, dac), [startTime, trains, dac]);
  useResultsAnnouncement(trains);
  return (
    <FlatList
      data={trains}
      keyExtractor={(train) => keyOfTrain(train, dac)}
      renderItem={({ item }) => {
        const day = newDays.get(item);
        return (
          <>
            {day !== undefined && <SectionHeaderDay text={getTranslationForDate(day)} />}
            <TrainRow entry={item} dac={dac} onOpen={onOpen} />
          </>
        );
      }}
      ListEmptyComponent={empty}
      ListFooterComponent={footer}
      contentContainerStyle={[styles.content, trains.length === 0 && styles.empty]}
      showsVerticalScrollIndicator={false}
      testID="stations.board"
    />
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 130 }, empty: { flexGrow: 1 } });
