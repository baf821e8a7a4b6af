import { goTo } from '@/navigation/goTo';
import { PurchasesRoutes } from '@/navigation/routeNames';

export const PurchasesNavigationActions = {
  navigateToPurchasesOverView: goTo(PurchasesRoutes.PurchasesOverView),
  navigateToActiveTripOnPass: goTo(PurchasesRoutes.ActivateTrip),
  navigateToSearchLocationTripOnPass: goTo(PurchasesRoutes.LocationSearch),
  navigateToActiveTripMessage: goTo(PurchasesRoutes.ActivateTripMessage),
  navigateToNewPurchase: goTo(PurchasesRoutes.NewPurchase),
  navigateToExchangeVoucher: goTo(PurchasesRoutes.ExchangeVoucher),
  navigateToPTODepartures: goTo(PurchasesRoutes.PTODepartures),
  navigateToPTOArrivals: goTo(PurchasesRoutes.PTOArrivals),
};
