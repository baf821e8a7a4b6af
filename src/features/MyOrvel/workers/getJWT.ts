import { call, put, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { logOrvelError } from '@/errors/actions';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { translate } from '@/i18n/translate';
import { getNetworkState } from '@/store/app/selectors';
import { getIDToken, isAuthenticated } from '../state/profile/selectors';
import { refreshError, refreshTokenSaga, selectUsableToken } from './refresh';

/** Somebody who is still signed in has no need to log in: the provider was busy, or out of reach. */
export function* tellWhyNoToken() {
  const isOnline = (yield* select(getNetworkState))?.isInternetReachable;
  const [title, message] = (yield* select(isAuthenticated))
    ? [translate(`global.errors.${isOnline ? 'undefined' : 'connectionUnavailable'}`)]
    : [translate('myorvel.loginNeededAlert.title'), translate('myorvel.loginNeededAlert.description')];
  const ok = { text: translate('global.buttons.ok'), value: 'cancel' };
  yield* call(AlertPromise, title, message, [ok], { cancelable: true, continueOnDismiss: true });
}

const notRefreshed = () =>
  new OrvelError(ErrorTypes.MYORVEL_REFRESH_TOKEN_ERROR, {
    category: ErrorCategories.NO_DATA_RETURN,
    message: 'Token could not be refreshed',
  });

/** An ID token that lasts, refreshed if need be. Never fails: without one it answers null, after the alert. */
export function* getJWTSaga(showLoginNeededAlert: boolean) {
  const hasToken = Boolean(yield* select(getIDToken));
  const token = hasToken && ((yield* selectUsableToken()) ?? (yield* refreshTokenSaga()));
  if (token) return token;

  if (showLoginNeededAlert) yield* tellWhyNoToken();
  const error = hasToken ? notRefreshed() : refreshError('No idToken found (user seems not to be logged in)');
  yield* put(logOrvelError(error));
  return null;
}
