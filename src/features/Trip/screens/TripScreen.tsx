import { useCallback, useEffect } from 'react';
import { isFavoriteTripsEnabled } from '@/config/settings';
import { ErrorScreen, RefreshButton, Spinner } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { RoutePlannerNavigationActions } from '@/features/RoutePlanner/hooks/navigation';
import type { Journey } from '@/features/RoutePlanner/records';
import { tripHasTrain } from '@/features/RoutePlanner/rules/legs';
import { fetchTrip } from '@/features/RoutePlanner/state/trips/actions';
import type { TripRoute } from '@/features/RoutePlanner/state/trips/constants';
import { getOpenTrips, isLoadingTrip } from '@/features/RoutePlanner/state/trips/selectors';
import { TravelAlertButton } from '@/features/TravelAlerts/components/TravelAlertButton';
import { translate } from '@/i18n/translate';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { toDateString } from '@/utils/dates/format';
import { ShareTripButton } from '../components/ShareTripButton';
import { TripDetail } from '../components/TripDetail';
import { shareTrip } from '../effects/shareTrip';
import { useLastKnown } from '../hooks/useLastKnown';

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

/** The trip that a route shows: the one set before it opened, or today's of the context that it was given. */
function useShownTrip(route: TripRoute, givenContext: string | undefined) {
  const dispatch = useAppDispatch();
  const open = useLastKnown(useAppSelector((state) => getOpenTrips(state)[route]));
  const isRefreshing = useAppSelector(isLoadingTrip);
  const trip = open?.trip;

  useEffect(() => {
    if (givenContext) dispatch(fetchTrip({ ctxRecon: givenContext, date: toDateString(), route }));
  }, [givenContext, route, dispatch]);

  const onRefresh = () => {
    const ctxRecon = open?.ctxRecon ?? givenContext;
    if (ctxRecon) dispatch(fetchTrip({ ctxRecon, date: toDateString(trip?.startTime ?? undefined), route }));
  };
  return { trip, hasFailed: trip === null && !isRefreshing, refreshing: { isRefreshing, onRefresh } };
}

export function TripScreen({ navigation }: ScreenProps<'Trip' | 'StationJourneyScreen'>) {
  const route = navigation.state.routeName;
  const { trip, hasFailed, refreshing } = useShownTrip(route, navigation.getParam('ctxRecon'));
  const showJourney = useCallback(
    (journey: Journey) => RoutePlannerNavigationActions.navigateToJourney(navigation, { journey }),
    [navigation],
  );

  const actions = (
    <>
      {trip && <RefreshButton {...refreshing} />}
      <ShareTripButton trip={trip} onShare={shareTrip} />
      {trip && tripHasTrain(trip) && isFavoriteTripsEnabled() && (
        <TravelAlertButton
          trip={trip}
          icon="star"
          onPress={() => eventTracking(Events.RoutePlannerTripPreferencePanel)}
        />
      )}
    </>
  );

  return (
    <Page title={translate('journey.details')} onBack={() => navigation.goBack()} actions={actions}>
      {trip && (
        <TripDetail
          trip={trip}
          {...refreshing}
          showJourney={showJourney}
          navigateToNewPurchase={() => navigation.navigate(TicketingRoutes.ProductSelection)}
          disableBuyButton={navigation.getParam('disableBuyButton', false)}
        />
      )}
      {hasFailed && (
        <ErrorScreen
          message={translate('routeplanner.errors.undefined')}
          showRefetchButton
          onPress={refreshing.onRefresh}
        />
      )}
      {!trip && !hasFailed && <Spinner />}
    </Page>
  );
}
