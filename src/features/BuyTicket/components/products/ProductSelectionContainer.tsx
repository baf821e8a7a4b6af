import { useCallback } from 'react';
import { SearchBox } from '@/features/RoutePlanner/components/SearchBox';
import type { LocationType, ProductTab, Quote } from '@/features/Sales/records/products';
import { useChosenStalloQuote } from '@/features/Stallo/hooks/useChosenStalloQuote';
import { translate } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { toDateString } from '@/utils/dates/format';
import { useQuotes } from '../../hooks/useQuotes';
import { type Rebuy, useRebuy } from '../../hooks/useRebuy';
import { updateBasket } from '../../rules/basket';
import { setBasket, switchLocation } from '../../state/actions';
import {
  getBasket,
  getDate,
  getFetchingQuotesFailed,
  getIsFetchingMoreQuotes,
  getIsFetchingQuotes,
  getItinerary,
  getQuotes,
  getReturnDate,
  getTicketsClass,
} from '../../state/selectors';
import { CheckoutButton } from './CheckoutButton';
import { ProductListWithOptions } from './ProductListWithOptions';

type Props = Rebuy & {
  activeTab: ProductTab;
  navigateToCheckout: () => void;
  navigateToLocationSearch: (searchType: LocationType) => void;
  navigateToSearchStallo: () => void;
  openProductFilter: (tab: ProductTab) => void;
};

/** The route, what is on offer for it, and the way to the basket. */
export function ProductSelectionContainer(props: Props) {
  const { dispatch, getState } = useAppStore();
  const { ask, askIfThereAreNone, ...route } = useQuotes({
    // After a refused payment the basket is filled already, perhaps from the full list.
    needsAll: Boolean(props.rebuyProductIds?.length) || getBasket(getState()).length > 0,
  });
  const { askForCarPark } = useRebuy(props);
  const { departure, destination } = route;

  const offers = {
    travelClass: useAppSelector(getTicketsClass),
    itinerary: useAppSelector(getItinerary),
    date: useAppSelector((state) => toDateString(getDate(state))),
    returnDate: useAppSelector((state) => toDateString(getReturnDate(state))),
    quotes: useAppSelector(getQuotes),
    isFetchingQuotes: useAppSelector(getIsFetchingQuotes),
    isFetchingMoreQuotes: useAppSelector(getIsFetchingMoreQuotes),
    showErrorView: useAppSelector(getFetchingQuotesFailed),
    basket: useAppSelector(getBasket),
  };

  // It stays the same whatever the basket holds, and so do the rows whose amount has not changed.
  const changeItemAmountInBasket = useCallback(
    (quote: Quote, amount: number) => {
      dispatch(setBasket(updateBasket(getBasket(getState()), quote, amount)));
    },
    [dispatch, getState],
  );
  // Not left to its row: a ticket that is bought again comes back whether or not that is drawn.
  useChosenStalloQuote(changeItemAmountInBasket);

  const refetch = useCallback(() => {
    ask();
    askForCarPark();
  }, [ask, askForCarPark]);

  const swapEnds = () => {
    if (departure && destination) triggerHaptic(HapticEvents.SALES_SWITCH_LOCATION);
    dispatch(switchLocation());
    eventTracking(Events.ProductLocationSwitch);
  };

  const viewBasket = () => {
    props.navigateToCheckout();
    eventTracking(Events.AddToBasket);
  };

  return (
    <>
      <SearchBox
        departure={departure}
        destination={destination}
        departurePlaceHolder={translate('tickets.departureInputPlaceHolder')}
        destinationPlaceHolder={translate('tickets.destinationInputPlaceHolder')}
        onSearchTrips={props.navigateToLocationSearch}
        onChange={swapEnds}
      />
      <ProductListWithOptions
        {...route}
        {...offers}
        initialTab={props.activeTab}
        fetchQuotes={askIfThereAreNone}
        refetch={refetch}
        changeItemAmountInBasket={changeItemAmountInBasket}
        openProductFilter={props.openProductFilter}
        navigateToSearchStallo={props.navigateToSearchStallo}
      />
      <CheckoutButton onPress={viewBasket} disabled={route.locationsMatch} />
    </>
  );
}
