import { useState } from 'react';
import { SearchHeader } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { fetchStalloQuotes } from '@/features/BuyTicket/state/actions';
import type { TicketingLocation } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { toDateString } from '@/utils/dates/format';
import { StalloLocationList } from '../components/StalloLocationList';

/** The first step to a car park's ticket: where. */
export function StalloLocationSearch({ navigation }: ScreenProps) {
  const [filterText, setFilterText] = useState('');
  const parking = translate('purchases.search.placeHolder');

  const open = (carPark: TicketingLocation) => {
    // A second press would put today's quotes under the travel date.
    if (!navigation.isFocused()) return;
    navigation.dispatch(fetchStalloQuotes({ locationId: carPark.id, startDate: toDateString() }));
    navigation.navigate(TicketingRoutes.StalloQuote, { selectedLocationItem: carPark });
  };

  return (
    <Page title={translate('purchases.search.header')} onBack={() => navigation.goBack()}>
      <AboveKeyboard>
        <SearchHeader
          onSearchLocation={setFilterText}
          searchPlaceholder={parking}
          accessibilityRole="search"
          aria-label={translate('purchases.parking.accessibility.searchLabel', { parking })}
        />
        <StalloLocationList filterText={filterText.trim()} onSelect={open} />
      </AboveKeyboard>
    </Page>
  );
}
