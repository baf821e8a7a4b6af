import { isRouterAction } from '@/navigation/actions';
import { takeLatest } from '@/store/watch';
import {
  fetchTrainDetails,
  stationArrivalFetch,
  stationDepartureFetch,
  stationFetch,
} from '../state/actions';
import { fetchArrivalsSaga, fetchDeparturesSaga } from './fetchBoard';
import { fetchStationsSaga } from './fetchStations';
import { fetchTrainDetailsSaga } from './fetchTrainDetails';

export function* stationSaga() {
  yield* takeLatest(stationFetch, fetchStationsSaga);
  yield* takeLatest(stationDepartureFetch, fetchDeparturesSaga);
  yield* takeLatest(stationArrivalFetch, fetchArrivalsSaga);
  // A traveller who has moved on is not pulled back.
  yield* takeLatest(fetchTrainDetails, fetchTrainDetailsSaga, { until: isRouterAction });
}
