import { VoucherRoutes } from '@/navigation/routeNames';
import type { RouteMap } from '../definitions';
import { late } from '../lateScreen';

export const VoucherModalNavigator = {
  [VoucherRoutes.VoucherOverview]: { screen: late('VoucherOverview') },
  [VoucherRoutes.VoucherLogin]: { screen: late('VoucherLogin') },
  // Below it the claim's own screen would say that it is still running.
  [VoucherRoutes.VoucherClaimStatus]: { screen: late('ClaimingVoucherStatus'), gestures: false },
  [VoucherRoutes.ClaimingVoucherView]: { screen: late('VoucherClaimingContainer'), gestures: false },
} satisfies RouteMap;
