import { put, select } from 'typed-redux-saga';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import type { Payment } from '../records';
import { methodUsedFor } from '../rules/savedMethods';
import { type removeSavedPaymentMethod, setSavedPaymentMethods } from '../state/actions';
import { getMySavedPaymentMethods, getSavedPaymentMethods } from '../state/methodSelectors';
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
  const paymentMethods = (yield* select(getSavedPaymentMethods)).filter(({ id }) => id !== payload.id);
  yield* put(setSavedPaymentMethods({ paymentMethods }));
  yield* selectLastUsedPaymentMethodSaga();
}
