import { delay, put, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { redeemVoucherEnd } from '@/features/BuyTicket/state/actions';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { salesApi } from '@/features/Sales/api/salesApi';
import { inTime } from '@/store/inTime';
import { selectedTrivoQuoteInput } from '../rules/quoteInput';
import * as actions from '../state/actions';

const type = ErrorTypes.SALES_FETCH_VOUCHER_ERROR;
const message = 'No voucher found in response';

const PAUSE_MS = 1000;

export function* getSelectedTrivoQuoteSaga({ payload }: ReturnType<typeof actions.getSelectedTrivoQuote>) {
  yield* put(actions.getSelectedTrivoQuotePending());
  try {
    const input = selectedTrivoQuoteInput({ payload, user: yield* select(getSignedInUser) });
    const trivoQuote = yield* inTime(() => salesApi.voucher.getSelectedTrivoQuote(input), {
      type,
      timeoutMs: getTicketingRequestTimeout(),
      message,
      skipLogging: false,
    });
    if (!trivoQuote)
      throw new OrvelError(type, { category: ErrorCategories.NO_DATA_RETURN, message, skipLogging: false });

    yield* delay(PAUSE_MS);
    yield* put(actions.getSelectedTrivoQuoteSuccess({ trivoQuote }));
    yield* put(actions.selectedTrivoQuoteArray({ ...trivoQuote, offerId: input.offerId }));
  } catch (failure) {
    yield* put(redeemVoucherEnd());
    yield* put(actions.getSelectedTrivoQuoteFailure({ error: toOrvelError(failure, type) }));
  }
}
