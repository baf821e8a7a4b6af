import { delay, put, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout, isFeatureVoucherEnabled } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { redeemVoucherEnd } from '@/features/BuyTicket/state/actions';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { LookUpResult } from '@/features/Sales/api/voucherApi';
import type { LanguageCode } from '@/i18n/languages';
import { navigate } from '@/navigation/actions';
import { VoucherRoutes } from '@/navigation/routeNames';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';
import { trivoVoucherClaimStatus } from '../rules/claimStatus';
import * as actions from '../state/actions';

const type = ErrorTypes.SALES_FETCH_VOUCHER_ERROR;

const PAUSE_MS = 1000;

/** The voucher with that code. Without one it throws the service's explanation, or that there was no answer. */
function* lookUp<Voucher>(
  ask: (voucherCode: string, language: LanguageCode) => Promise<LookUpResult<Voucher>>,
  voucherCode: string,
) {
  const language = yield* select(getCurrentLanguage);
  const result = yield* inTime(() => ask(voucherCode, language), {
    type,
    timeoutMs: getTicketingRequestTimeout(),
    message: 'Timeout error',
    skipLogging: false,
  });
  if (!result.success) throw result.error;
  return result.data;
}

export function* fetchVoucherSaga({ payload }: ReturnType<typeof actions.fetchVoucher>) {
  if (!isFeatureVoucherEnabled()) return;
  yield* put(actions.fetchVoucherPending());
  try {
    const voucher = yield* lookUp(salesApi.voucher.getVoucher, payload.voucherCode);
    yield* delay(PAUSE_MS);
    yield* put(actions.fetchVoucherSuccess({ voucher }));
  } catch (failure) {
    yield* put(redeemVoucherEnd());
    yield* put(actions.fetchVoucherFailure({ error: toOrvelError(failure, type) }));
  }
}

/** Ends on the voucher, ready to be claimed, or on the reason why it can't be. */
export function* fetchTrivoVoucherSaga({ payload }: ReturnType<typeof actions.fetchTrivoVoucher>) {
  yield* put(actions.fetchTrivoVoucherPending());
  try {
    // It may be a link that asks, and then no screen waits for the voucher.
    const voucher = yield* whileLoading(lookUp(salesApi.voucher.getTrivoVoucher, payload.voucherCode));
    yield* put(actions.fetchTrivoVoucherSuccess({ voucher }));

    const voucherCode = payload.voucherCode.toUpperCase();
    const isActive = voucher.status === 'ACTIVE';
    const status = isActive ? trivoVoucherClaimStatus(voucher) : voucher.status;
    yield* put(
      isActive && !status
        ? navigate(VoucherRoutes.VoucherOverview, { voucherCode })
        : navigate(VoucherRoutes.VoucherClaimStatus, { voucherCode, status }),
    );
  } catch (failure) {
    const error = toOrvelError(failure, type);
    yield* put(redeemVoucherEnd());
    yield* put(actions.fetchTrivoVoucherFailure({ error }));
    const status = trivoVoucherClaimStatus(null, error);
    yield* put(navigate(VoucherRoutes.VoucherClaimStatus, { errorMessage: error.message, status }));
  }
}
