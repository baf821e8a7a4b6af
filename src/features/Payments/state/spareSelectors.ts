import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/store/state';
import { SUPPORTED_PAYMENT_PRODUCTS } from '../rules/paymentProducts';
import { isPaymentPending } from '../rules/paymentStatus';
import { getError, getPaymentSession, getPaymentsById, isInitPaymentError, isLoading } from './selectors';

/* Selectors that nothing reads today. They stand apart so that no script has to carry them. */

export const isCreatePaymentError = getError;
export const getCreatePaymentErrorType = getError;
export const isErrorinitPayment = isInitPaymentError;
export const getCreatePaymentDataLoading = isLoading;
export const isLoadingPaymentStatus = isLoading;
export const isLoadinginitPayment = isLoading;

export const isPaymentInitiated = (state: RootState) => getPaymentSession(state) !== null;
export const getAllowedPaymentProductIds = () => SUPPORTED_PAYMENT_PRODUCTS;
export const getPayments = createSelector(getPaymentsById, (payments) => Object.values(payments));
export const getPendingPayments = createSelector(getPayments, (payments) =>
  payments.filter(isPaymentPending),
);
