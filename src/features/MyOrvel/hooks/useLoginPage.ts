import { isPurchaseOpen } from '@/features/BuyTicket/state/selectors';
import { TicketingRoutes, VoucherRoutes } from '@/navigation/routeNames';
import { isRouteOpen } from '@/navigation/selectors';
import { useAppSelector } from '@/store/hooks';

export type LoginPage = typeof VoucherRoutes.VoucherLogin | typeof TicketingRoutes.AccountLogin;

/** The page on which a voucher or a purchase waits for a login, if one does. */
export const useLoginPage = (): LoginPage | undefined =>
  useAppSelector((state) => {
    if (isRouteOpen(state, VoucherRoutes.VoucherLogin)) return VoucherRoutes.VoucherLogin;
    return isPurchaseOpen(state) ? TicketingRoutes.AccountLogin : undefined;
  });
