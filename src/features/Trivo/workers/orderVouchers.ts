import { put, type SagaGenerator, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { getPaymentIsNeeded } from '@/features/BuyTicket/state/basketSelectors';
import { payOnHostedPageSaga } from '@/features/Payments/workers/hostedCheckout';
import { fetchReceivables } from '@/features/Purchases/state/purchases/actions';
import { fetchTrivoIVouchers, sendTrivoOrder } from '@/features/Purchases/state/purchases/voucherActions';
import { askSales } from '@/features/Purchases/workers/askSales';
import { saveIfLasting } from '@/store/saveNow';
import type { TrivoCreateOrderRequest } from '../records';
import { followVoucherOrderSaga } from './usageAgreements';

const type = ErrorTypes.SALES_CREATE_ORDER_ERROR;

type Sent = { createdDateTime: string; paymentRedirectUrl?: string; isLost?: boolean };

function* send(input: TrivoCreateOrderRequest, isFree: boolean): SagaGenerator<Sent> {
  const sentAt = Date.now();
  yield* put(sendTrivoOrder({ sentAt }));
  // After a kill, the next start has to know that there may be something to fetch.
  if (!(yield* saveIfLasting())) throw new OrvelError(type, { message: 'The order could not be saved' });
  try {
    return yield* askSales((_, { jwt }) => salesApi.orders.createTrivo(input, jwt), {
      type,
      ifLate: 'Timeout error',
      ifEmpty: 'No data in response',
      showLoginNeededAlert: true,
    });
  } catch (failure) {
    // Without its page nobody can pay an order. A free one may have been made, and used the vouchers up.
    if (!isFree || !isUnanswered(toOrvelError(failure, type))) throw failure;
    return { createdDateTime: new Date(sentAt).toISOString(), isLost: true };
  }
}

/** Orders the uses of vouchers in the basket. It throws only for an order that was not made, or that nobody can pay. */
export function* orderVouchersSaga(input: TrivoCreateOrderRequest) {
  const isFree = !(yield* select(getPaymentIsNeeded));
  try {
    const { createdDateTime, paymentRedirectUrl, isLost } = yield* send(input, isFree);
    yield* paymentRedirectUrl
      ? payOnHostedPageSaga(paymentRedirectUrl, createdDateTime)
      : followVoucherOrderSaga(createdDateTime, isFree && !isLost ? 'paid' : 'unknown');
  } finally {
    yield* put(fetchReceivables({ isInBackground: true }));
    yield* put(fetchTrivoIVouchers({ isInBackground: true }));
  }
}
