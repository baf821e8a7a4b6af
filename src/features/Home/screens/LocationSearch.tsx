import { Page } from '@/designSystem/headers/Page';
import { RoutePlannerNavigationActions } from '@/features/RoutePlanner/hooks/navigation';
import { type Location, LocationClass, type SearchEnd } from '@/features/RoutePlanner/records';
import { isCurrentLocation } from '@/features/RoutePlanner/rules/places';
import {
  setRoutePlannerDeparture,
  setRoutePlannerDestination,
} from '@/features/RoutePlanner/state/routeplanner/actions';
import { getRPParams } from '@/features/RoutePlanner/state/routeplanner/selectors';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { requestLocationPermission } from '@/services/permissions';
import { setLocationStatus } from '@/store/app/actions';
import { getLocationStatus } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { DefaultLocationList } from '../components/places/DefaultLocationList';
import { SearchPanel } from '../components/places/SearchPanel';
import { openLocationSettingsAlert } from '../effects/openLocationSettingsAlert';
import { getCurrentLocationModel } from '../rules/currentLocation';
import { markLocationAsUsed } from '../state/locations/actions';

declare module '@/navigation/routes' {
  interface RouteParams {
    LocationSearch: {
      type: SearchEnd;
      /** Opened from the home screen, to which it returns while the other end is missing. */
      closeOnSelect?: boolean;
      loadData?: boolean;
    };
  }
}

/** Chooses the departure or the destination of a journey. */
export function LocationSearch({ navigation }: ScreenProps<'LocationSearch'>) {
  const dispatch = useAppDispatch();
  const { departure, destination } = useAppSelector(getRPParams);
  const isLocationGranted = useAppSelector(getLocationStatus) === 'granted';
  const isDeparture = navigation.getParam('type') === LocationClass.DEPARTURE;
  const isFromHome = navigation.getParam('closeOnSelect', false);
  const end = isDeparture ? 'departure' : 'destination';

  const report = ({ extId }: Location) => {
    if (isDeparture) eventTracking(Events.RoutePlannerDeparture, { Departure: extId });
    else
      eventTracking(isFromHome ? Events.QuickSearch : Events.RoutePlannerDestination, { Destination: extId });
  };

  const setEnd = isDeparture ? setRoutePlannerDeparture : setRoutePlannerDestination;
  const openPlanner = () =>
    RoutePlannerNavigationActions.navigateToRoutePlanner(navigation, { loadData: true });

  const choose = (place: Location) => {
    const startsHere = !isDeparture && !departure && isLocationGranted && !isCurrentLocation(place);
    const hasOtherEnd = startsHere || (isDeparture ? destination : departure) !== null;
    report(place);
    if (startsHere) dispatch(setRoutePlannerDeparture(getCurrentLocationModel()));
    dispatch(setEnd(place));
    dispatch(markLocationAsUsed(place));
    if (isFromHome && !hasOtherEnd) navigation.goBack();
    else openPlanner();
  };

  const askForPosition = async (position: Location) => {
    const status = await requestLocationPermission();
    dispatch(setLocationStatus(status));
    // A browser's question stays open while its page is used: its answer may come when another place has been chosen.
    if (!navigation.isFocused()) return;
    if (status !== 'granted') return openLocationSettingsAlert();
    dispatch(setEnd(position));
    openPlanner();
  };

  const onSelect = (place: Location) =>
    isCurrentLocation(place) && !isLocationGranted ? askForPosition(place) : choose(place);

  return (
    <Page title={translate(`routeplanner.${end}`)} onBack={() => navigation.goBack()}>
      <SearchPanel
        onSelect={onSelect}
        accessibilityLabel={translate(`routeplanner.accessibility.locationSearch.${end}`)}
        initRender={<DefaultLocationList onLocationSelect={onSelect} />}
      />
    </Page>
  );
}
