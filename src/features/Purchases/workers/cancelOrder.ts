import { put, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { setPurchaseStatusMessage } from '@/features/Payments/state/actions';
import { translate } from '@/i18n/translate';
import {
  type cancelOrder,
  cancelOrderFailure,
  cancelOrderPending,
  cancelOrderSuccess,
  setOrders,
  syncOrdersInBackground,
} from '../state/purchases/actions';
import { getOrderByOrderId, getOrders } from '../state/purchases/selectors';
import { askSales } from './askSales';
import { mergeReceivablesSaga } from './receivables';
import { storeOrders } from './syncOrders';

const type = ErrorTypes.SALES_CANCEL_ORDER_ERROR;

function* cancelAtService(orderId: string) {
  const stored = yield* select(getOrderByOrderId, orderId);
  if (!stored) {
    const message = `No order with the id ${orderId} is held in the local state`;
    throw new OrvelError(type, { category: ErrorCategories.INPUT_ERROR, message });
  }
  const input = {
    orderId,
    orderIdForPaymentProvider: stored.referenceForPayment,
    salesAmount: stored.price?.amount,
  };
  const { order, receivables } = yield* askSales(
    (customerId, { language, jwt }) =>
      salesApi.orders.cancel({ ...input, customerId: stored.customer?.id ?? customerId }, language, jwt),
    { type, ifLate: 'Timeout error', ifEmpty: 'No data in response', showLoginNeededAlert: true },
  );
  yield* mergeReceivablesSaga({ receivables });
  yield* storeOrders(setOrders({ orders: [...(yield* select(getOrders)), order] }));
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
    // The service may have cancelled it all the same, and then nobody must be led to pay for it.
    yield* put(syncOrdersInBackground());
  }
}
