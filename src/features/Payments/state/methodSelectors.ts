import { createSelector } from '@reduxjs/toolkit';
import { NATIVE_PAYMENT_APPS_MAP } from '@/config/operator';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import type { RootState } from '@/store/state';
import { byId } from '@/utils/list';
import type { CardFieldId, Payment, SavedPaymentMethod, SelectedPaymentMethod } from '../records';
import { productIdOf, SUPPORTED_PAYMENT_PRODUCTS } from '../rules/paymentProducts';
import { isOffered } from '../rules/savedMethods';
import { getCurrentPayment } from './selectors';

/* The ways to pay: the provider's products, the saved methods, and the one that is selected. */

export const getPaymentProductsById = (state: RootState) => state.payments.paymentProducts;

/** Those that the app offers, in the provider's order. */
export const getPaymentProducts = createSelector(getPaymentProductsById, (products) =>
  Object.values(products)
    .filter(({ id }) => SUPPORTED_PAYMENT_PRODUCTS.includes(id))
    .sort((one, other) => one.displayHints.displayOrder - other.displayHints.displayOrder),
);

/** Those of every customer of this phone, each with its token. */
export const getSavedPaymentMethods = createSelector(
  [(state: RootState) => state.payments.savedPaymentMethods, (state: RootState) => state.payments.tokens],
  (methods, tokens): SavedPaymentMethod[] =>
    Object.values(methods).map((method) => ({ ...method, token: tokens[method.id] })),
);
export const getSavedPaymentMethodsById = createSelector(getSavedPaymentMethods, byId<SavedPaymentMethod>);

/** Also those that are not offered. */
export const getMySavedPaymentMethods = createSelector(
  [getSavedPaymentMethods, (state: RootState) => getUser(state)?.id],
  (methods, userId) => methods.filter(({ customer }) => userId && customer.id === userId),
);
export const getMySavedPaymentMethodsById = createSelector(
  getMySavedPaymentMethods,
  byId<SavedPaymentMethod>,
);

export const getMySavedPaymentMethodTokens = createSelector(getMySavedPaymentMethods, (methods) =>
  methods.flatMap(({ token }) => token || []),
);

/** What the traveller can choose from. */
export const getMySavedPaymentMethodsListData = createSelector(
  [getMySavedPaymentMethods, getPaymentProductsById],
  (methods, products) =>
    methods.filter(isOffered).flatMap((savedPaymentMethod) => {
      const paymentProduct = products[savedPaymentMethod.paymentProductId];
      return paymentProduct ? { savedPaymentMethod, paymentProduct } : [];
    }),
);

/** Never a card whose first payment failed: a saved card is charged without authentication. */
export const getMyLastUsedPaymentMethod = createSelector(
  getMySavedPaymentMethods,
  (methods) => methods.filter(isOffered).sort((one, other) => other.lastUsedAt - one.lastUsedAt)[0] ?? null,
);

export const getSelectedPaymentMethod = createSelector(
  [
    (state: RootState) => state.payments.selectedPaymentMethod,
    getMySavedPaymentMethods,
    getPaymentProductsById,
  ],
  ({ paymentProductId, savedPaymentMethodId }, methods, products): SelectedPaymentMethod => {
    const savedPaymentMethod = methods.find(({ id }) => id === savedPaymentMethodId);
    const productId = savedPaymentMethod?.paymentProductId ?? paymentProductId;
    return { paymentProduct: productId === null ? undefined : products[productId], savedPaymentMethod };
  },
);

/** By what the payment says, else by what is selected. */
export const getProductOfPayment = (state: RootState, payment: Payment) =>
  getPaymentProductsById(state)[productIdOf(payment) ?? -1] ?? getSelectedPaymentMethod(state).paymentProduct;

/** Whether the current payment, or that of a voucher basket, is confirmed in an app that app.json names. */
export function isPaidInKnownApp(state: RootState): boolean {
  const payment = getCurrentPayment(state);
  const id = (payment && productIdOf(payment)) ?? getSelectedPaymentMethod(state).paymentProduct?.id;
  return id !== undefined && id in NATIVE_PAYMENT_APPS_MAP;
}

/** For this purchase. A saved method that has gone since is no choice. */
export function hasChosenPaymentMethod(state: RootState): boolean {
  const { paymentProductId, savedPaymentMethodId } = state.payments.selectedPaymentMethod;
  if (savedPaymentMethodId === null) return paymentProductId !== null;
  return getMySavedPaymentMethods(state).some(
    (method) => method.id === savedPaymentMethodId && isOffered(method),
  );
}

const getField = (fieldId: CardFieldId) => (state: RootState) =>
  getSelectedPaymentMethod(state).paymentProduct?.fields.find(({ id }) => id === fieldId);

export const getCardNumberField = getField('cardNumber');
export const getCardExpiryDateField = getField('expiryDate');
export const getCardCVVField = getField('cvv');
export const getCardholderNameField = getField('cardholderName');
