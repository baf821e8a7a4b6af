import { useEffect } from 'react';
import { redeemVoucherEnd, redeemVoucherStart } from '@/features/BuyTicket/state/actions';
import { RoutePlannerNavigationActions } from '@/features/RoutePlanner/hooks/navigation';
import { VoucherRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { isRouteOpen } from '@/navigation/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { VoucherOverviewContainer } from '../components/overview/VoucherOverviewContainer';
import { VoucherNavigationActions } from '../hooks/navigation';
import { getTrivoVoucher } from '../state/selectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** Without a code it shows the voucher last looked up. */
    VoucherOverview: { voucherCode?: string; appWasAlreadyOpen?: boolean };
  }
}

/** A voucher that is about to be exchanged for tickets, or claimed into the account. */
export function VoucherOverview({ navigation }: ScreenProps<'VoucherOverview'>) {
  useExchangeAsPurchase();
  return (
    <VoucherOverviewContainer
      voucherCode={navigation.getParam('voucherCode')}
      onCancelRedeem={() =>
        navigation.getParam('appWasAlreadyOpen', true)
          ? navigation.goBack()
          : RoutePlannerNavigationActions.navigateToHome(navigation)
      }
      onAccountLogin={() => VoucherNavigationActions.navigateToVoucherLogin(navigation)}
      onClaim={() => VoucherNavigationActions.navigateToVoucherClaimingView(navigation)}
    />
  );
}

/** An exchange counts as a purchase while its screen is open, however that closes. */
function useExchangeAsPurchase() {
  const dispatch = useAppDispatch();
  const isExchanging = useAppSelector(
    (state) => isRouteOpen(state, VoucherRoutes.VoucherOverview) && !getTrivoVoucher(state),
  );
  useEffect(() => {
    if (!isExchanging) return;
    dispatch(redeemVoucherStart());
    return () => void dispatch(redeemVoucherEnd());
  }, [isExchanging, dispatch]);
}
