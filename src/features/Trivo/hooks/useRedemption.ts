/*
 * Joins the voucher's dialogs and actions to the two ways out that the caller hands in. Leaving
 * resets the voucher's state before the way out is called, and cancelRedeem does so only after its
 * dialog is confirmed.
 */
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { askForTerms, askToCancelRedeem, offerLogin } from '../effects/dialogs';
import { exchangeVoucher, resetVoucherState } from '../state/actions';

export type WaysOut = {
  /** Leaves the voucher, which is forgotten by then. */
  onCancelRedeem: () => void;
  onAccountLogin: () => void;
};

/** What the buttons below a voucher do. */
export function useRedemption({ onCancelRedeem, onAccountLogin }: WaysOut) {
  const dispatch = useAppDispatch();
  const isSignedIn = useAppSelector(isAuthenticated);
  const leave = () => {
    dispatch(resetVoucherState());
    onCancelRedeem();
  };
  // Gives a handler for a later press. Without a login it offers one, and redeem does not run.
  const whenSignedIn = (redeem: () => void) => () => (isSignedIn ? redeem() : offerLogin(onAccountLogin));
  return {
    leave,
    cancelRedeem: () => askToCancelRedeem(leave),
    whenSignedIn,
    exchange: whenSignedIn(() => dispatch(exchangeVoucher())),
    askForTerms,
  };
}
