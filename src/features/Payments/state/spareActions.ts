import { createAction } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { PaymentProduct } from '../records';
import { fetchPaymentProductSuccess } from './actions';

/* Actions of the slice that nothing puts today. They stand apart so that no script has to carry them. */

const action = (name: string) => createAction<unknown>(`ORVEL/${name}`);
const failure = (name: string) => createFailureAction<unknown>(`ORVEL/${name}`);

export const fetchSessionParams = action('FETCH_SESSION_PARAMS');
export const fetchSessionParamsPending = action('FETCH_SESSION_PARAMS_PENDING');
export const fetchSessionParamsSuccess = action('FETCH_SESSION_PARAMS_SUCCESS');
export const fetchSessionParamsFailure = failure('FETCH_SESSION_PARAMS_FAILURE');
export const setPaymentContext = action('SET_PAYMENT_CONTEXT');

export const fetchPaymentItems = action('FETCH_PAYMENT_ITEMS');
export const fetchPaymentItemsPending = action('FETCH_PAYMENT_ITEMS_PENDING');
export const fetchPaymentItemsSuccess = action('FETCH_PAYMENT_ITEMS_SUCCESS');
export const fetchPaymentItemsFailure = failure('FETCH_PAYMENT_ITEMS_FAILURE');

export const fetchPaymentProduct = action('FETCH_PAYMENT_PRODUCTS');
export const fetchPaymentProductPending = action('FETCH_PAYMENT_PRODUCTS_PENDING');
export const fetchPaymentProductFailure = failure('FETCH_PAYMENT_PRODUCTS_FAILURE');
export const setPaymentProducts = (paymentProducts: PaymentProduct[]) =>
  fetchPaymentProductSuccess({ paymentProducts });

export const FETCH_PAYMENT_STATUS = 'ORVEL/FETCH_PAYMENT_STATUS';
export const setCompletePaymentStatus = action('SET_COMPLETE_PAYMENT_STATUS');
export const synchronizePendingPayments = action('SYNCHRONIZE_PENDING_PAYMENTS');
export const setPendingPayments = action('SET_PENDING_PAYMENTS');
export const toggleScannerForPaymentCard = action('TOGGLE_SCANNER_PAYMENT_CARD');
