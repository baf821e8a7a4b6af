import { call, put, select } from 'typed-redux-saga';
import { isInstabugEnabled } from '@/config/settings';
import { sayWindowIsBlocked } from '@/designSystem/alerts/sayWindowIsBlocked';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { isPurchasing } from '@/features/BuyTicket/state/selectors';
import { resetTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { TicketingRoutes, VoucherRoutes } from '@/navigation/routeNames';
import { getActiveRoute, isRouteOpen } from '@/navigation/selectors';
import { openId } from '@/platform/openId';
import { OpenIdFailures, type TokenResponse, USER_CANCELLED, WINDOW_BLOCKED } from '@/platform/openId/types';
import { registerUser } from '@/services/crashReporting';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';
import { saveNow } from '@/store/saveNow';
import { readFields } from '@/utils/read';
import { getOpenIdConfiguration } from '../api/openIdConfiguration';
import { isAccountRoute, routeAfterLogin } from '../rules/afterLogin';
import { formatUserFromJWT } from '../rules/token';
import { loginFailure, loginPending, loginSuccess, requestOvertaken } from '../state/profile/actions';
import { getUser, isAuthenticated } from '../state/profile/selectors';

const type = ErrorTypes.MYORVEL_LOGIN_ERROR;

const noUser = (message: string) =>
  new OrvelError(type, { category: ErrorCategories.NO_DATA_RETURN, message });

/** A refused login and a closed or blocked page are nobody's fault, and are not reported. */
function toLoginError(failure: unknown): OrvelError {
  const error = toOrvelError(failure, type, ErrorCategories.UNKNOWN);
  const { message, httpStatusCode } = error;
  if (readFields(failure).code === OpenIdFailures.loginRefused)
    return new OrvelError(type, { category: ErrorCategories.FAILED_AUTHENTICATION, message, httpStatusCode });
  const isExpected = message === USER_CANCELLED || message === WINDOW_BLOCKED;
  return isExpected ? new OrvelError(type, { category: error.category, message }) : error;
}

function* signIn(auth: TokenResponse) {
  if (!auth.idToken) throw noUser('User not present in return from authentication');
  const { user, loginToken } = formatUserFromJWT(auth.idToken);
  if (!user) throw noUser('No user data could be fetched from the backend');

  // A logout in another tab that came to light only later would take this login for a late refresh.
  yield* saveNow();
  triggerHaptic(HapticEvents.MYORVEL_LOGIN_SUCCESS);
  const before = yield* select(getUser);
  if (before && before.id !== user.id) yield* put(resetTrivoVoucherBasket());
  yield* put(loginSuccess({ user, auth, loginToken, timestamp: Date.now() }));
  if (isInstabugEnabled()) registerUser(user);
  yield* saveNow();
}

function* finishLogin(answer: () => Promise<TokenResponse>) {
  try {
    const auth = yield* call(answer);
    yield* whileLoading(signIn(auth));
  } catch (failure) {
    triggerHaptic(HapticEvents.MYORVEL_LOGIN_FAILURE);
    const error = toLoginError(failure);
    yield* put((yield* select(isAuthenticated)) ? requestOvertaken(error) : loginFailure(error));
    if (error.message === WINDOW_BLOCKED) sayWindowIsBlocked();
    else yield* put(showToast({ text: translate('myorvel.errors.LOGIN_ERROR') }));
    return;
  }
  yield* leadOn();
}

/** To what the login was for. */
function* leadOn() {
  const { routeName, params } = yield* select(getActiveRoute);
  // Whoever signed up or got a new password for a voucher logs in on the confirmation.
  const isForVoucher = isAccountRoute(routeName) && (yield* select(isRouteOpen, VoucherRoutes.VoucherLogin));
  const startedOn = isForVoucher ? VoucherRoutes.VoucherLogin : routeName;
  // Its own login says best whether there is a purchase: a link may have ended or left one behind it.
  const isForPurchase = routeName === 'AccountLogin' ? !params?.from : yield* select(isPurchasing);
  const route = routeAfterLogin(startedOn, isForPurchase);
  if (route) yield* put(navigate(route));
}

const loginPages: readonly string[] = [TicketingRoutes.AccountLogin, VoucherRoutes.VoucherLogin];

export function* login() {
  // The link of an activation mail opens another tab, and whoever logs in there comes back to the page here.
  const isAsked = loginPages.includes((yield* select(getActiveRoute)).routeName);
  if (isAsked && (yield* select(isAuthenticated))) return yield* leadOn();

  yield* put(loginPending());
  const additionalParameters = { prompt: 'login', ui_locales: yield* select(getCurrentLanguage) };
  yield* finishLogin(() => openId.authorize({ ...getOpenIdConfiguration(), additionalParameters }));

  const late = openId.lateLogin();
  if (late) yield* finishLogin(() => late);
}
