import { put, select } from 'typed-redux-saga';
import { getIngenicoRequestTimeoutInterval, getIngenicoSessionDuration } from '@/config/settings';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { inTime } from '@/store/inTime';
import { ingenicoClient } from '../api/ingenicoClient';
import { setPaymentSession } from '../state/actions';
import { getMySavedPaymentMethodTokens } from '../state/methodSelectors';
import { getPaymentSession, getPaymentSessionExpirationTimestamp } from '../state/selectors';

const type = ErrorTypes.PAYMENTS_PAYMENT_SESSION_ERROR;

/** A session must outlast the payment that it is taken for. */
const MARGIN_MS = 30 * 60 * 1000;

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
    const timestamp = Date.now() + getIngenicoSessionDuration() * 1000;
    yield* put(setPaymentSession({ paymentSession, timestamp }));
  }
  return paymentSession;
}

/** The provider's session, cached or new. The SDK works within it from here on. */
export function* getPaymentSessionSaga() {
  try {
    const cached = yield* select(getPaymentSession);
    const end = (yield* select(getPaymentSessionExpirationTimestamp)) ?? 0;
    const session = cached && end - MARGIN_MS > Date.now() ? cached : yield* createSession();
    ingenicoClient.api.session.set(session);
    return session;
  } catch (failure) {
    throw toOrvelError(failure, type);
  }
}
