import { call, delay, put, race } from 'typed-redux-saga';
import { getCurrentLocationTimeoutDelay } from '@/config/settings';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { position } from '@/platform/position';
import { goodEnough } from '@/platform/position/goodEnough';
import { checkLocationPermission } from '@/services/permissions';
import { setLocationStatus } from '@/store/app/actions';
import { getCurrentLocationModel } from '../rules/currentLocation';
import { getCurrentLocationFailure, setCurrentLocation } from '../state/currentLocation/actions';

const errorType = ErrorTypes.FETCH_CURRENT_LOCATION_ERROR;

const minute = 60_000;
/** Phones often take four to ten seconds for a first fix. */
const longestWait = 10_000;

/** For somebody who waits: the longer they have, the older a fix may be, and at last the rougher. */
function* findPosition() {
  yield* call(position.offerAccuracy);
  const fresh = position.once({ timeout: longestWait });
  try {
    const { soon } = yield* race({
      soon: call(() => fresh),
      isLate: delay(getCurrentLocationTimeoutDelay()),
    });
    return (
      soon ??
      (yield* call(position.recall, { ...goodEnough, maxAge: 2 * minute })) ??
      (yield* call(() => fresh))
    );
  } catch (failure) {
    const known = yield* call(position.recall, { maxAge: 10 * minute });
    if (!known) throw failure;
    return known;
  }
}

/**
 * Gets one fix. Whoever waits for it hears of a refused permission as of any failure. What the app asks by itself takes only
 * a fresh one, and never brings up a question of the phone.
 */
export function* getCurrentLocationSaga(isAwaited: boolean) {
  try {
    const status = yield* call(checkLocationPermission);
    yield* put(setLocationStatus(status));
    if (status === 'blocked' || status === 'denied') {
      if (isAwaited) throw new OrvelError(errorType, { message: 'The position may not be asked for' });
      return undefined;
    }

    if (!isAwaited && !(yield* call(position.isEnabled))) return undefined;
    const { latitude, longitude } = isAwaited
      ? yield* findPosition()
      : yield* call(position.once, { timeout: longestWait });
    if (!latitude) throw new OrvelError(errorType, { category: ErrorCategories.TIME_OUT });

    const fix = { ...getCurrentLocationModel(), coordinates: { latitude, longitude } };
    yield* put(setCurrentLocation(fix));
    return fix;
  } catch (failure) {
    yield* put(getCurrentLocationFailure(toOrvelError(failure, errorType)));
    return undefined;
  }
}
