import { put, select } from 'typed-redux-saga';
import { getIngenicoRequestTimeoutInterval } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { inTime } from '@/store/inTime';
import { readFields, readText } from '@/utils/read';
import { ingenicoClient } from '../api/ingenicoClient';
import type { Payment } from '../records';
import { isWaitingForTraveller } from '../rules/paymentStatus';
import {
  type syncPayment,
  syncPaymentFailure,
  syncPaymentPending,
  syncPaymentSuccess,
} from '../state/actions';
import { getCurrentPayment, getPaymentsById } from '../state/selectors';

/** The payment as the provider sees it now, with the token that the stored one lacks; null when that fails. */
export function* syncPaymentSaga({ payload: { id } }: ReturnType<typeof syncPayment>) {
  yield* put(syncPaymentPending({ id }));
  try {
    const answer = yield* inTime(() => ingenicoClient.api.payment.get({ paymentId: id }), {
      timeoutMs: getIngenicoRequestTimeoutInterval(),
      type: ErrorTypes.PAYMENTS_COMPLETE_PAYMENT_ERROR,
    });
    if ('errors' in answer) yield* put(syncPaymentFailure({ id, error: answer.errors }));
    else {
      const payment: Payment = { ...(yield* select(getPaymentsById))[id], ...answer };
      yield* put(syncPaymentSuccess(answer));
      return payment;
    }
  } catch (failure) {
    yield* put(syncPaymentFailure({ id, error: readText(readFields(failure).message) }));
  }
  return null;
}

/** Once the payment has moved on, its status says more than the processing screen. */
export function* showPurchaseStatusAfterSyncSaga({
  payload: payment,
}: ReturnType<typeof syncPaymentSuccess>) {
  const { routeName } = yield* select(getActiveRoute);
  const isOnShow =
    routeName === TicketingRoutes.PaymentProcessing && payment.id === (yield* select(getCurrentPayment))?.id;
  if (isOnShow && !isWaitingForTraveller(payment)) yield* put(navigate(TicketingRoutes.PurchaseStatus));
}
