import { PurchasesRoutes } from '@/navigation/routeNames';
import { type RouteMap, stack } from '../definitions';
import { late } from '../lateScreen';
import { coming } from '../PlaceholderScreen';

export const PurchasesRoot = stack(PurchasesRoutes.PurchasesOverView, {
  [PurchasesRoutes.PurchasesOverView]: { screen: late('PurchasesOverview') },
  [PurchasesRoutes.ExchangeVoucher]: { screen: late('ExchangeVoucher') },
});

export const PurchasesModalNavigator = {
  [PurchasesRoutes.ActivateTripMessage]: coming,
  [PurchasesRoutes.ActivateTrip]: coming,
  [PurchasesRoutes.PTODepartures]: coming,
  [PurchasesRoutes.PTOArrivals]: coming,
} satisfies RouteMap;
