import { goTo } from '@/navigation/goTo';
import { PurchasesRoutes } from '@/navigation/routeNames';

export const PurchasesNavigationActions = {
  navigateToNewPurchase: goTo(PurchasesRoutes.NewPurchase),
  navigateToExchangeVoucher: goTo(PurchasesRoutes.ExchangeVoucher),
};
