import { put, select } from 'typed-redux-saga';
import { getIngenicoRequestTimeoutInterval, getIngenicoSessionDuration } from '@/config/settings';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { inTime } from '@/store/inTime';
import type { Instant } from '@/utils/dates/date';
import { ingenicoClient } from '../api/ingenicoClient';
import { setPaymentSession } from '../state/actions';
import { getMySavedPaymentMethodTokens } from '../state/methodSelectors';
import { getPaymentSession, getPaymentSessionExpirationTimestamp } from '../state/selectors';

const type = ErrorTypes.PAYMENTS_PAYMENT_SESSION_ERROR;

/** A session must outlast the payment that it is taken for. */
const MARGIN_MS = 30 * 60 * 1000;

const durationMs = () => getIngenicoSessionDuration() * 1000;

/** One that seems to last longer than a new one is from before the phone's clock was set back. */
function isUsable(end: Instant) {
  const leftMs = end - Date.now();
  return leftMs > MARGIN_MS && leftMs <= durationMs();
}

function* createSession() {
  const traveller = yield* select(getUser);
  const tokens = yield* select(getMySavedPaymentMethodTokens);
  const paymentSession = yield* inTime(() => ingenicoClient.api.session.create({ tokens }), {
    type,
    timeoutMs: getIngenicoRequestTimeoutInterval(),
    category: ErrorCategories.NO_DATA_RETURN,
    message: 'Payment session could not be created',
  });
  // It is not kept for a traveller who has gone meanwhile.
  if (traveller && traveller.id === (yield* select(getUser))?.id) {
    const timestamp = Date.now() + durationMs();
    yield* put(setPaymentSession({ paymentSession, timestamp }));
  }
  return paymentSession;
}

/** The provider's session, cached or new. The SDK works within it from here on. */
export function* getPaymentSessionSaga() {
  try {
    const cached = yield* select(getPaymentSession);
    const end = (yield* select(getPaymentSessionExpirationTimestamp)) ?? 0;
    const session = cached && isUsable(end) ? cached : yield* createSession();
    ingenicoClient.api.session.set(session);
    return session;
  } catch (failure) {
    throw toOrvelError(failure, type);
  }
}
