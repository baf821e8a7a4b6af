import { useMemo } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { fonts, H17, spacing, useTheme } from '@/designSystem';
import { lastLocationCoordinates } from '@/features/Home/state/currentLocation/selectors';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';
import { getLocationStatus } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { useStationSearch } from '../hooks/useStationSearch';
import type { Station } from '../records';
import { withDistances } from '../rules/stationList';
import { getFavouriteStations, getRecents, stationsFromUser, whyNoStations } from '../state/selectors';
import { NoStations } from './NoStations';
import { StationRow } from './StationRow';

const nearbyCount = 3;

/** The nearest stations, or during a search what that has found, with the distances. */
function useNearby(found: Station[] | null): Station[] {
  const isAllowed = useAppSelector(getLocationStatus) === 'granted';
  const position = useAppSelector(lastLocationCoordinates);
  const nearest = useAppSelector((state) => stationsFromUser(state, nearbyCount));
  return useMemo(() => {
    if (!isAllowed || !position) return [];
    return found ? withDistances(found, position) : nearest;
  }, [isAllowed, position, found, nearest]);
}

type Props = { searchText: string; onOpen: (station: Station) => void };

/** The stations that are near, searched for, starred or recently opened. */
export function StationList({ searchText, onOpen }: Props) {
  const { text_01 } = useTheme().colors;
  const found = useStationSearch(searchText);
  const isListMissing = useAppSelector(whyNoStations) !== null;
  useResultsAnnouncement(found);

  const sections = [
    { key: 'STATIONS_NERBY', title: 'nearby', data: useNearby(found) } as const,
    { key: 'STATIONS_ALPHABETICAL', title: 'stations', data: found ?? [] } as const,
    { key: 'STATIONS_FAVS', title: 'favorites', data: useAppSelector(getFavouriteStations) } as const,
    { key: 'STATIONS_RECENTS', title: 'recents', data: useAppSelector(getRecents) } as const,
  ].filter(({ data }) => data.length > 0);

  if (sections.length === 0) return <NoStations />;
  return (
    <SectionList<Station, (typeof sections)[number]>
      sections={sections}
      keyExtractor={({ id, name }) => `${id} ${name}`}
      ListHeaderComponent={
        isListMissing || found?.length === 0 ? (
          <View style={styles.notice}>
            <NoStations />
          </View>
        ) : undefined
      }
      renderSectionHeader={({ section }) => (
        <H17 fontFamily={fonts.medium} color={text_01} style={styles.title} accessibilityRole="header">
          {translate(`stations.sections.${section.title}`)}
        </H17>
      )}
      renderItem={({ item, section }) => (
        <StationRow station={item} showsDistance={section.key === 'STATIONS_NERBY'} onOpen={onOpen} />
      )}
      stickySectionHeadersEnabled={false}
      initialNumToRender={25}
      keyboardShouldPersistTaps="handled"
    />
  );
}

const styles = StyleSheet.create({
  notice: { minHeight: 96 },
  title: {
    marginHorizontal: spacing['spacing-05'],
    marginTop: spacing['spacing-05'],
    marginBottom: spacing['spacing-02'],
  },
});
