import { useEffect, useRef } from 'react';
import { shallowEqual } from 'react-redux';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { initPayment } from '@/features/Payments/state/actions';
import { getError, isInitPaymentLoading } from '@/features/Payments/state/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

/**
 * Readies the payment for the total, once for each, and again after a login. It waits while another screen lies
 * over the checkout: an initialisation forgets the current payment, which may be under way there.
 */
export function usePaymentInitialisation(total: number, isFocused: boolean) {
  const dispatch = useAppDispatch();
  // The provider's session and the selected method go with their traveller.
  const travellerId = useAppSelector((state) => getSignedInUser(state)?.id);
  const readied = useRef<{ total: number; travellerId: string }>(undefined);

  useEffect(() => {
    if (!travellerId) readied.current = undefined;
    else if (isFocused && !shallowEqual(readied.current, { total, travellerId })) {
      readied.current = { total, travellerId };
      dispatch(initPayment());
    }
  }, [total, travellerId, isFocused, dispatch]);

  return {
    isLoading: useAppSelector(isInitPaymentLoading),
    hasFailed: Boolean(useAppSelector(getError)),
    reload: () => dispatch(initPayment()),
  };
}
