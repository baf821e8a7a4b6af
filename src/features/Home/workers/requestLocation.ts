import { call, put, select } from 'typed-redux-saga';
import { checkLocationPermission, requestLocationPermission } from '@/services/permissions';
import { setLocationStatus } from '@/store/app/actions';
import { getLocationStatus } from '@/store/app/selectors';

/** Whether the app may know the position. If not, the traveller is asked, where the phone still does that. */
export function* requestLocationSaga() {
  if ((yield* select(getLocationStatus)) === 'granted') return true;
  const answer = yield* call(requestLocationPermission);
  yield* put(setLocationStatus(answer === 'granted' ? answer : yield* call(checkLocationPermission)));
  return answer === 'granted';
}
