import { useEffect, useEffectEvent } from 'react';
import { isTrivoIndustrializationEnabled } from '@/config/settings';
import { ErrorCategories } from '@/errors/codes';
import { isAuthenticated } from '@/features/MyOrvel/state/profile/selectors';
import { useAppSelector, useAppStore } from '@/store/hooks';
import type { RootState } from '@/store/state';
import { tellLookUpFailure, tellNotExchangeable } from '../effects/dialogs';
import { getSupportedExchange } from '../rules/exchange';
import { failureText, failureTitle } from '../rules/failureText';
import { fetchTrivoVoucher, fetchVoucher } from '../state/actions';
import { exchangeVoucher, getError, getExchangeVoucher, getTrivoVoucher } from '../state/selectors';

/** A zone-subscription voucher is looked up before it is shown. One that was exchanged is not what it was. */
function isAtHand(state: RootState, voucherCode: string | undefined): boolean {
  if (isTrivoIndustrializationEnabled()) return getTrivoVoucher(state) !== null;
  const voucher = getExchangeVoucher(state);
  if (!voucher || exchangeVoucher(state)) return false;
  return voucherCode === undefined || voucher.id.toUpperCase() === voucherCode.toUpperCase();
}

/**
 * Looks up the voucher that a screen was opened for, unless it is at hand. A failure is told, and leads out, and so does
 * a voucher that can't be exchanged here; whoever only lacks a login is offered that by the screen.
 */
export function useVoucherLookUp(voucherCode: string | undefined, leave: () => void): void {
  const { dispatch, getState } = useAppStore();
  const isSignedIn = useAppSelector(isAuthenticated);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a session that ends takes the voucher with it
  useEffect(() => {
    if (isAtHand(getState(), voucherCode)) return;
    const lookUp = isTrivoIndustrializationEnabled() ? fetchTrivoVoucher : fetchVoucher;
    dispatch(lookUp({ voucherCode: voucherCode ?? '' }));
  }, [voucherCode, isSignedIn, dispatch, getState]);

  const error = useAppSelector(getError);
  const onError = useEffectEvent(() => {
    // The look-up that has just begun forgets an earlier failure.
    const failure = getError(getState());
    // What became of a zone-subscription voucher has a screen of its own.
    if (!failure || isTrivoIndustrializationEnabled()) return;
    if (failure.category !== ErrorCategories.FAILED_AUTHENTICATION)
      tellLookUpFailure(failureTitle(failure), failureText(failure), leave);
  });
  useEffect(() => {
    if (error) onError();
  }, [error]);

  const voucher = useAppSelector(getExchangeVoucher);
  const onVoucher = useEffectEvent(() => {
    // An earlier one is forgotten in the same way.
    const found = getExchangeVoucher(getState());
    if (found && !getSupportedExchange(found)) tellNotExchangeable(leave);
  });
  useEffect(() => {
    if (voucher) onVoucher();
  }, [voucher]);
}
