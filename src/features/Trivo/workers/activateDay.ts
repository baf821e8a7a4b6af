/*
 * Activates one travel day of a subscription and tells the store, the caller's callbacks and the
 * traveller how it went. The saga gives `makePassChange` the request to send, the way to store its
 * answer and what to do when success turns up late. Days from the answer are stored under their
 * subscription, and the success path reads them back from there. A thrown failure goes to the
 * store and to `onError`, and some failures also open a status screen.
 */
import { put, type SagaGenerator, select, spawn } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { toOrvelError } from '@/errors/toOrvelError';
import { getTicketsOfDay } from '@/features/Purchases/rules/activation';
import { showDay } from '@/features/Purchases/rules/cell/days';
import { withAnswer } from '@/features/Purchases/rules/receivables';
import { setReceivables } from '@/features/Purchases/state/purchases/actions';
import { getReceivables, getReceivablesById } from '@/features/Purchases/state/purchases/selectors';
import * as actions from '@/features/Purchases/state/purchases/voucherActions';
import { needsLogin } from '@/features/Purchases/workers/askSales';
import { makePassChange } from '@/features/Purchases/workers/makePassChange';
import { getTextIfUnanswered, showActivatedToast } from '@/features/Purchases/workers/passChangeOutcome';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Receivable } from '@/features/Sales/records/orders';
import { navigate } from '@/navigation/actions';
import { VoucherRoutes } from '@/navigation/routeNames';

const type = ErrorTypes.SALES_ACTIVATE_TRIP;

/** For some minutes they can be given back. */
const rememberAsNew = (days: readonly Receivable[]) =>
  put(actions.syncAcivationSuccess({ timestampLastActivation: Date.now(), receivable: days }));

/**
 * As tickets on their subscription. The answer names neither that nor the product, and may date them as it; the next
 * fetch knows better.
 */
function* storeDays(id: string, days: readonly Receivable[]): SagaGenerator<void> {
  const subscription = (yield* select(getReceivablesById))[id];
  const passTickets = days.map((day) => ({
    ...day,
    isTrivo: true,
    issuingDateTime: Date.now(),
    trivoProduct: day.trivoProduct ?? subscription?.trivoProduct,
  }));
  // Two days for a known subscription become one record, the subscription with two `passTickets`;
  // if it is not in the store, the two days are handed on as records of their own.
  const told = subscription ? [{ ...subscription, passTickets }] : passTickets;
  const receivables = withAnswer(yield* select(getReceivables), told);
  yield* put(setReceivables({ receivables }));
  // Remembered as the answer gave them, without the fields added above. `showSuccess` does it
  // again with the days as the store has them.
  yield* rememberAsNew(days);
}

export function* activateUsageAgreementSaga({ payload }: ReturnType<typeof actions.activateUsageAgreement>) {
  const { id, travelDate, onSuccess, onError } = payload;
  // The caller's `pass` wins; the store is asked only when it is undefined, and may not know the
  // id either.
  const { pass = (yield* select(getReceivablesById))[id] } = payload;
  const change = { receivableId: id, orderId: pass?.orderId ?? id, rides: [{ day: travelDate }] };
  const journey = showDay(travelDate);
  // Reads the days anew, since `pass` was taken before the change and lacks them.
  function* showSuccess(lateRide?: string): SagaGenerator<void> {
    const days = getTicketsOfDay((yield* select(getReceivablesById))[id], travelDate);
    yield* rememberAsNew(days);
    onSuccess?.(days);
    // Spawned, so that the saga does not wait for the toast and an error in it is not taken for a
    // failed activation.
    yield* spawn(showActivatedToast, lateRide);
  }
  yield* put(actions.activateUsageAgreementPending());
  try {
    const outcome = yield* whileLoading(
      makePassChange(change, {
        type,
        seen: pass,
        store: (days: Receivable[]) => storeDays(id, days),
        showLateSuccess: () => showSuccess(journey),
        journey,
        send: (_, asker) => salesApi.receivables.activateUsage({ ...asker, id, travelDate }),
      }),
    );
    // Put for any outcome that does not throw, not just 'made', so that the pending action gets
    // its counterpart.
    yield* put(actions.activateUsageAgreementSuccess());
    if (outcome === 'made') yield* showSuccess();
  } catch (failure) {
    const error = toOrvelError(failure, type);
    yield* put(actions.activateUsageAgreementFailure({ error }));
    onError?.(getTextIfUnanswered(error));
    // Only for a refusal that the service did give and that a login would not solve. An unanswered
    // request is left to the text passed to `onError`.
    const params = { status: 'ACTIVATION_ERROR', itemId: id, travelDate };
    if (!needsLogin(error) && !isUnanswered(error))
      yield* put(navigate(VoucherRoutes.VoucherClaimStatus, params));
  }
}
