import { useEffect, useRef } from 'react';
import { initPayment } from '@/features/Payments/state/actions';
import { getError, isInitPaymentLoading } from '@/features/Payments/state/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

/**
 * Readies the payment for the total, once for each. It waits while another screen lies over the checkout: an
 * initialisation forgets the current payment, which may be under way there.
 */
export function usePaymentInitialisation(total: number, isFocused: boolean) {
  const dispatch = useAppDispatch();
  const initialisedTotal = useRef<number>(undefined);

  useEffect(() => {
    if (!isFocused || initialisedTotal.current === total) return;
    initialisedTotal.current = total;
    dispatch(initPayment());
  }, [total, isFocused, dispatch]);

  return {
    isLoading: useAppSelector(isInitPaymentLoading),
    hasFailed: Boolean(useAppSelector(getError)),
    reload: () => dispatch(initPayment()),
  };
}
