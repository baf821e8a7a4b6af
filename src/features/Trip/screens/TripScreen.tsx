import { useCallback, useEffect } from 'react';
import { RoutePlannerNavigationActions } from '@/features/RoutePlanner/hooks/navigation';
import type { Journey } from '@/features/RoutePlanner/records';
import { fetchTrip } from '@/features/RoutePlanner/state/trips/actions';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useAppDispatch } from '@/store/hooks';
import { toDateString } from '@/utils/dates/format';
import { ShareTripButton } from '../components/ShareTripButton';
import { TripPage } from '../components/TripPage';
import { shareTrip } from '../effects/shareTrip';
import { useShownTrip } from '../hooks/useShownTrip';

type TripParams = {
  /** The trip to fetch; without it the screen shows the one that was set for its route. */
  ctxRecon?: string;
  disableBuyButton?: boolean;
};

declare module '@/navigation/routes' {
  interface RouteParams {
    Trip: TripParams;
    StationJourneyScreen: TripParams;
  }
}

export function TripScreen({ navigation }: ScreenProps<'Trip' | 'StationJourneyScreen'>) {
  const dispatch = useAppDispatch();
  const ctxRecon = navigation.getParam('ctxRecon');
  const route = navigation.state.routeName;
  const shown = useShownTrip(route, (request) => fetchTrip({ ...request, route }));
  const showJourney = useCallback(
    (journey: Journey) => RoutePlannerNavigationActions.navigateToJourney(navigation, { journey }),
    [navigation],
  );

  useEffect(() => {
    if (ctxRecon) dispatch(fetchTrip({ ctxRecon, date: toDateString(), route }));
  }, [ctxRecon, route, dispatch]);

  return (
    <TripPage
      {...shown}
      shareButton={<ShareTripButton trip={shown.trip} onShare={shareTrip} />}
      onBack={() => navigation.goBack()}
      onPressStar={() => eventTracking(Events.RoutePlannerTripPreferencePanel)}
      showJourney={showJourney}
      disableBuyButton={navigation.getParam('disableBuyButton', false)}
    />
  );
}
