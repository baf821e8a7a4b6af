/*
 * Calls goTo once for each voucher route as the module loads, and keeps the results together under
 * one name.
 */
import { goTo } from '@/navigation/goTo';
import { VoucherRoutes } from '@/navigation/routeNames';

export const VoucherNavigationActions = {
  navigateToVoucherOverview: goTo(VoucherRoutes.VoucherOverview),
  navigateToVoucherLogin: goTo(VoucherRoutes.VoucherLogin),
  navigateToVoucherClaimStatus: goTo(VoucherRoutes.VoucherClaimStatus),
  navigateToVoucherClaimingView: goTo(VoucherRoutes.ClaimingVoucherView),
};
