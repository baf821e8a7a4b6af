import { call, delay, select } from 'typed-redux-saga';
import { getFollowAnalyticsGeolocationFetchDelay } from '@/config/settings';
import { position } from '@/platform/position';
import { lastLocationFetchTimeStamp } from '../state/currentLocation/selectors';
import { getCurrentLocationSaga } from './getCurrentLocation';

/** Renews the position quietly: not if a fix came during the pause, nor if the phone would have to ask. */
export function* fetchLocationByDelay() {
  const pause = getFollowAnalyticsGeolocationFetchDelay();
  yield* delay(pause);
  const fixedAt = yield* select(lastLocationFetchTimeStamp);
  const isDue = fixedAt === null || Date.now() - fixedAt >= pause;
  if (isDue && (yield* call(position.isEnabled))) yield* getCurrentLocationSaga(false);
}
