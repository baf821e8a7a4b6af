/*
 * Two screens pick the departure and the arrival stop of a journey, both through the same search
 * field and stop list. Each reads the other end from the store, dispatches its own choice, and
 * then opens the purchases overview if the other end was there, or the sibling screen if it was
 * not. Because the stops travel through the store and not through route parameters, either screen
 * may come first.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { HeaderCloseButton, SearchHeader } from '@/designSystem';
import { ClosablePage } from '@/designSystem/headers/ClosablePage';
import { Page } from '@/designSystem/headers/Page';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { PurchasesNavigationActions } from '@/features/Purchases/hooks/navigation';
import {
  resetTecStations,
  setTecArrival,
  setTecDeparture,
} from '@/features/Purchases/state/purchases/voucherActions';
import {
  getSelectedTecArrival,
  getSelectedTecDeparture,
} from '@/features/Purchases/state/purchases/voucherSelectors';
import type { TecStop } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppSelector } from '@/store/hooks';
import { PartnerStopList } from '../components/use/PartnerStopList';

/** Where the journey with the partner operator begins. Whichever end is missing is asked for next. */
export function PTODepartures({ navigation }: ScreenProps) {
  const arrival = useAppSelector(getSelectedTecArrival)?.arrival;
  const choose = (departure: TecStop) => {
    // Dispatched before navigating, so that the arrivals screen finds this stop as its `departure`
    // and can go on to the overview instead of coming back here.
    navigation.dispatch(setTecDeparture({ departure }));
    if (arrival) PurchasesNavigationActions.navigateToPurchasesOverView(navigation);
    else PurchasesNavigationActions.navigateToPTOArrivals(navigation);
  };
  return (
    <ClosablePage
      title={translate('voucher.claimVoucher.useVoucher.selectDeparture')}
      onClose={() => leave(navigation)}
    >
      <StopSearch navigation={navigation} otherEnd={arrival} onSelect={choose} />
    </ClosablePage>
  );
}

/** Where it ends. */
export function PTOArrivals({ navigation }: ScreenProps) {
  const departure = useAppSelector(getSelectedTecDeparture)?.departure;
  const choose = (arrival: TecStop) => {
    navigation.dispatch(setTecArrival({ arrival }));
    // Departure A chosen first, then arrival B: `departure` is A and the overview opens. With B
    // chosen first, the departures screen follows, finds B and ends at the overview.
    if (departure) PurchasesNavigationActions.navigateToPurchasesOverView(navigation);
    else PurchasesNavigationActions.navigateToPTODepartures(navigation);
  };
  return (
    <Page
      title={translate('voucher.claimVoucher.useVoucher.selectArrival')}
      onBack={() => leave(navigation)}
      action={{
        label: translate('global.buttons.close'),
        content: <HeaderCloseButton />,
        // Back and close do the same: going back does not keep the departure chosen a step
        // earlier.
        onPress: () => leave(navigation),
      }}
    >
      <StopSearch navigation={navigation} otherEnd={departure} onSelect={choose} />
    </Page>
  );
}

/** Both stops are given up, so that the panel which asked for them stays closed. */
function leave(navigation: ScreenProps['navigation']) {
  navigation.dispatch(resetTecStations());
  navigation.goBack();
}

type SearchProps = ScreenProps & { otherEnd?: TecStop; onSelect: (stop: TecStop) => void };

function StopSearch({ navigation, otherEnd, onSelect }: SearchProps) {
  // Kept as typed, spaces included, so that the field is not changed under the user's fingers;
  // only the list gets the trimmed text.
  const [searchText, setSearchText] = useState('');
  const placeholder = translate('voucher.claimVoucher.useVoucher.tecSearchPlaceHolder');
  const choose = (stop: TecStop) => {
    // A second press would change the end that was just chosen.
    if (!navigation.isFocused()) return;
    Keyboard.dismiss();
    // This navigates at once, which is what takes the focus away and makes the test above stop
    // later presses.
    onSelect(stop);
  };
  return (
    <AboveKeyboard>
      <SearchHeader
        onSearchLocation={setSearchText}
        searchPlaceholder={placeholder}
        autoFocusWhenSearch
        accessibilityRole="search"
        aria-label={placeholder}
      />
      <PartnerStopList searchText={searchText.trim()} otherEnd={otherEnd} onSelect={choose} />
    </AboveKeyboard>
  );
}
