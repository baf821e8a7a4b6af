import { put, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import type { Receivable } from '@/features/Purchases/records';
import { getTicketsOfDay } from '@/features/Purchases/rules/activation';
import { withActivated } from '@/features/Purchases/rules/receivables';
import { fetchReceivables, setReceivables } from '@/features/Purchases/state/purchases/actions';
import { getReceivables, getReceivablesById } from '@/features/Purchases/state/purchases/selectors';
import * as actions from '@/features/Purchases/state/purchases/voucherActions';
import { askSales, needsLogin } from '@/features/Purchases/workers/askSales';
import { fetchReceivablesSaga } from '@/features/Purchases/workers/receivables';
import { navigate } from '@/navigation/actions';
import { VoucherRoutes } from '@/navigation/routeNames';

const type = ErrorTypes.SALES_ACTIVATE_TRIP;

const fetchUnseen = () => fetchReceivables({ isInBackground: true });

/**
 * As tickets on their subscription. The answer names neither that nor the product, and may date them as it; the next
 * fetch knows better.
 */
function* storeDays(id: string, days: readonly Receivable[]) {
  const subscription = (yield* select(getReceivablesById))[id];
  const passTickets = days.map((day) => ({
    ...day,
    isTrivo: true,
    issuingDateTime: Date.now(),
    trivoProduct: day.trivoProduct ?? subscription?.trivoProduct,
  }));
  const told = subscription ? [{ ...subscription, passTickets }] : passTickets;
  const receivables = withActivated(yield* select(getReceivables), told, Date.now());
  yield* put(setReceivables({ receivables }));
}

function* activate(id: string, travelDate: string) {
  try {
    const days = yield* askSales(
      (_, asker) => salesApi.receivables.activateUsage({ ...asker, id, travelDate }),
      { type, ifLate: 'Timeout error', showLoginNeededAlert: true, skipLogging: false },
    );
    yield* storeDays(id, days);
    yield* put(fetchUnseen());
    return days;
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (needsLogin(error)) throw error;
    // The answer may have been lost after the day was activated.
    yield* fetchReceivablesSaga(fetchUnseen());
    const days = getTicketsOfDay((yield* select(getReceivablesById))[id], travelDate);
    if (days.length === 0) throw error;
    return days;
  }
}

export function* activateUsageAgreementSaga({ payload }: ReturnType<typeof actions.activateUsageAgreement>) {
  const { id, travelDate, onSuccess, onError } = payload;
  yield* put(actions.activateUsageAgreementPending());
  try {
    const receivable = yield* whileLoading(activate(id, travelDate));
    yield* put(actions.activateUsageAgreementSuccess());
    yield* put(actions.syncAcivationSuccess({ timestampLastActivation: Date.now(), receivable }));
    onSuccess?.(receivable);
  } catch (failure) {
    const error = toOrvelError(failure, type);
    yield* put(actions.activateUsageAgreementFailure({ error }));
    onError?.();
    const params = { status: 'ACTIVATION_ERROR', itemId: id, travelDate };
    if (!needsLogin(error)) yield* put(navigate(VoucherRoutes.VoucherClaimStatus, params));
  }
}
