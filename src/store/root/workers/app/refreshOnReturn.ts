import { call, put, select } from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { fontScale } from '@/platform/device';
import { checkLocationPermission, checkNotificationPermission } from '@/services/permissions';
import { setFontMultiplier, setLocationStatus, setNotificationsStatus } from '@/store/app/actions';
import { getAppState, getFontMultiplier } from '@/store/app/selectors';

/** The traveller may have been in the phone's settings: what they decide there is asked again on return. */
export function* getPermissionSaga() {
  if ((yield* select(getAppState)) !== 'active') return;
  try {
    yield* put(setLocationStatus(yield* call(checkLocationPermission)));
    yield* put(setNotificationsStatus(yield* call(checkNotificationPermission)));
  } catch (failure) {
    yield* put(logOrvelError(toOrvelError(failure, ErrorTypes.FETCH_CURRENT_LOCATION_ERROR)));
  }
}

export function* updateFontMultiplierSaga() {
  if ((yield* select(getAppState)) !== 'active') return;
  const multiplier = fontScale();
  if (multiplier !== (yield* select(getFontMultiplier))) yield* put(setFontMultiplier({ multiplier }));
}
