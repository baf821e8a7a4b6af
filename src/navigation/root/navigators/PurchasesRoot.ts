import { PurchasesRoutes } from '@/navigation/routeNames';
import { type RouteMap, stack } from '../definitions';
import { late } from '../lateScreen';

export const PurchasesRoot = stack(PurchasesRoutes.PurchasesOverView, {
  [PurchasesRoutes.PurchasesOverView]: { screen: late('PurchasesOverview') },
  [PurchasesRoutes.ExchangeVoucher]: { screen: late('ExchangeVoucher') },
});

export const PurchasesModalNavigator = {
  [PurchasesRoutes.ActivateTripMessage]: { screen: late('ActivateTripMessage') },
  [PurchasesRoutes.ActivateTrip]: { screen: late('ActivateTrip') },
  [PurchasesRoutes.PTODepartures]: { screen: late('PTODepartures') },
  [PurchasesRoutes.PTOArrivals]: { screen: late('PTOArrivals') },
} satisfies RouteMap;
