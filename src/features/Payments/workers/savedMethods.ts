import { put, select } from 'typed-redux-saga';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import type { Payment } from '../records';
import { isMethodSelected } from '../rules/methodLists';
import { methodUsedFor } from '../rules/savedMethods';
import { type removeSavedPaymentMethod, setSavedPaymentMethods } from '../state/actions';
import {
  getMySavedPaymentMethods,
  getSavedPaymentMethods,
  getSavedPaymentMethodsById,
  getSelectedPaymentMethod,
} from '../state/methodSelectors';
import { selectLastUsedPaymentMethodSaga } from './initPayment';

/** The checkout offers the payment's method the next time. */
export function* storeUsedPaymentMethodSaga(payment: Payment) {
  const user = yield* select(getUser);
  const used = user && methodUsedFor(payment, user, yield* select(getMySavedPaymentMethods), Date.now());
  if (!used) return;
  // It takes the place of the one with its id.
  yield* put(setSavedPaymentMethods({ paymentMethods: [...(yield* select(getSavedPaymentMethods)), used] }));
}

export function* removeSavedPaymentMethodSaga({ payload }: ReturnType<typeof removeSavedPaymentMethod>) {
  const selected = yield* select(getSelectedPaymentMethod);
  const removed = (yield* select(getSavedPaymentMethodsById))[payload.id];
  const paymentMethods = (yield* select(getSavedPaymentMethods)).filter((method) => method !== removed);
  yield* put(setSavedPaymentMethods({ paymentMethods }));
  if (removed && isMethodSelected(removed, selected)) yield* selectLastUsedPaymentMethodSaga();
}
