/*
 * Cancels a single day of a subscription and brings the stored receivables and orders in line with
 * the answer. The saga announces the change, sends it through `makePassChange` and passes the
 * answer to `store`, which fills in what the answer leaves out. On failure the traveller gets an
 * alert, unless a login is what is needed, and the failure action follows in both cases.
 */
import { call, put, type SagaGenerator, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import type { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { setPurchaseStatusMessage } from '@/features/Payments/state/actions';
import { withPassTickets } from '@/features/Purchases/rules/watching';
import { setOrders, setReceivables } from '@/features/Purchases/state/purchases/actions';
import { getOrderByOrderId, getOrders, getReceivables } from '@/features/Purchases/state/purchases/selectors';
import * as actions from '@/features/Purchases/state/purchases/voucherActions';
import { needsLogin } from '@/features/Purchases/workers/askSales';
import { makePassChange } from '@/features/Purchases/workers/makePassChange';
import { getTextIfUnanswered } from '@/features/Purchases/workers/passChangeOutcome';
import { mergeReceivablesSaga } from '@/features/Purchases/workers/receivables';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Order, Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';

const type = ErrorTypes.SALES_CANCEL_ORDER_ERROR;

type Answer = { order: Order; receivables: Receivable[] };

/**
 * Returns copies and leaves the stored pass untouched. With days a and b and `dayId` b, a stays as
 * it is and b becomes 'CANCELED'; a pass without that day keeps its days unchanged.
 */
const withDayCancelled = (pass: Receivable, dayId: string): Receivable => ({
  ...pass,
  passTickets: pass.passTickets.map((day) => (day.id === dayId ? { ...day, status: 'CANCELED' } : day)),
});

function* store({ order, receivables }: Answer, dayId: string): SagaGenerator<void> {
  // Must come before the store is read below: the list put back there replaces the receivables,
  // and an older one would undo this merge.
  yield* mergeReceivablesSaga({ receivables });
  // A day that is new is listed late, and this answer may be silent on it, too.
  if (!receivables.flatMap(withPassTickets).some(({ id }) => id === dayId)) {
    // Goes through all the passes, because `dayId` names the day and not the pass that holds it.
    const passes = (yield* select(getReceivables)).map((pass) => withDayCancelled(pass, dayId));
    yield* put(setReceivables({ receivables: passes }));
  }
  // The answer is silent on the items.
  const { items } = (yield* select(getOrderByOrderId, order.id)) ?? order;
  // The order goes last, behind any copy of it already stored, and with that copy's items; an
  // order the store does not know keeps the items of the answer.
  yield* put(setOrders({ orders: [...(yield* select(getOrders)), { ...order, items }] }));
}

/**
 * The single button and a dismissal both let the saga go on, as there is nothing to decide.
 */
const tellNotCancelled = (error: OrvelError) =>
  AlertPromise(
    getTextIfUnanswered(error) ?? translate('voucher.claimVoucher.useVoucher.cancelTripAlert.error'),
    undefined,
    [{ text: translate('global.buttons.ok'), value: 'continue' }],
    { cancelable: true, continueOnDismiss: true },
  );

export function* cancelDayTripSaga({ payload }: ReturnType<typeof actions.cancelDayTrip>) {
  const { usageRightId, usageAgrementId = '' } = payload;
  // The day to cancel is itself the receivable here, so there are no rides to name.
  const change = { receivableId: usageRightId, orderId: usageAgrementId, rides: [] };
  // Takes the id from the payload and not the defaulted one, so a missing id stays missing in this
  // action.
  yield* put(actions.cancelDayTripPending({ usageAgrementId: payload.usageAgrementId }));
  yield* put(setPurchaseStatusMessage({ message: translate('payments.processing.cancelingOrder') }));
  try {
    yield* whileLoading(
      makePassChange(change, {
        type,
        store: (answer: Answer) => store(answer, usageRightId),
        send: (_, { language, jwt }) =>
          salesApi.orders.cancelDayTrip(usageRightId, usageAgrementId, language, jwt),
      }),
    );
    yield* put(actions.cancelDayTripSuccess());
  } catch (failure) {
    const error = toOrvelError(failure, type);
    // `call` waits for the alert's promise, so the failure action is put only after that has
    // settled.
    if (!needsLogin(error)) yield* call(tellNotCancelled, error);
    yield* put(actions.cancelDayTripFailure({ error }));
  }
}
