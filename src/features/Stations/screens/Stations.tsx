import { useIsFocused } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Header, SearchHeader, useTheme } from '@/designSystem';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { useAppDispatch } from '@/store/hooks';
import { StationList } from '../components/StationList';
import { StationNavigationActions } from '../hooks/navigation';
import { usePositionWatch } from '../hooks/usePositionWatch';
import { useStationSync } from '../hooks/useStationSync';
import type { Station } from '../records';
import { addRecentStations, stationResultClear } from '../state/actions';
import { shouldAutoSyncStations } from '../state/selectors';

/** Finds the station whose boards the traveller wants to see. */
export function Stations({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const title = useRef<ViewInstance>(null);
  const [searchText, setSearchText] = useState('');
  useFocusOnScreenFocus(isFocused, title);
  usePositionWatch(isFocused);
  useStationSync(shouldAutoSyncStations);

  const open = useCallback(
    (station: Station) => {
      dispatch(stationResultClear());
      dispatch(addRecentStations(station));
      StationNavigationActions.navigateToStationsSearchResult(navigation, { stationSearch: station });
    },
    [dispatch, navigation],
  );

  return (
    <View style={[styles.screen, { backgroundColor: useTheme().colors.ui_01 }]}>
      <Header ref={title} isSafeAreaView textTitle={translate('stations.title')} />
      <AboveKeyboard>
        <SearchHeader
          onSearchLocation={setSearchText}
          searchPlaceholder={translate('stations.search')}
          autoFocusWhenSearch={isFocused}
          accessibilityRole="search"
          aria-label={translate('stations.search')}
        />
        <StationList searchText={searchText.trim()} onOpen={open} />
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
