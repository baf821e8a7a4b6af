import { call, put, select, takeEvery } from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { ProfileActionTypes } from '@/features/MyOrvel/state/profile/constants';
import {
  getUser,
  isAuthenticated,
  isOptInAnalytics,
  isOptInPromo,
} from '@/features/MyOrvel/state/profile/selectors';
import { uniqueId } from '@/platform/device';
import type { logAnalyticsEvent } from '@/services/analytics/actions';
import {
  eventTrackingNew,
  initUser,
  logLocation,
  resetUser,
  toggleOptInPromo,
} from '@/services/analytics/analytics';
import { LOG_ANALYTICS_EVENT } from '@/services/analytics/constants';
import { monitoring } from '@/services/monitoring';
import { debugLog } from '@/utils/debugLog';

const accountChanges = [
  ProfileActionTypes.INIT_USER,
  ProfileActionTypes.PROFILE_LOGIN_SUCCESS,
  ProfileActionTypes.PROFILE_LOGOUT_SUCCESS,
  ProfileActionTypes.PROFILE_LOGOUT_FAILURE,
  ProfileActionTypes.TOGGLE_USER_ANALYTICS_PERMISSION_SUCCESS,
];

/** Tells the analytics service who uses the app and what they agreed to. */
export function* initAnalyticsUserSaga() {
  try {
    // Waited for first: what follows is read and told in one go, so that of two changes the later one stays.
    const userId = yield* call(uniqueId);
    const user = (yield* select(isAuthenticated)) ? yield* select(getUser) : null;
    const hasConsent = yield* select(isOptInAnalytics);
    if (user) {
      monitoring.identifyUser(user.id);
      const { firstname, lastname, email, gender, birthdate } = user;
      initUser({ userId, firstname, lastname, email, gender, dateofbirth: birthdate }, hasConsent);
    } else {
      resetUser();
      initUser({ userId }, hasConsent);
    }
    toggleOptInPromo(yield* select(isOptInPromo));
  } catch (failure) {
    yield* put(logOrvelError(toOrvelError(failure, ErrorTypes.ANALYTICS_INIT_USER)));
  }
}

type NewPosition = { type: string; payload: { coordinates: { latitude: number; longitude: number } } };

export function* logLocationSaga({ payload }: NewPosition) {
  try {
    logLocation(payload.coordinates, yield* select(isOptInAnalytics));
  } catch (failure) {
    debugLog.warn('The position was not reported', failure);
  }
}

export function* logAnalyticsEventSaga({ payload }: ReturnType<typeof logAnalyticsEvent>) {
  try {
    eventTrackingNew(payload, yield* select(isOptInAnalytics));
  } catch (failure) {
    debugLog.warn('The event was not reported', failure);
  }
}

export function* analyticsSaga() {
  yield* takeEvery('ORVEL/SET_CURRENT_LOCATION', logLocationSaga);
  yield* takeEvery(accountChanges, initAnalyticsUserSaga);
  yield* takeEvery(LOG_ANALYTICS_EVENT, logAnalyticsEventSaga);
}
