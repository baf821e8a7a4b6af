import { useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import type { Journey } from '@/features/RoutePlanner/records';
import { TripPage } from '@/features/Trip/components/TripPage';
import { useShownTrip } from '@/features/Trip/hooks/useShownTrip';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useAppStore } from '@/store/hooks';
import { TravelAlertsNavigationActions } from '../hooks/navigation';
import { fetchTravelAlertTrip } from '../state/actions';
import { getDayOfAlert } from '../state/favourites';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** Links send `forceSync` along; a context that is given is fetched with or without it. */
    TravelAlertTrip: { ctxRecon: string; forceSync?: boolean };
  }
}

/** The run of a saved trip that the link of an alert is about. */
export function TravelAlertTrip({ navigation }: ScreenProps<'TravelAlertTrip'>) {
  const { dispatch, getState } = useAppStore();
  const { routeName, params } = navigation.state;
  const shown = useShownTrip(routeName, fetchTravelAlertTrip);
  const showJourney = useCallback(
    (journey: Journey) => TravelAlertsNavigationActions.navigateToJourney(navigation, { journey }),
    [navigation],
  );

  // Every link brings new parameters, also tomorrow's for the same trip.
  useEffect(() => {
    const ctxRecon = params?.ctxRecon;
    if (ctxRecon) dispatch(fetchTravelAlertTrip({ ctxRecon, date: getDayOfAlert(getState(), ctxRecon) }));
  }, [params, dispatch, getState]);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) eventTracking(Events.TravelAlertsTrip);
  }, [isFocused]);

  return (
    <TripPage
      {...shown}
      onBack={() => navigation.goBack()}
      onPressStar={() => eventTracking(Events.TravelAlertsTripPreferencePanel)}
      showJourney={showJourney}
    />
  );
}
