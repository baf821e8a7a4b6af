import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import {
  Header,
  HeaderBackButton,
  RefreshButton,
  Spinner,
  type Theme,
  type Themed,
  withTheme,
} from '@/designSystem';
import { PreferencePanelHost } from '@/features/TravelAlerts/components/preferences/PreferencePanelHost';
import { TripPassPicker } from '@/features/Trip/components/TripPassPicker';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppSelector } from '@/store/hooks';
import { RoutePlannerOptionsRow } from '../components/RoutePlannerOptionsRow';
import { SearchBox } from '../components/SearchBox';
import { SearchResults } from '../components/SearchResults';
import { RoutePlannerNavigationActions } from '../hooks/navigation';
import { useSearch, useTravelOptions } from '../hooks/useSearch';
import { useSearchOnArrival } from '../hooks/useSearchOnArrival';
import { useOpenTrip, useTripActions } from '../hooks/useTripActions';
import { useTrips } from '../hooks/useTrips';
import {
  resetRoutePlannerConfig,
  resetRoutePlannerLimit,
  setRoutePlannerLocations,
} from '../state/routeplanner/actions';
import { getRPParams } from '../state/routeplanner/selectors';
import { fetchTrips } from '../state/trips/actions';
import { getSelectedTripIndex, getTripsCount, isLoading } from '../state/trips/selectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** With `loadData` the search starts as the screen opens (workers/searchOnArrival.ts). */
    RoutePlanner: { loadData?: boolean };
  }
}

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.grouped_background_ui_01 } });

/** The search and its trips. */
export const RoutePlanner = withTheme(
  createStyles,
  ({ navigation, styles }: ScreenProps<'RoutePlanner'> & Themed<typeof createStyles>) => {
    const { dispatch } = navigation;
    const { departure, destination } = useAppSelector(getRPParams);
    const isRefreshing = useAppSelector((state) => isLoading(state) && getTripsCount(state) > 0);
    const isWaitingForLink = useSearchOnArrival();
    const searchTrips = useTrips();
    const openSearch = useSearch(navigation);
    const openTravelOptions = useTravelOptions(navigation);
    const openTrip = useOpenTrip(navigation);
    const { buyTicket, deleteAlert } = useTripActions();

    const header = useRef<ViewInstance>(null);
    const optionsButton = useRef<ViewInstance>(null);
    const [focusTarget, setFocusTarget] = useState(header);
    const hasOpenedTrip = useAppSelector(getSelectedTripIndex) !== null;
    useFocusOnScreenFocus(useIsFocused(), hasOpenedTrip ? null : focusTarget);

    const goHome = () => {
      dispatch(resetRoutePlannerConfig({ now: Date.now() }));
      dispatch(resetRoutePlannerLimit());
      RoutePlannerNavigationActions.navigateToHome(navigation);
    };

    const swapEnds = () => {
      dispatch(resetRoutePlannerLimit());
      dispatch(setRoutePlannerLocations(destination, departure));
      triggerHaptic(HapticEvents.RP_SWITCH_LOCATIONS);
      searchTrips(true);
      eventTracking(Events.TripSwap);
    };

    const openOptionsFromRow = () => {
      setFocusTarget(optionsButton);
      triggerHaptic(HapticEvents.RP_OPEN_SETTINGS);
      openTravelOptions();
    };

    const refresh = () => searchTrips(false);

    return (
      <View style={styles.screen}>
        <Header
          ref={header}
          isSafeAreaView
          textTitle={translate('home.searchPlaceholder')}
          leftButtonContent={<HeaderBackButton />}
          leftButtonA11y={{ accessibilityLabel: translate('global.buttons.back') }}
          onPressLeftButton={goHome}
          rightInnerContent={
            departure && destination && <RefreshButton isRefreshing={isRefreshing} onRefresh={refresh} />
          }
        />
        <SearchBox
          departure={departure}
          destination={destination}
          onSearchTrips={openSearch}
          onChange={swapEnds}
        />
        <RoutePlannerOptionsRow optionsButtonRef={optionsButton} onPress={openOptionsFromRow} />
        <PreferencePanelHost>
          {isWaitingForLink ? (
            <Spinner />
          ) : (
            <SearchResults
              onOpen={openTrip}
              onBuy={buyTicket}
              onDeleteAlert={deleteAlert}
              onRefresh={refresh}
              onOpenOptions={openTravelOptions}
              onNetworkReconnect={() => dispatch(fetchTrips({ isRetry: true }))}
            />
          )}
        </PreferencePanelHost>
        <TripPassPicker />
      </View>
    );
  },
);
