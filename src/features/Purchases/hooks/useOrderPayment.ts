/*
 * Two selectors judge the same pair, an order and its payment, while two callbacks act on the
 * purchase that is stored under the same order id. The callbacks read the store when they are
 * called, so they use the purchase as it is then and not as it was at render.
 */
import { useCallback } from 'react';
import { askToCancelPayment } from '@/features/Payments/effects/alerts';
import { cancelPayment, continuePayment } from '@/features/Payments/state/actions';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { judgePayment } from '../rules/purchaseState';
import { isPaidInVain } from '../rules/verdict';
import { getOrderByOrderId, getPaymentOfOrder, getPurchasesById } from '../state/purchases/selectors';

/** How the payment of an order stands, and what is left to do with one that nobody has finished. */
export function useOrderPayment(orderId = '') {
  const { dispatch, getState } = useAppStore();
  const paymentStatus = useAppSelector((state) =>
    judgePayment(getOrderByOrderId(state, orderId), getPaymentOfOrder(state, orderId)),
  );
  // The local name differs because the selector calls the imported rule isPaidInVain. The result
  // goes out under the rule's name.
  const paidInVain = useAppSelector((state) =>
    isPaidInVain(getOrderByOrderId(state, orderId), getPaymentOfOrder(state, orderId)),
  );

  const proceed = useCallback(() => {
    const link = getPurchasesById(getState())[orderId];
    if (link) dispatch(continuePayment(link));
  }, [orderId, dispatch, getState]);

  const cancel = useCallback(async () => {
    const link = getPurchasesById(getState())[orderId];
    // The purchase is looked up first, so nobody is asked about an order that has none. A refusal
    // dispatches nothing.
    if (link && (await askToCancelPayment('later')))
      dispatch(cancelPayment({ ...link, cancelledOnReceivable: true, showLoading: true }));
  }, [orderId, dispatch, getState]);

  return { paymentStatus, isPaidInVain: paidInVain, continuePayment: proceed, cancelPayment: cancel };
}
