import { delay, put, select } from 'typed-redux-saga';
import { isTrivoIndustrializationEnabled } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { claimVoucherEnd } from '@/features/BuyTicket/state/spareActions';
import { fetchTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherActions';
import { getTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherSelectors';
import { needsLogin } from '@/features/Purchases/workers/askSales';
import { navigate } from '@/navigation/actions';
import { VoucherRoutes } from '@/navigation/routeNames';
import { type Claim, claimVoucherFailure, claimVoucherPending, claimVoucherSuccess } from '../state/actions';
import { getTrivoVoucher } from '../state/selectors';
import { fetchTrivoIVouchersSaga } from './fetchLists';
import { backToVoucher, redeem } from './redeem';

const type = ErrorTypes.SALES_CLAIM_TRIVO_VOUCHER_ERROR;

/** The service gets this long to list the voucher among the traveller's own. */
const HEAD_START_MS = 2000;

const fetchUnseen = () => fetchTrivoIVouchers({ isInBackground: true });

/** Asks for the traveller's vouchers, and answers whether this one is among them. */
function* isInAccount(voucherCode?: string) {
  yield* fetchTrivoIVouchersSaga(fetchUnseen());
  return (yield* select(getTrivoIVouchers)).some((one) => one.voucherCode === voucherCode);
}

function* claim() {
  const voucher = yield* select(getTrivoVoucher);
  try {
    return yield* redeem(type, voucher, ({ voucherCode }, redeemer, { birthdate: birthday }, jwt) =>
      salesApi.voucher.claimTrivoIvoucher({ ...redeemer, voucherCode, birthday }, jwt),
    );
  } catch (failure) {
    const error = toOrvelError(failure, type);
    // The answer may have been lost after the claim was made.
    if (needsLogin(error) || !(yield* isInAccount(voucher?.voucherCode))) throw error;
    return { voucherHolderIdentifier: '' } satisfies Claim;
  }
}

export function* claimTrivoVoucherSaga() {
  if (!isTrivoIndustrializationEnabled()) return;
  yield* put(claimVoucherPending());
  try {
    const claimed = yield* claim();
    yield* put(claimVoucherSuccess({ claimVoucher: claimed }));
    yield* put(claimVoucherEnd());
    yield* delay(HEAD_START_MS);
    yield* put(fetchUnseen());
    yield* put(navigate(VoucherRoutes.VoucherClaimStatus, { status: 'SUCCESS' }));
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (!needsLogin(error)) yield* put(claimVoucherEnd());
    yield* put(claimVoucherFailure({ error }));
    const params = { errorMessage: error.message, status: 'CLAIM_FAILURE' };
    if (needsLogin(error)) yield* put(backToVoucher());
    else yield* put(navigate(VoucherRoutes.VoucherClaimStatus, params));
  }
}
