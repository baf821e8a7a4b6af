import { takeLatest } from '@/store/watch';
import { fetchTravelAlertTrip } from '../state/actions';
import { fetchTravelAlertTripSaga } from './fetchTravelAlertTrip';

export function* favoritesSaga() {
  yield* takeLatest(fetchTravelAlertTrip, fetchTravelAlertTripSaga);
}
