import { put, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { setPurchaseStatusMessage } from '@/features/Payments/state/actions';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Order } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { isOrderCanceled } from '../rules/orderStatus';
import {
  type cancelOrder,
  cancelOrderFailure,
  cancelOrderPending,
  cancelOrderSuccess,
  setOrders,
  syncOrder,
  syncOrdersInBackground,
} from '../state/purchases/actions';
import { getOrderByOrderId, getOrders } from '../state/purchases/selectors';
import { askSales, needsLogin } from './askSales';
import { mergeReceivablesSaga } from './receivables';
import { storeOrders, syncOrderSaga } from './syncOrders';

const type = ErrorTypes.SALES_CANCEL_ORDER_ERROR;

function* askToCancel(stored: Order) {
  const { id: orderId, referenceForPayment, price, customer } = stored;
  const { order, receivables } = yield* askSales(
    (customerId, { language, jwt }) =>
      salesApi.orders.cancel(
        {
          orderId,
          orderIdForPaymentProvider: referenceForPayment,
          salesAmount: price?.amount,
          customerId: customer?.id ?? customerId,
        },
        language,
        jwt,
      ),
    { type, ifLate: 'Timeout error', ifEmpty: 'No data in response', showLoginNeededAlert: true },
  );
  yield* mergeReceivablesSaga({ receivables });
  yield* storeOrders(setOrders({ orders: [...(yield* select(getOrders)), order] }));
}

/** The order's own status says whether it is cancelled: the service may have kept it, or its answer be lost. */
function* cancelAtService(orderId: string) {
  const stored = yield* select(getOrderByOrderId, orderId);
  if (!stored) {
    const message = `No order with the id ${orderId} is held in the local state`;
    throw new OrvelError(type, { category: ErrorCategories.INPUT_ERROR, message });
  }
  let error = new OrvelError(type, { category: ErrorCategories.UNKNOWN, message: 'The order is kept' });
  try {
    yield* askToCancel(stored);
  } catch (failure) {
    error = toOrvelError(failure, type, ErrorCategories.UNKNOWN);
    if (!needsLogin(error)) yield* syncOrderSaga(syncOrder({ orderId }));
  }
  if (!isOrderCanceled(yield* select(getOrderByOrderId, orderId))) throw error;
}

/** What to tell the traveller is left to whoever asked. */
export function* cancelOrderSaga({ payload: { orderId, showLoading } }: ReturnType<typeof cancelOrder>) {
  yield* put(cancelOrderPending({ orderId }));
  yield* put(setPurchaseStatusMessage({ message: translate('payments.processing.cancelingOrder') }));
  try {
    const steps = cancelAtService(orderId);
    yield* showLoading ? whileLoading(steps) : steps;
    yield* put(cancelOrderSuccess());
  } catch (failure) {
    yield* put(cancelOrderFailure({ error: toOrvelError(failure, type, ErrorCategories.UNKNOWN) }));
    // It may still be cancelled, and then nobody must be led to pay for it.
    yield* put(syncOrdersInBackground());
  }
}
