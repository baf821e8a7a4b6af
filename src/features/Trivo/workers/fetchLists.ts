import { put, select } from 'typed-redux-saga';
import { getSalesChannel, getTicketingRequestTimeout } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import * as actions from '@/features/Purchases/state/purchases/voucherActions';
import { askSales } from '@/features/Purchases/workers/askSales';
import { LONG_ANSWER_MS } from '@/features/Purchases/workers/receivables';
import { salesApi } from '@/features/Sales/api/salesApi';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';

/** A failure leaves the vouchers that are there. */
export function* fetchTrivoIVouchersSaga(
  { payload }: ReturnType<typeof actions.fetchTrivoIVouchers>,
  timeoutMs = LONG_ANSWER_MS,
) {
  const type = ErrorTypes.SALES_FETCH_TRIVOI_VOUCHERS;
  yield* put(actions.syncTrivoIVouchersPending());
  try {
    const vouchersTrivoI = yield* askSales(
      (customerId, asker) =>
        salesApi.voucher.getTrivoIVouchers(customerId, { ...asker, salesChannel: getSalesChannel() }),
      { type, showLoginNeededAlert: !payload.isInBackground, timeoutMs },
    );
    yield* put(
      actions.syncTrivoIVouchersSuccess({ vouchersTrivoI, timestampLastTrivoIVouchersSync: Date.now() }),
    );
  } catch (failure) {
    yield* put(actions.syncRTrivoIVouchersFailure({ message: toOrvelError(failure, type).message }));
  }
}

export function* fetchTecStopsSaga({ payload: stopId }: ReturnType<typeof actions.fetchTECStops>) {
  const type = ErrorTypes.RP_SEARCH_TEC_STOPS_ERROR;
  yield* put(actions.fetchingTECStopsPending());
  try {
    const language = yield* select(getCurrentLanguage);
    const tecStops = yield* inTime(() => salesApi.getTECStops(language, stopId), {
      type,
      timeoutMs: getTicketingRequestTimeout(),
      message: 'Timeout error',
      skipLogging: false,
    });
    yield* put(
      actions.fetchingTECStopsSuccess({
        tecStops,
        timestampLastStationsSync: Date.now(),
        isSearch: stopId !== undefined,
      }),
    );
  } catch (failure) {
    yield* put(actions.fetchingTECStopsFailure(toOrvelError(failure, type)));
  }
}
