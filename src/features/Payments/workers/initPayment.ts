import { call, put, select } from 'typed-redux-saga';
import { getPaymentTimeoutInterval } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { getPaymentIsNeeded, getVisiblePurchaseCost } from '@/features/BuyTicket/state/basketSelectors';
import { isBuyingWithVouchers } from '@/features/Trivo/state/selectors';
import { inTime } from '@/store/inTime';
import { readFields, readOneOf, readText } from '@/utils/read';
import { ingenicoClient } from '../api/ingenicoClient';
import { tell } from '../effects/alerts';
import type { SavedPaymentMethod } from '../records';
import { IngenicoErrorTypes } from '../rules/IngenicoError';
import { isWorthKeeping } from '../rules/savedMethods';
import {
  type InitPaymentError,
  initPaymentFailure,
  initPaymentPending,
  initPaymentSuccess,
  selectPaymentMethod,
  setSavedPaymentMethods,
} from '../state/actions';
import {
  getMyLastUsedPaymentMethod,
  getMySavedPaymentMethods,
  getSavedPaymentMethods,
  hasChosenPaymentMethod,
} from '../state/methodSelectors';
import { getPaymentSessionSaga } from './session';

const { api } = ingenicoClient;

function* keepOnly(isKept: (method: SavedPaymentMethod) => boolean) {
  const methods = yield* select(getSavedPaymentMethods);
  if (!methods.every(isKept)) yield* put(setSavedPaymentMethods({ paymentMethods: methods.filter(isKept) }));
}

/** Selects nothing when the traveller has no saved method. */
export function* selectLastUsedPaymentMethodSaga() {
  const method = yield* select(getMyLastUsedPaymentMethod);
  yield* put(
    selectPaymentMethod({
      paymentProductId: method?.paymentProductId ?? null,
      savedPaymentMethodId: method?.id ?? null,
    }),
  );
}

/** Tells the traveller of their saved methods that the provider no longer takes, and drops those. */
function* removeExpiredPaymentMethodsSaga(invalidTokens: readonly string[]) {
  const mine = yield* select(getMySavedPaymentMethods);
  const expired = mine.filter(({ token }) => token && invalidTokens.includes(token)).map(({ id }) => id);
  if (expired.length === 0) return;
  yield* call(() => tell('payments.errors.expiredPaymentMethods', { cancelable: false }));
  yield* keepOnly(({ id }) => !expired.includes(id));
}

function mapInitPaymentError(failure: unknown): InitPaymentError {
  const { VALIDATION_PAYMENT_AMOUNT, ACCOUNTS_ON_FILE } = IngenicoErrorTypes;
  const errorType = readOneOf(readFields(failure).errorType, [VALIDATION_PAYMENT_AMOUNT, ACCOUNTS_ON_FILE]);
  return errorType ? { errorType } : { message: readText(readFields(failure).message) };
}

/** Readies the provider for the total on show and loads the ways to pay. Without a choice, the last used is selected. */
export function* initPaymentSaga() {
  try {
    if (!(yield* select(getPaymentIsNeeded))) return;
    yield* put(initPaymentPending());
    api.context.set({ amountValue: yield* select(getVisiblePurchaseCost) });
    const session = yield* getPaymentSessionSaga();
    // Voucher baskets are paid on a page that may offer other ways.
    const { get, getDirect } = api.paymentProducts;
    const isOnPage = yield* select(isBuyingWithVouchers);
    const { paymentProducts } = yield* inTime(() => (isOnPage ? getDirect() : get(session)), {
      type: ErrorTypes.PAYMENTS_PAYMENT_SESSION_ERROR,
      timeoutMs: getPaymentTimeoutInterval(),
      message: 'INGENICO-ERROR: initPayment request was aborted with request timeout',
    });
    yield* keepOnly((method) => isWorthKeeping(method, Date.now()));
    yield* removeExpiredPaymentMethodsSaga(session.invalidTokens);
    if (!(yield* select(hasChosenPaymentMethod))) yield* selectLastUsedPaymentMethodSaga();
    yield* put(initPaymentSuccess({ paymentProducts }));
  } catch (failure) {
    yield* put(initPaymentFailure(mapInitPaymentError(failure)));
  }
}
