import { call, put, select, take } from 'typed-redux-saga';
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
import type { Route } from '@/navigation/router';
import { getActiveRoute, getOpenRoute, isRouteOpen } from '@/navigation/selectors';
import { openId } from '@/platform/openId';
import { OpenIdFailures, type TokenResponse, USER_CANCELLED, WINDOW_BLOCKED } from '@/platform/openId/types';
import { registerUser } from '@/services/crashReporting';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';
import { catchUp } from '@/store/restore';
import { saveNow } from '@/store/saveNow';
import type { RootState } from '@/store/state';
import { readFields } from '@/utils/read';
import { getOpenIdConfiguration } from '../api/openIdConfiguration';
import { isAccountRoute, routeAfterLogin } from '../rules/afterLogin';
import { formatUserFromJWT } from '../rules/token';
import {
  loginFailure,
  loginPending,
  loginSuccess,
  requestOvertaken,
  type setTempEmail,
} from '../state/profile/actions';
import { getLastLoginTimestamp, getSignedInUser, getUser, isAuthenticated } from '../state/profile/selectors';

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
  yield* leadOn(yield* select(getActiveRoute));
}

/** To what the login on a page was for. */
function* leadOn({ routeName, params }: Route) {
  // Whoever signed up or got a new password for a voucher logs in on the confirmation.
  const isForVoucher = isAccountRoute(routeName) && (yield* select(isRouteOpen, VoucherRoutes.VoucherLogin));
  const startedOn = isForVoucher ? VoucherRoutes.VoucherLogin : routeName;
  // Its own login says best whether there is a purchase: a link may have ended or left one behind it.
  const isForPurchase = routeName === 'AccountLogin' ? !params?.from : yield* select(isPurchasing);
  const route = routeAfterLogin(startedOn, isForPurchase);
  if (route) yield* put(navigate(route));
}

const loginPages: readonly string[] = [TicketingRoutes.AccountLogin, VoucherRoutes.VoucherLogin];

/** Lie over a login page, as the account's own confirmations do, while its traveller looks for a mail. */
const mailPages: readonly string[] = [
  TicketingRoutes.AccountSignupConfirmation,
  TicketingRoutes.ResendConfirmation,
  TicketingRoutes.ResetPassword,
];

function getAskingPage(state: RootState): Route | undefined {
  const active = getActiveRoute(state);
  if (loginPages.includes(active.routeName)) return active;
  if (!mailPages.includes(active.routeName) && !isAccountRoute(active.routeName)) return undefined;
  return getOpenRoute(state, VoucherRoutes.VoucherLogin) ?? getOpenRoute(state, TicketingRoutes.AccountLogin);
}

/** In this time a mail has come. A later login is for something else. */
const MAIL_COMES_MS = 3_600_000;

/**
 * The link of an account's mail opens another tab, in which its traveller logs in. The tab that had the mail sent
 * goes on by itself to what the login was for, unless it shows something else by then.
 */
export function* awaitLoginByMail({ payload: address }: ReturnType<typeof setTempEmail>) {
  const sentAt = Date.now();
  const isTheirs = (state: RootState) =>
    getSignedInUser(state)?.email.toLowerCase() === address.toLowerCase();
  do yield* take(catchUp);
  while (!(yield* select(isTheirs)));

  const page = yield* select(getAskingPage);
  const isSoon = ((yield* select(getLastLoginTimestamp)) ?? 0) - sentAt < MAIL_COMES_MS;
  if (page && isSoon) yield* leadOn(page);
}

export function* login() {
  const page = yield* select(getActiveRoute);
  // Whoever has logged in through another tab comes back to the page here.
  if (loginPages.includes(page.routeName) && (yield* select(isAuthenticated))) return yield* leadOn(page);

  yield* put(loginPending());
  const additionalParameters = { prompt: 'login', ui_locales: yield* select(getCurrentLanguage) };
  yield* finishLogin(() => openId.authorize({ ...getOpenIdConfiguration(), additionalParameters }));

  const late = openId.lateLogin();
  if (late) yield* finishLogin(() => late);
}
