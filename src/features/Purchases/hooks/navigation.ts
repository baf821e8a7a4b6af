import { goTo } from '@/navigation/goTo';
import { PurchasesRoutes } from '@/navigation/routeNames';

export const PurchasesNavigationActions = {
  navigateToExchangeVoucher: goTo(PurchasesRoutes.ExchangeVoucher),
};
