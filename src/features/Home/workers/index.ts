import { takeEvery, takeLatest } from '@/store/watch';
import { fetchLocationAfterDelay, getCurrentLocation } from '../state/currentLocation/actions';
import { markLocationAsUsed, searchLocation } from '../state/locations/actions';
import { fetchLocationByDelay } from './fetchLocationByDelay';
import { getCurrentLocationSaga } from './getCurrentLocation';
import { markLocationAsUsedSaga } from './markLocationAsUsed';
import { searchLocationSaga } from './searchLocation';

export function* currentLocationSaga() {
  yield* takeEvery(getCurrentLocation, () => getCurrentLocationSaga(true));
  yield* takeEvery(fetchLocationAfterDelay, fetchLocationByDelay);
}

export function* searchSaga() {
  yield* takeLatest(markLocationAsUsed, markLocationAsUsedSaga);
  yield* takeLatest(searchLocation, searchLocationSaga);
}
