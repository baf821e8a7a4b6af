import { FloatingButton } from '@/designSystem';
import { BasketButton } from '@/features/BuyTicket/components/products/BasketButton';
import { initCheckout } from '@/features/BuyTicket/state/actions';
import {
  canBuyTickets,
  canRedeemVouchers,
  isAuthenticated,
} from '@/features/MyOrvel/state/profile/selectors';
import { getTrivoVoucherBasket } from '@/features/Trivo/state/selectors';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { clearCurrentQuote, resetTecProductProps } from '../state/purchases/voucherActions';

type Props = { onClaim: () => void; onLogin: () => void };

/** Below the vouchers: what the traveller can do next with them. */
export function VouchersButton({ onClaim, onLogin }: Props) {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector(isAuthenticated);
  const isOffered = useAppSelector(isSignedIn ? canRedeemVouchers : canBuyTickets);
  const amount = useAppSelector(getTrivoVoucherBasket).length;
  if (amount > 0) {
    const viewBasket = () => {
      // An offer whose stops were given up is still waiting for them.
      dispatch(clearCurrentQuote());
      dispatch(resetTecProductProps());
      dispatch(initCheckout());
    };
    return <BasketButton amount={amount} onPress={viewBasket} includeSafeArea={false} />;
  }
  if (!isOffered) return null;
  return (
    <FloatingButton
      type="primary"
      text={translate(isSignedIn ? 'voucher.claimVoucher.new' : 'purchases.signInRequired.signIn')}
      onPress={isSignedIn ? onClaim : onLogin}
      includeSafeArea={false}
    />
  );
}
