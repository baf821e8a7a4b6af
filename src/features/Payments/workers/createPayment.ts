import { call, put, select } from 'typed-redux-saga';
import { getIngenicoRequestTimeoutInterval } from '@/config/settings';
import { ErrorCategories, type ErrorCategory, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import type { User } from '@/features/MyOrvel/records';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { getCurrentOrder } from '@/features/Purchases/state/purchases/selectors';
import type { Order } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { showToast } from '@/store/app/actions';
import { inTime } from '@/store/inTime';
import { ingenicoClient } from '../api/ingenicoClient';
import { tell } from '../effects/alerts';
import type { CardDetails, CreatePaymentResponse, PaymentProduct } from '../records';
import { isChargedAtOnce } from '../rules/paymentProducts';
import { hasPaymentFailed } from '../rules/paymentStatus';
import { parseSavedPaymentMethodFromCreation } from '../rules/savedMethods';
import {
  type createPayment,
  createPaymentFailure,
  createPaymentPending,
  createPaymentSuccess,
  createPaymentUnanswered,
  setPurchaseStatusMessage,
  setSavedPaymentMethods,
} from '../state/actions';
import { getSavedPaymentMethods, getSelectedPaymentMethod } from '../state/methodSelectors';
import { askForNews, askOrder } from './askOrder';
import { composeDataForCreatePaymentRequest } from './composeRequest';
import { getPaymentSessionSaga } from './session';

const { api } = ingenicoClient;
const { INPUT_ERROR, INITIALISATION_ERROR, INGENICO_PAYMENT_RESPONSE_ERROR, NO_DATA_RETURN } =
  ErrorCategories;
const type = ErrorTypes.PAYMENTS_CREATE_PAYMENT_ERROR;

const refusal = (category: ErrorCategory, message?: string) => new OrvelError(type, { category, message });
const limit = () => ({ type, timeoutMs: getIngenicoRequestTimeoutInterval() });

/** All that comes before the request. The amount is the order's: the basket may have changed since. */
function* prepare(cardDetails?: CardDetails) {
  const selected = yield* select(getSelectedPaymentMethod);
  const order = yield* select(getCurrentOrder);
  const product = selected.paymentProduct;
  // Money without the order's reference would bring no ticket.
  if (!order?.referenceForPayment) throw refusal(INPUT_ERROR, 'No order found');
  if (!product) throw refusal(INPUT_ERROR, 'No payment products selected');

  yield* getPaymentSessionSaga();
  api.context.set({ amountValue: order.price?.amount });
  const notReady = { category: INITIALISATION_ERROR, message: 'Problems initialising Ingenico' };
  const details = yield* inTime(() => api.paymentProduct.get(product.id), { ...limit(), ...notReady });
  if (!details) throw new OrvelError(type, notReady);

  const user = yield* select(getUser);
  const request = user && (yield* composeDataForCreatePaymentRequest(order, user, selected, cardDetails));
  if (!request) throw refusal(INPUT_ERROR, 'Error composing data for payment request');
  return { request, order, user, product };
}

/** How the order is asked about a payment that a refusal may hide. */
const REPETITION = { pauseMs: 1000, forMs: 5000 };
const OUTAGE = { pauseMs: 3000, forMs: 30_000 };

/** Whether the order still has the status with which it was made when a payment would have changed that. */
function* isLeftUnpaid({ id, status }: Order, pace: typeof REPETITION) {
  const hasChanged = (order: Order | null) => Boolean(order && order.status !== status);
  yield* askForNews(function* () {
    return hasChanged(yield* askOrder(id));
  }, pace);
  return (yield* askOrder(id))?.status === status;
}

/**
 * A browser repeats a request by itself when the connection broke, and the provider refuses the repetition of a
 * payment that was made. The proxy can also fail once the card is charged. So a refused card may be charged, unless
 * the refusal names the payment that has failed.
 */
function* isRefusalCertain(
  { payment, isOutage }: CreatePaymentResponse,
  product: PaymentProduct,
  order: Order,
) {
  if (!isChargedAtOnce(product)) return true;
  if (payment) return hasPaymentFailed(payment);
  return yield* isLeftUnpaid(order, isOutage ? OUTAGE : REPETITION);
}

function checkCreatePaymentResponse({ errors }: CreatePaymentResponse): void {
  if (errors) throw refusal(INGENICO_PAYMENT_RESPONSE_ERROR);
}

/** It is not offered before its payment has succeeded. */
function* rememberNewMethod(answer: CreatePaymentResponse, user: User) {
  const method =
    answer.creationOutput?.isNewToken && parseSavedPaymentMethodFromCreation(answer, user, false, Date.now());
  if (method)
    yield* put(
      setSavedPaymentMethods({ paymentMethods: [method, ...(yield* select(getSavedPaymentMethods))] }),
    );
}

/** Its order is given up, so that is not said to be placed. */
function* tellOfFailure() {
  yield* call(() => tell('payments.errors.paymentFailed'));
  yield* put(showToast({ text: translate('payments.errors.undefined') }));
}

/** Pays the current order. It is a failure only where it is certain that nothing was taken. */
export function* createPaymentSaga({ payload }: ReturnType<typeof createPayment>) {
  let mayBeCharged = false;
  try {
    yield* put(createPaymentPending());
    yield* put(setPurchaseStatusMessage({ message: translate('payments.processing.payment') }));
    const { request, order, user, product } = yield* prepare(payload.cardDetails);

    mayBeCharged = isChargedAtOnce(product);
    const answer = yield* inTime(() => api.payment.create(request), {
      ...limit(),
      message: 'timeout error creating payment',
    });
    if (answer.errors) mayBeCharged = !(yield* isRefusalCertain(answer, product, order));
    checkCreatePaymentResponse(answer);
    if (!answer.payment) throw refusal(NO_DATA_RETURN, 'The answer is no payment');

    yield* rememberNewMethod(answer, user);
    yield* put(createPaymentSuccess({ ...answer, payment: answer.payment, orderId: order.id }));
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (mayBeCharged) {
      yield* put(createPaymentUnanswered(error));
      return;
    }
    yield* tellOfFailure();
    yield* put(createPaymentFailure(error));
  }
}
