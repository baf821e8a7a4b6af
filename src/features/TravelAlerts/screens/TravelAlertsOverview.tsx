import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { isFavoriteTripsEnabled } from '@/config/settings';
import { Header, RefreshButton, useTheme } from '@/designSystem';
import { RoutePlannerNavigationActions } from '@/features/RoutePlanner/hooks/navigation';
import { useOpenTrip, useTripActions } from '@/features/RoutePlanner/hooks/useTripActions';
import { resetRoutePlannerConfig } from '@/features/RoutePlanner/state/routeplanner/actions';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useToday } from '@/services/clock';
import { getOnlineSince } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { useNextQuestion } from '@/store/useFreshTimes';
import { TravelAlertsList } from '../components/list/TravelAlertsList';
import { TravelAlertsPlaceholder } from '../components/list/TravelAlertsPlaceholder';
import { fetchTravelAlerts, syncTripsForTravelAlerts } from '../state/actions';
import { getNextSyncAt, isRefreshing } from '../state/selectors';

/** The Favourites tab. Its trips are kept up to date while it is in sight. */
export function TravelAlertsOverview({ navigation }: ScreenProps) {
  const { dispatch } = navigation;
  const { colors } = useTheme();
  const isEnabled = isFavoriteTripsEnabled();
  const isWaiting = useAppSelector(isRefreshing);
  const openTrip = useOpenTrip(navigation, true);
  const { deleteAlert } = useTripActions();

  const isFocused = useIsFocused();
  const today = useToday();
  const header = useRef<ViewInstance>(null);
  useFocusOnScreenFocus(isFocused, header);

  useEffect(() => eventTracking(Events.TravelAlertsOverview), []);
  const onlineSince = useAppSelector(getOnlineSince);
  // biome-ignore lint/correctness/useExhaustiveDependencies: at midnight, tomorrow's favourites become today's.
  useEffect(() => {
    if (isFocused && isEnabled) dispatch(syncTripsForTravelAlerts());
  }, [isFocused, isEnabled, today, onlineSince, dispatch]);
  useNextQuestion(useAppSelector(getNextSyncAt), () => dispatch(syncTripsForTravelAlerts()));

  const refresh = () => dispatch(fetchTravelAlerts());

  const planJourney = () => {
    dispatch(resetRoutePlannerConfig({ now: Date.now() }));
    RoutePlannerNavigationActions.navigateToRoutePlanner(navigation, {});
  };

  return (
    <View style={[styles.screen, { backgroundColor: colors.grouped_background_ui_01 }]}>
      <Header
        ref={header}
        isSafeAreaView
        textTitle={translate('global.bottomNavigation.favourites')}
        rightInnerContent={isEnabled && <RefreshButton isRefreshing={isWaiting} onRefresh={refresh} />}
      />
      {isEnabled ? (
        <TravelAlertsList
          onOpen={openTrip}
          onDelete={deleteAlert}
          onRefresh={refresh}
          navigateToRouteplanner={planJourney}
        />
      ) : (
        <TravelAlertsPlaceholder
          title={translate('travelAlerts.featureDisabled.title')}
          description={translate('travelAlerts.featureDisabled.description')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
