import { useCallback } from 'react';
import { askToCancelPayment } from '@/features/Payments/effects/alerts';
import { cancelPayment, continuePayment } from '@/features/Payments/state/actions';
import { getPaymentsById } from '@/features/Payments/state/selectors';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { getPaymentStatusForOrder } from '../rules/purchaseState';
import { getOrderByOrderId, getPurchasesById } from '../state/purchases/selectors';

/** How the payment of an order stands, and what is left to do with one that nobody has finished. */
export function useOrderPayment(orderId = '') {
  const { dispatch, getState } = useAppStore();
  const paymentStatus = useAppSelector((state) =>
    // A free order has no payment: only its tickets are awaited.
    getOrderByOrderId(state, orderId)?.price?.amount === 0
      ? 'SUCCESS'
      : getPaymentStatusForOrder(orderId, getPurchasesById(state), getPaymentsById(state)),
  );

  const proceed = useCallback(() => {
    const link = getPurchasesById(getState())[orderId];
    if (link) dispatch(continuePayment(link));
  }, [orderId, dispatch, getState]);

  const cancel = useCallback(async () => {
    const link = getPurchasesById(getState())[orderId];
    if (link && (await askToCancelPayment('later')))
      dispatch(cancelPayment({ ...link, cancelledOnReceivable: true, showLoading: true }));
  }, [orderId, dispatch, getState]);

  return { paymentStatus, continuePayment: proceed, cancelPayment: cancel };
}
