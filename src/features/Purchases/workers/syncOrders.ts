import type { Action } from '@reduxjs/toolkit';
import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/Sales/api/salesApi';
import { getNewOrderIds } from '../rules/receivables';
import { differenceById } from '../rules/watching';
import * as actions from '../state/purchases/actions';
import {
  getOrderIdsForReceivablesToSync,
  getOrders,
  getPendingOrders,
  getPurchasesReducer,
} from '../state/purchases/selectors';
import { askSales } from './askSales';
import { mergeReceivablesSaga } from './receivables';

const type = ErrorTypes.SALES_FETCH_ORDERS_ERROR;

/** The slice queues the orders that this settles: from then on their tickets are watched. */
export function* storeOrders(success: Action) {
  const queue = yield* select(getOrderIdsForReceivablesToSync);
  yield* put(success);
  if ((yield* select(getOrderIdsForReceivablesToSync)) !== queue)
    yield* put(actions.syncReceivablesInBackground());
}

/** Refreshes one order with its receivables, and answers whether that worked. */
export function* syncOrderSaga(
  { payload: { orderId } }: ReturnType<typeof actions.syncOrder>,
  timeoutMs?: number,
) {
  yield* put(actions.syncOrderPending({ orderId }));
  try {
    const { order, receivables } = yield* askSales(
      (customerId, asker) => salesApi.orders.getById(customerId, orderId, asker),
      { type, ifLate: 'timeout fetching order', ifEmpty: 'no data in response', timeoutMs },
    );
    yield* mergeReceivablesSaga({ receivables });
    yield* storeOrders(actions.syncOrderSuccess({ order }));
    return true;
  } catch (failure) {
    yield* put(actions.syncOrderFailure({ message: toOrvelError(failure, type).message }));
    return false;
  }
}

/** Refreshes all of the traveller's orders, without their receivables, and answers whether that worked. */
export function* syncOrdersSaga(_?: Action, timeoutMs?: number) {
  yield* put(actions.syncOrdersPending());
  try {
    const listed = yield* askSales(salesApi.orders.getByCustomer, { type, timeoutMs });
    const newOrderIds = getNewOrderIds(yield* select(getPurchasesReducer));
    const unlisted = differenceById(yield* select(getOrders), listed).filter(({ id }) =>
      newOrderIds.includes(id),
    );
    yield* storeOrders(actions.syncOrdersSuccess({ orders: [...listed, ...unlisted] }));

    // The newest order is the one that the traveller is waiting for.
    for (const { id } of differenceById(yield* select(getPendingOrders), listed))
      yield* syncOrderSaga(actions.syncOrder({ orderId: id }), timeoutMs);
    return true;
  } catch (failure) {
    yield* put(actions.syncOrdersFailure({ message: toOrvelError(failure, type).message }));
    return false;
  }
}
