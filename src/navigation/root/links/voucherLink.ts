import { isTrivoIndustrializationEnabled } from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import { canRedeemVouchers } from '@/features/MyOrvel/state/profile/selectors';
import { tellNotSupported } from '@/features/Trivo/effects/tellNotSupported';
import { fetchTrivoVoucher } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { VoucherRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { parseLinkQuery } from './linkQuery';
import type { LinkHandler } from './linkRouter';

/** Opens the voucher, or says why it can't be. */
export const openVoucher: LinkHandler = ({ path }, { dispatch, getState }) => {
  const { link, voucherId: voucherCode } = parseLinkQuery(path);
  if (link !== undefined) return;
  const appWasAlreadyOpen = getActiveRoute(getState()).routeName !== 'SplashScreen';

  const canRedeem = canRedeemVouchers(getState());
  if (canRedeem && voucherCode) {
    if (isTrivoIndustrializationEnabled()) dispatch(fetchTrivoVoucher({ voucherCode }));
    else dispatch(navigate(VoucherRoutes.VoucherOverview, { voucherCode, appWasAlreadyOpen }));
    return;
  }
  if (!appWasAlreadyOpen) dispatch(navigate('App'));
  if (canRedeem) alert(translate('voucher.noVoucherCode'));
  else tellNotSupported();
};
