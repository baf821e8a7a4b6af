/*
 * Chooses what to show for a station search: a spinner, an error with a reload, a prompt to enter
 * a station, or the matches. The choice combines the search result with the state of the station
 * sync in the store, and the order of the checks decides which view wins.
 */
import { StyleSheet } from 'react-native';
import { Spinner, withOfflineScreen } from '@/designSystem';
import type { LocationType, TicketingLocation } from '@/features/Sales/records/products';
import { useStationSearch } from '@/features/Stations/hooks/useStationSearch';
import { stationFetch } from '@/features/Stations/state/actions';
import { hasStationsSyncFailed, isStationsLoading, whyNoStations } from '@/features/Stations/state/selectors';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { EmptySearchFields } from './EmptySearchFields';
import { TicketLocationList } from './TicketLocationList';
import { TicketsErrorView } from './TicketsErrorView';

/**
 * Wrapped once, outside the component: wrapped during a render it would be a new type each time,
 * and React would mount it afresh.
 */
const ErrorOrOffline = withOfflineScreen(TicketsErrorView);

type Props = {
  searchText: string;
  searchType: LocationType;
  onSelect: (location: TicketingLocation) => void;
};

/** What stands under the search field. The stations that are held can be chosen while their sync runs or fails. */
export function StationMatches({ searchText, searchType, onSelect }: Props) {
  const dispatch = useAppDispatch();
  // Undefined leads to the prompt, while an empty list is a search without matches.
  const found = useStationSearch(searchText);
  const whyMissing = useAppSelector(whyNoStations);
  const isSyncing = useAppSelector(isStationsLoading);
  const hasFailed = useAppSelector(hasStationsSyncFailed);
  const loadingText = translate('tickets.isLoadingLocation');

  if (whyMissing === 'loading') return <Spinner loadingText={loadingText} />;
  // Holds for undefined and for an empty list alike, so a failed sync is not passed off as
  // "nothing found". With one match or more the list stays, in spite of the failure.
  if (hasFailed && !found?.length)
    return <ErrorOrOffline showRefetchButton onPress={() => dispatch(stationFetch())} />;
  if (!found) return <EmptySearchFields searchField={searchType} />;
  return (
    <>
      {isSyncing && <Spinner size="small" loadingText={loadingText} extraStyles={styles.aboveList} />}
      <TicketLocationList locations={found} onSelect={onSelect} />
    </>
  );
}

const styles = StyleSheet.create({
  aboveList: { flex: 0, flexBasis: 'auto', flexDirection: 'row' },
});
