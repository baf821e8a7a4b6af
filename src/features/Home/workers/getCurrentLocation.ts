import { call, put } from 'typed-redux-saga';
import { getCurrentLocationTimeoutDelay } from '@/config/settings';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { position } from '@/platform/position';
import { checkLocationPermission } from '@/services/permissions';
import { setLocationStatus } from '@/store/app/actions';
import { getCurrentLocationModel } from '../rules/currentLocation';
import { getCurrentLocationFailure, setCurrentLocation } from '../state/currentLocation/actions';

const errorType = ErrorTypes.FETCH_CURRENT_LOCATION_ERROR;

/** Gets one fix. Whoever waits for it gets it back, and hears of a refused permission as of any failure. */
export function* getCurrentLocationSaga(isAwaited: boolean) {
  try {
    const status = yield* call(checkLocationPermission);
    yield* put(setLocationStatus(status));
    if (status === 'blocked' || status === 'denied') {
      if (isAwaited) throw new OrvelError(errorType, { message: 'The position may not be asked for' });
      return undefined;
    }

    const { latitude, longitude } = yield* call(position.once, {
      showLocationDialog: true,
      timeout: getCurrentLocationTimeoutDelay(),
    });
    if (!latitude) throw new OrvelError(errorType, { category: ErrorCategories.TIME_OUT });

    const fix = { ...getCurrentLocationModel(), coordinates: { latitude, longitude } };
    yield* put(setCurrentLocation(fix));
    return isAwaited ? fix : undefined;
  } catch (failure) {
    yield* put(getCurrentLocationFailure(toOrvelError(failure, errorType)));
    return undefined;
  }
}
