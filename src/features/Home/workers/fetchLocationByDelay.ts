import { delay, select } from 'typed-redux-saga';
import { getFollowAnalyticsGeolocationFetchDelay } from '@/config/settings';
import { lastLocationFetchTimeStamp } from '../state/currentLocation/selectors';
import { getCurrentLocationSaga } from './getCurrentLocation';

/** Renews the position quietly: not if a fix came during the pause, nor if the phone would have to ask. */
export function* fetchLocationByDelay() {
  const pause = getFollowAnalyticsGeolocationFetchDelay();
  yield* delay(pause);
  const fixedAt = yield* select(lastLocationFetchTimeStamp);
  if (fixedAt === null || Date.now() - fixedAt >= pause) yield* getCurrentLocationSaga(false);
}
