import { VoucherRoutes } from '@/navigation/routeNames';
import type { RouteMap } from '../definitions';
import { coming } from '../PlaceholderScreen';

export const VoucherModalNavigator = {
  [VoucherRoutes.VoucherOverview]: coming,
  [VoucherRoutes.VoucherLogin]: coming,
  [VoucherRoutes.Voucher]: coming,
  [VoucherRoutes.VoucherClaimStatus]: coming,
  [VoucherRoutes.ClaimingVoucherView]: coming,
} satisfies RouteMap;
