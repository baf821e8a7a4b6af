import { put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { getCurrentLocationSaga } from '@/features/Home/workers/getCurrentLocation';
import type { Location } from '../records';
import { setRoutePlannerDate, setRoutePlannerLocations } from '../state/routeplanner/actions';
import { fetchTripsSuccess } from '../state/trips/actions';
import { getSearchedParams } from '../state/trips/selectors';
import { composeWay, tripsPerSearch } from './options';
import { findTrips, isHere } from './searchTrips';

/** Where the traveller is by now, for an end that stands for their position. */
function* upToDate(end: Location | null) {
  if (!end || !isHere(end)) return end;
  const position = yield* getCurrentLocationSaga(false);
  if (!position) throw new OrvelError(ErrorTypes.RP_FETCH_TRIPS_ERROR, { category: ErrorCategories.UNKNOWN });
  return position;
}

/** Makes the search for "now" once more, by itself. Until its answer is there, the screen stays as it is. */
export function* searchAnew() {
  const { departure, destination } = yield* select(getSearchedParams);
  const searched = {
    departure: yield* upToDate(departure),
    destination: yield* upToDate(destination),
    date: Date.now(),
    searchForArrival: false,
  };
  const { options, ...ends } = yield* composeWay(searched);
  const optional = { ...options, date: searched.date, searchForArrival: false, numF: tripsPerSearch };
  const list = yield* findTrips({ ...ends, optional });
  yield* put(setRoutePlannerLocations(searched.departure, searched.destination));
  yield* put(setRoutePlannerDate(searched.date, searched.searchForArrival, false));
  yield* put(fetchTripsSuccess(list, searched));
}
