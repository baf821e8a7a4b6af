import { put, select } from 'typed-redux-saga';
import { getProfileAPITimeout } from '@/config/settings';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { resetTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { translate } from '@/i18n/translate';
import { logoutUser } from '@/services/crashReporting';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { inTime } from '@/store/inTime';
import { saveNow } from '@/store/saveNow';
import { profileApi } from '../api/profileApi';
import { logoutFailure, logoutPending, logoutSuccess } from '../state/profile/actions';
import { getIDToken } from '../state/profile/selectors';

const type = ErrorTypes.MYORVEL_LOGOUT_ERROR;
const category = ErrorCategories.UNKNOWN;

/** Answers what went wrong, if anything did. */
function* tellProvider() {
  const idToken = yield* select(getIDToken);
  if (!idToken) return undefined;
  try {
    const { status } = yield* inTime(() => profileApi.logOut(idToken), {
      type,
      timeoutMs: getProfileAPITimeout(),
    });
    return status === 200 ? undefined : new OrvelError(type, { category, httpStatusCode: status });
  } catch (failure) {
    return toOrvelError(failure, type, category);
  }
}

/** Whether or not the provider has heard of it, nothing is left to the next person. */
function* signOut() {
  const error = yield* tellProvider();
  logoutUser();
  yield* put(error ? logoutFailure(error) : logoutSuccess());
  yield* put(resetTrivoVoucherBasket());
  yield* saveNow();
  return error;
}

export function* logoutSaga() {
  yield* put(logoutPending());
  const error = yield* whileLoading(signOut());
  triggerHaptic(error ? HapticEvents.MYORVEL_LOGOUT_FAILURE : HapticEvents.MYORVEL_LOGOUT_SUCCESS);
  yield* put(
    showToast({ text: translate(error ? 'myorvel.errors.LOGOUT_ERROR' : 'myorvel.success.LOGOUT_SUCCESS') }),
  );
}
