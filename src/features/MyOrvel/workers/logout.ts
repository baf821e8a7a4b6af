/*
 * Ends the traveller's session with the provider and in the app, and clears what other features
 * still hold of them. logoutSaga marks the logout as pending, has finishLogout ask the provider
 * and save behind the loading overlay, and then reports the outcome as an action, a haptic and a
 * toast. Errors travel as return values, so undefined means that all went well.
 * forgetTravellerSaga stands apart: the logout here does not call it.
 */
import { put, select } from 'typed-redux-saga';
import { getProfileAPITimeout } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { cancelPurchase } from '@/features/BuyTicket/state/actions';
import { isPurchaseOpen, isPurchasing } from '@/features/BuyTicket/state/selectors';
import { resetTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { back } from '@/navigation/actions';
import { MyOrvelRoutes } from '@/navigation/routeNames';
import { getOpenRoute } from '@/navigation/selectors';
import { logoutUser } from '@/services/crashReporting';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { inTime } from '@/store/inTime';
import { saveIfLasting } from '@/store/saveNow';
import { profileApi } from '../api/profileApi';
import { logoutFailure, logoutPending, logoutSuccess, requestOvertaken } from '../state/profile/actions';
import { getIDToken, isAuthenticated } from '../state/profile/selectors';

const type = ErrorTypes.MYORVEL_LOGOUT_ERROR;
const category = ErrorCategories.UNKNOWN;

/** Answers what went wrong, if anything did. */
function* logOutAtProvider(idToken: string) {
  try {
    const { status } = yield* inTime(() => profileApi.logOut(idToken), {
      type,
      timeoutMs: getProfileAPITimeout(),
    });
    // Any status but 200 counts as a failure: a 204 would be answered as an OrvelError with
    // httpStatusCode 204.
    return status === 200 ? undefined : new OrvelError(type, { category, httpStatusCode: status });
  } catch (failure) {
    return toOrvelError(failure, type, category);
  }
}

function* finishLogout(idToken: string | undefined) {
  const error = idToken ? yield* logOutAtProvider(idToken) : undefined;
  // The save is tried whether or not the provider agreed, and a save that fails puts its own error
  // in place of the provider's.
  if (yield* saveIfLasting()) return error;
  return new OrvelError(type, { category, message: 'The logout could not be saved' });
}

/** What is left of the traveller outside the profile is not for the next person either. */
export function* forgetTravellerSaga() {
  logoutUser();
  yield* put(resetTrivoVoucherBasket());
  const account = yield* select(getOpenRoute, MyOrvelRoutes.MyOrvelAccount);
  if (account) yield* put(back(account.key));
  // The next login would lead to the basket of a purchase that a link has left, and that may be paid.
  if ((yield* select(isPurchasing)) && !(yield* select(isPurchaseOpen))) yield* put(cancelPurchase());
}

export function* logoutSaga() {
  // Read ahead of logoutPending, so that nothing this action changes in the profile can cost the
  // provider call its token.
  const idToken = yield* select(getIDToken);
  yield* put(logoutPending());
  const error = yield* whileLoading(finishLogout(idToken));
  // Someone may have signed in while the request ran. The outcome then belongs to a session that
  // is no longer the current one, and is handed over as overtaken.
  if (yield* select(isAuthenticated)) yield* put(requestOvertaken(error));
  else yield* put(error ? logoutFailure(error) : logoutSuccess());
  triggerHaptic(error ? HapticEvents.MYORVEL_LOGOUT_FAILURE : HapticEvents.MYORVEL_LOGOUT_SUCCESS);
  yield* put(
    showToast({ text: translate(error ? 'myorvel.errors.LOGOUT_ERROR' : 'myorvel.success.LOGOUT_SUCCESS') }),
  );
}
