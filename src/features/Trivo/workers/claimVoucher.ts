import { delay, put, type SagaGenerator, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout, isTrivoIndustrializationEnabled } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { toOrvelError } from '@/errors/toOrvelError';
import { claimVoucherEnd } from '@/features/BuyTicket/state/spareActions';
import { birthdateOf } from '@/features/MyOrvel/rules/user';
import { fetchTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherActions';
import { getTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherSelectors';
import { needsLogin } from '@/features/Purchases/workers/askSales';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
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

/** The claim of a voucher that is among the traveller's own by now. */
function* findClaim({ voucherCode }: TrivoVoucherRecord): SagaGenerator<Claim | undefined> {
  // The traveller waits for this list, and so it gets no longer than any other question.
  yield* fetchTrivoIVouchersSaga(fetchUnseen(), getTicketingRequestTimeout());
  const isOwn = (yield* select(getTrivoIVouchers)).some((one) => one.voucherCode === voucherCode);
  return isOwn ? { voucherHolderIdentifier: '' } : undefined;
}

export function* claimTrivoVoucherSaga() {
  if (!isTrivoIndustrializationEnabled()) return;
  yield* put(claimVoucherPending());
  try {
    const claimed = yield* redeem(type, yield* select(getTrivoVoucher), {
      send: ({ voucherCode }, redeemer, user, jwt) =>
        salesApi.voucher.claimTrivoIvoucher({ ...redeemer, voucherCode, birthday: birthdateOf(user) }, jwt),
      look: findClaim,
    });
    yield* put(claimVoucherSuccess({ claimVoucher: claimed }));
    yield* put(claimVoucherEnd());
    yield* delay(HEAD_START_MS);
    yield* put(fetchUnseen());
    yield* put(navigate(VoucherRoutes.VoucherClaimStatus, { status: 'SUCCESS' }));
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (!needsLogin(error)) yield* put(claimVoucherEnd());
    yield* put(claimVoucherFailure({ error }));
    const status = isUnanswered(error) ? 'CLAIM_UNANSWERED' : 'CLAIM_FAILURE';
    const params = { errorMessage: error.message, status };
    if (needsLogin(error)) yield* put(backToVoucher());
    else yield* put(navigate(VoucherRoutes.VoucherClaimStatus, params));
  }
}
