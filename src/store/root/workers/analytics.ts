import { call, put, select } from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { setCurrentLocation } from '@/features/Home/state/currentLocation/actions';
import { ProfileActionTypes } from '@/features/MyOrvel/state/profile/constants';
import { getSignedInUser, isOptInAnalytics, isOptInPromo } from '@/features/MyOrvel/state/profile/selectors';
import { uniqueId } from '@/platform/device';
import { logAnalyticsEvent } from '@/services/analytics/actions';
import {
  eventTrackingNew,
  initUser,
  logLocation,
  resetUser,
  toggleOptInPromo,
} from '@/services/analytics/analytics';
import { monitoring } from '@/services/monitoring';
import { catchUp } from '@/store/restore';
import { ofType, takeEvery } from '@/store/watch';
import { debugLog } from '@/utils/debugLog';

const accountChanges = [
  ProfileActionTypes.INIT_USER,
  ProfileActionTypes.PROFILE_LOGIN_SUCCESS,
  ProfileActionTypes.PROFILE_LOGOUT_SUCCESS,
  ProfileActionTypes.PROFILE_LOGOUT_FAILURE,
  ProfileActionTypes.TOGGLE_USER_ANALYTICS_PERMISSION_SUCCESS,
  catchUp.type,
];

/** Tells the analytics service who uses the app and what they agreed to. */
export function* initAnalyticsUserSaga() {
  try {
    // Waited for first: what follows is read and told in one go, so that of two changes the later one stays.
    const userId = yield* call(uniqueId);
    const user = yield* select(getSignedInUser);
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

export function* logLocationSaga({ payload }: ReturnType<typeof setCurrentLocation>) {
  try {
    logLocation(payload.coordinates, yield* select(isOptInAnalytics));
  } catch (failure) {
    debugLog.warn('The position was not reported', failure);
  }
}

export function* logAnalyticsEventSaga({ payload }: ReturnType<typeof logAnalyticsEvent>) {
  eventTrackingNew(payload, yield* select(isOptInAnalytics));
}

export function* analyticsSaga() {
  yield* takeEvery(setCurrentLocation, logLocationSaga);
  yield* takeEvery(ofType(...accountChanges), initAnalyticsUserSaga);
  yield* takeEvery(logAnalyticsEvent, logAnalyticsEventSaga);
}
