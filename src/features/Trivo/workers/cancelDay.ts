import { call, put, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { setPurchaseStatusMessage } from '@/features/Payments/state/actions';
import { fetchReceivables, setOrders } from '@/features/Purchases/state/purchases/actions';
import {
  getOrderByOrderId,
  getOrders,
  getReceivablesById,
} from '@/features/Purchases/state/purchases/selectors';
import * as actions from '@/features/Purchases/state/purchases/voucherActions';
import { askSales, needsLogin } from '@/features/Purchases/workers/askSales';
import { fetchReceivablesSaga, mergeReceivablesSaga } from '@/features/Purchases/workers/receivables';
import { translate } from '@/i18n/translate';

const type = ErrorTypes.SALES_CANCEL_ORDER_ERROR;

type Day = ReturnType<typeof actions.cancelDayTrip>['payload'];

const fetchUnseen = () => fetchReceivables({ isInBackground: true });

/** Whether the day still holds, as far as the app knows. */
function* isInForce({ usageRightId }: Day) {
  return Object.values(yield* select(getReceivablesById))
    .flatMap((receivable) => [receivable, ...receivable.passTickets])
    .some(({ id, status }) => id === usageRightId && status !== 'CANCELED');
}

function* cancel(day: Day) {
  const { usageRightId, usageAgrementId = '' } = day;
  try {
    const { order, receivables } = yield* askSales(
      (_, { language, jwt }) => salesApi.orders.cancelDayTrip(usageRightId, usageAgrementId, language, jwt),
      { type, ifLate: 'Timeout error', showLoginNeededAlert: true, skipLogging: false },
    );
    yield* mergeReceivablesSaga({ receivables });
    // The answer is silent on the items.
    const { items } = (yield* select(getOrderByOrderId, order.id)) ?? order;
    yield* put(setOrders({ orders: [...(yield* select(getOrders)), { ...order, items }] }));
    yield* put(fetchUnseen());
  } catch (failure) {
    const error = toOrvelError(failure, type, ErrorCategories.UNKNOWN);
    if (needsLogin(error)) throw error;
    // The answer may have been lost after the day was cancelled.
    yield* fetchReceivablesSaga(fetchUnseen());
    if (yield* isInForce(day)) throw error;
  }
}

const tellFailure = () =>
  AlertPromise(
    translate('voucher.claimVoucher.useVoucher.cancelTripAlert.error'),
    undefined,
    [{ text: translate('global.buttons.ok'), value: 'continue' }],
    { cancelable: true, continueOnDismiss: true },
  );

export function* cancelDayTripSaga({ payload }: ReturnType<typeof actions.cancelDayTrip>) {
  yield* put(actions.cancelDayTripPending({ usageAgrementId: payload.usageAgrementId }));
  yield* put(setPurchaseStatusMessage({ message: translate('payments.processing.cancelingOrder') }));
  try {
    yield* whileLoading(cancel(payload));
    yield* put(actions.cancelDayTripSuccess());
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (!needsLogin(error)) yield* call(tellFailure);
    yield* put(actions.cancelDayTripFailure({ error }));
  }
}
