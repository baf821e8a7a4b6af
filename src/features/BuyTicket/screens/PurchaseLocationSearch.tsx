import { useState } from 'react';
import { Keyboard } from 'react-native';
import { SearchHeader } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { SAFEAREA_HEIGHT } from '@/designSystem/theme/dimensions';
import type { LocationType, TicketingLocation } from '@/features/Sales/records/products';
import { useStationSync } from '@/features/Stations/hooks/useStationSync';
import { shouldAutoSyncStations } from '@/features/Stations/state/selectors';
import { translate } from '@/i18n/translate';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { StationMatches } from '../components/StationMatches';
import { setTicketLocationByType } from '../state/actions';

declare module '@/navigation/routes' {
  interface RouteParams {
    PurchaseLocationSearch: {
      searchType: LocationType;
      departureLocation?: TicketingLocation | null;
      /** Without one, the choice of a departure goes on to the destination. */
      destinationLocation?: TicketingLocation | null;
      /** Takes the choice in place of the purchase in progress. */
      setLocation?: (location: TicketingLocation, searchType: LocationType) => void;
      /** How many screens the last choice closes. */
      popNumberOfScreens?: number;
      autoFocus?: boolean;
    };
  }
}

/** Chooses an end of a ticket. The stations are those of the Stations tab: the sales service has one list. */
export function PurchaseLocationSearch({ navigation }: ScreenProps<'PurchaseLocationSearch'>) {
  const [searchText, setSearchText] = useState('');
  useStationSync(shouldAutoSyncStations);
  const searchType = navigation.getParam('searchType');
  const isDeparture = searchType === 'DEPARTURE';

  const choose = (location: TicketingLocation) => {
    // A second press would close the screens below this one as well.
    if (!navigation.isFocused()) return;
    const setLocation = navigation.getParam('setLocation');
    const screensToClose = navigation.getParam('popNumberOfScreens', 1);
    Keyboard.dismiss();
    if (setLocation) setLocation(location, searchType);
    else navigation.dispatch(setTicketLocationByType(searchType, location));

    if (isDeparture && !navigation.getParam('destinationLocation')) {
      navigation.push(TicketingRoutes.PurchaseLocationSearch, {
        searchType: 'DESTINATION',
        setLocation,
        popNumberOfScreens: screensToClose + 1,
        autoFocus: true,
      });
    } else navigation.pop(screensToClose);

    if (isDeparture) eventTracking(Events.PurchasesDeparture, { Departure: location.extId });
    else eventTracking(Events.PurchasesDestination, { Destination: location.extId });
  };

  return (
    <Page
      title={translate(isDeparture ? 'routeplanner.depart' : 'routeplanner.arrival')}
      onBack={() => navigation.goBack()}
    >
      <AboveKeyboard androidOffset={SAFEAREA_HEIGHT}>
        <SearchHeader
          onSearchLocation={setSearchText}
          searchPlaceholder={translate('locations.searchPlaceholder')}
          autoFocusWhenSearch={navigation.getParam('autoFocus')}
          accessibilityRole="search"
          aria-label={translate(
            `routeplanner.accessibility.locationSearch.${isDeparture ? 'departure' : 'arrival'}`,
          )}
        />
        <StationMatches searchText={searchText.trim()} searchType={searchType} onSelect={choose} />
      </AboveKeyboard>
    </Page>
  );
}
