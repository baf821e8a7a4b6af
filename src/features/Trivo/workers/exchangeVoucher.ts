import { delay, put, select } from 'typed-redux-saga';
import { getOrderMaxPendingTime, isFeatureVoucherEnabled } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { redeemVoucherEnd } from '@/features/BuyTicket/state/actions';
import { birthdateOf } from '@/features/MyOrvel/rules/user';
import { differenceById, filterOrdersBeforeMaxSyncTime } from '@/features/Purchases/rules/watching';
import {
  fetchReceivables,
  setOrderIdsForReceivablesToSync,
  setOrders,
  syncOrdersInBackground,
} from '@/features/Purchases/state/purchases/actions';
import { getOrderIdsForReceivablesToSync, getOrders } from '@/features/Purchases/state/purchases/selectors';
import { needsLogin } from '@/features/Purchases/workers/askSales';
import { syncOrdersSaga } from '@/features/Purchases/workers/syncOrders';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Order } from '@/features/Sales/records/orders';
import type { VoucherRecord } from '@/features/Sales/records/vouchers';
import { reset } from '@/navigation/actions';
import { TicketingRoutes } from '@/navigation/routeNames';
import { isExchangeOf } from '../rules/exchange';
import { exchangeVoucherFailure, exchangeVoucherPending, exchangeVoucherSuccess } from '../state/actions';
import { getExchangeVoucher } from '../state/selectors';
import { backToVoucher, redeem } from './redeem';

const type = ErrorTypes.SALES_REDEEM_VOUCHER_ERROR;

/** The service gets this long to issue the tickets before their status is shown. */
const HEAD_START_MS = 2000;

/** A voucher for the same product may have been exchanged elsewhere. */
const REFUSED_SECONDS = 60;

/** The order of this exchange, as far as the traveller's list tells: new to the app, and young enough. */
function* findOrder(voucher: VoucherRecord, ordersBefore: readonly Order[], maxSeconds: number) {
  yield* syncOrdersSaga();
  const newOrders = differenceById(yield* select(getOrders), ordersBefore);
  return filterOrdersBeforeMaxSyncTime(newOrders, maxSeconds).find((order) => isExchangeOf(voucher, order));
}

function* exchange() {
  const ordersBefore = yield* select(getOrders);
  return yield* redeem(type, yield* select(getExchangeVoucher), {
    send: ({ id: voucherCode, holders: [holder] }, redeemer, user, jwt) =>
      salesApi.voucher.exchangevoucher(
        {
          ...redeemer,
          // In the name of whom the voucher was issued to, as far as it has one.
          firstname: holder?.firstname || redeemer.firstname,
          lastname: holder?.lastname || redeemer.lastname,
          voucherCode,
          email: user.email,
          birthdate: birthdateOf(user),
        },
        redeemer.language,
        jwt,
      ),
    look: (voucher, isRefused) =>
      findOrder(voucher, ordersBefore, isRefused ? REFUSED_SECONDS : getOrderMaxPendingTime()),
  });
}

function* storeOrder(order: Order) {
  yield* put(setOrders({ orders: [...(yield* select(getOrders)), { ...order, orderedAt: Date.now() }] }));
  // It can be settled from the start, and then nothing else asks for its tickets.
  const orderIds = [order.id, ...(yield* select(getOrderIdsForReceivablesToSync))];
  yield* put(setOrderIdsForReceivablesToSync({ orderIds }));
}

function* exchangeAndStore() {
  const order = yield* exchange();
  yield* storeOrder(order);
  yield* put(exchangeVoucherSuccess({ redeemExchangeVoucher: order }));
  yield* put(redeemVoucherEnd());
  yield* put(syncOrdersInBackground());
  yield* delay(HEAD_START_MS);
  return order;
}

export function* exchangeVoucherSaga() {
  if (!isFeatureVoucherEnabled()) return;
  yield* put(exchangeVoucherPending());
  try {
    // Covered to the end: whoever closed the voucher in between would be asked whether to leave it unused.
    const { id: purchaseId } = yield* whileLoading(exchangeAndStore());
    const params = { purchaseId, freeTicket: true, isVoucherExchange: true };
    yield* put(reset([{ routeName: 'App' }, { routeName: TicketingRoutes.PurchaseStatus, params }]));
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (!needsLogin(error)) yield* put(redeemVoucherEnd());
    yield* put(exchangeVoucherFailure({ error }));
    if (needsLogin(error)) yield* put(backToVoucher());
    else yield* put(fetchReceivables({ isInBackground: true }));
  }
}
