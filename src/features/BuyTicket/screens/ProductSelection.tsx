import { useCallback, useState } from 'react';
import { opensOptionsInModal } from '@/designSystem/headers/OptionsModalScreen';
import { Page } from '@/designSystem/headers/Page';
import type { RebuyProduct } from '@/features/Sales/records/orders';
import type { LocationType, ProductTab } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import { TicketingRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { ProductSelectionContainer } from '../components/products/ProductSelectionContainer';
import { PurchaseTravelOptionsModal } from '../components/travelOptions/PurchaseTravelOptionsModal';
import { askBeforeChanging, askBeforeLeaving } from '../effects/purchaseWarning';
import { NewPurchaseNavigationActions } from '../hooks/navigation';
import { cancelPurchase, initCheckout } from '../state/actions';
import { getBasket, getPurchaseNumber } from '../state/selectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    ProductSelection: {
      activeTab?: ProductTab;
      rebuyProductIds?: string[] | null;
      rebuyProduct?: RebuyProduct;
    };
  }
}

/** Where a purchase begins: the traveller fills the basket with tickets, passes and other products. */
export function ProductSelection({ navigation }: ScreenProps<'ProductSelection'>) {
  const { dispatch, getState } = useAppStore();
  // A link may start another purchase while this screen is open.
  const purchaseNumber = useAppSelector(getPurchaseNumber);
  const activeTab = navigation.getParam('activeTab', 'TICKETS');
  const [options, setOptions] = useState({ isVisible: false, selectedProductTab: activeTab });

  const leave = () =>
    askBeforeLeaving(() => {
      dispatch(cancelPurchase());
      navigation.dismiss();
    });

  const navigateToLocationSearch = (searchType: LocationType) => {
    const search = () =>
      NewPurchaseNavigationActions.navigateToLocationSearch(navigation, { searchType, autoFocus: true });
    if (getBasket(getState()).length === 0) return search();
    askBeforeChanging(translate('tickets.filterLocations'), translate('tickets.locationsUpdate'), search);
  };

  const openProductFilter = useCallback(
    (selectedProductTab: ProductTab) => {
      if (opensOptionsInModal) setOptions({ isVisible: true, selectedProductTab });
      else NewPurchaseNavigationActions.navigateToProductSelectionFilter(navigation, { selectedProductTab });
    },
    [navigation],
  );

  const navigateToSearchStallo = useCallback(
    () => NewPurchaseNavigationActions.navigateToSearchStallo(navigation),
    [navigation],
  );

  return (
    <>
      <PurchaseTravelOptionsModal {...options} onClose={() => setOptions({ ...options, isVisible: false })} />
      <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={leave}>
        <Page title={translate('tickets.buyTicketTitle')} onBack={leave}>
          <ProductSelectionContainer
            key={purchaseNumber}
            activeTab={activeTab}
            rebuyProductIds={navigation.getParam('rebuyProductIds')}
            onRebuyTried={() => navigation.setParams({ rebuyProductIds: null })}
            rebuyProduct={navigation.getParam('rebuyProduct')}
            navigateToCheckout={() => dispatch(initCheckout())}
            navigateToLocationSearch={navigateToLocationSearch}
            navigateToSearchStallo={navigateToSearchStallo}
            navigateToStalloQuote={(rebuyQuotes) =>
              navigation.navigate(TicketingRoutes.StalloQuote, { rebuyQuotes })
            }
            openProductFilter={openProductFilter}
          />
        </Page>
      </AndroidBackButtonListener>
    </>
  );
}
