import { call, delay, join, put, race, select, spawn, take } from 'typed-redux-saga';
import { getProfileAPITimeout } from '@/config/settings';
import { logOrvelError } from '@/errors/actions';
import { ErrorCategories, type ErrorCategory, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { openId } from '@/platform/openId';
import { OpenIdFailures, type TokenResponse } from '@/platform/openId/types';
import { exclusively } from '@/store/exclusively';
import { saveIfLasting, saveNow } from '@/store/saveNow';
import { readFields } from '@/utils/read';
import { getOpenIdConfiguration } from '../api/openIdConfiguration';
import { formatUserFromJWT } from '../rules/token';
import { needsRefresh } from '../rules/tokenAge';
import { cleanupUserModel } from '../rules/user';
import {
  hasLoggedOut,
  loginFailure,
  loginSuccess,
  logout,
  refreshEnded,
  refreshNeeded,
  replaceRefreshToken,
} from '../state/profile/actions';
import {
  getAccessTokenExpirationDate,
  getIDToken,
  getLastLoginTimestamp,
  getRefreshToken,
  getUser,
} from '../state/profile/selectors';

/*
 * A provider may take each refresh token only once. So there is one refresh at a time, for all callers and all
 * tabs, and its answer is taken however late it comes: it may hold the only token that still works.
 */

/** After this many time-outs a request counts as lost, and the next caller may send another. */
const timeoutsUntilLost = 3;

const type = ErrorTypes.MYORVEL_REFRESH_TOKEN_ERROR;

export const refreshError = (message?: string, category: ErrorCategory = ErrorCategories.NO_DATA_RETURN) =>
  new OrvelError(type, { category, message, skipLogging: false });

/** The ID token, unless it needs a refresh. */
export function* selectUsableToken() {
  const expiry = yield* select(getAccessTokenExpirationDate);
  const gotAt = yield* select(getLastLoginTimestamp);
  return needsRefresh({ expiry, gotAt }, Date.now()) ? null : ((yield* select(getIDToken)) ?? null);
}

/** Only for a session that can never be refreshed: with it go the traveller's tickets. */
function* endSession(error: OrvelError) {
  yield* put(loginFailure(error));
  yield* put(logout());
}

function* takeTokens(answer: TokenResponse, sent: string) {
  const refreshToken = answer.refreshToken || sent;
  if (!answer.idToken) {
    yield* put(replaceRefreshToken(refreshToken));
    yield* put(logOrvelError(refreshError('No idToken present in return')));
    return;
  }
  const { user, loginToken } = formatUserFromJWT(answer.idToken);
  if (!user) return yield* endSession(refreshError('No user present in return'));
  const auth = { ...answer, refreshToken };
  yield* put(loginSuccess({ user: cleanupUserModel(user), auth, loginToken, timestamp: Date.now() }));
}

function* askProvider(refreshToken: string) {
  /** After a logout or another login, here or in another tab, the answer is about a session that is over. */
  function* isSameSession() {
    yield* saveNow();
    return (yield* select(getRefreshToken)) === refreshToken;
  }

  try {
    const answer = yield* call(openId.refresh, getOpenIdConfiguration(), { refreshToken });
    if (yield* isSameSession()) yield* takeTokens(answer, refreshToken);
  } catch (failure) {
    const error = toOrvelError(failure, type, ErrorCategories.UNKNOWN);
    if (readFields(failure).code !== OpenIdFailures.refreshRefused) return yield* put(logOrvelError(error));
    if (yield* isSameSession()) yield* endSession(error);
  }
  yield* saveNow();
}

function* refreshUnlessDone() {
  // This brings in what another tab has saved, which may be the refresh itself, or a logout.
  const isSaved = yield* saveIfLasting();
  if (!(yield* select(getIDToken)) || (yield* selectUsableToken())) return;

  const refreshToken = yield* select(getRefreshToken);
  if (!refreshToken)
    return yield* endSession(refreshError('No refresh token found to refresh authentication'));
  // The next start and the other tabs would be left with a spent token.
  if (!isSaved) return;

  const asking = yield* spawn(askProvider, refreshToken);
  yield* race([join(asking), delay(timeoutsUntilLost * getProfileAPITimeout())]);
}

/** The refresh itself. It belongs to no caller, and so goes on when one is cancelled or tired of waiting. */
export function* sharedRefreshSaga() {
  try {
    yield* exclusively('refresh', refreshUnlessDone);
  } finally {
    yield* put(refreshEnded());
  }
}

/** The new ID token of the traveller who is signed in now; null when none comes in time. */
export function* refreshTokenSaga() {
  const traveller = (yield* select(getUser))?.id;
  yield* put(refreshNeeded());
  const { isLate } = yield* race({
    ended: take([refreshEnded.match, hasLoggedOut]),
    isLate: delay(getProfileAPITimeout(), true),
  });
  if (isLate) yield* put(logOrvelError(refreshError(undefined, ErrorCategories.TIME_OUT)));
  return (yield* select(getUser))?.id === traveller ? yield* selectUsableToken() : null;
}
