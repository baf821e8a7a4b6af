import { isAnyOf } from '@reduxjs/toolkit';
import { isRouterAction } from '@/navigation/actions';
import { takeEvery, takeLatest, takeLatestPer } from '@/store/watch';
import { setRoutePlannerOptions, setRoutePlannerOptionsFromDeeplink } from '../state/routeplanner/actions';
import {
  dropsSearch,
  fetchJourneyDetails,
  fetchNextTrips,
  fetchPrevTrips,
  fetchTrip,
  fetchTripSuccess,
  fetchTrips,
  fetchTripsPending,
  fetchTripsSuccess,
  renewTrips,
} from '../state/trips/actions';
import { fetchJourneyDetailsSaga } from './fetchJourneyDetails';
import { fetchOpenTripSaga } from './fetchTrip';
import { forgetClosedTripsSaga, syncTripStateSaga } from './openTrips';
import { checkRoutePlannerOptions } from './options';
import { getNextTripsSaga, getPrevTripsSaga } from './pages';
import { renewTripsSaga } from './renewTrips';
import { setRoutePlannerOptionsFromDeepLink } from './searchLink';
import { searchOnArrivalSaga } from './searchOnArrival';
import { getTripsSaga } from './searchTrips';

const replacesList = isAnyOf(dropsSearch, fetchTripsPending, fetchTripsSuccess);
/** What the traveller asks goes before what the app asks by itself. */
const changesList = isAnyOf(replacesList, fetchNextTrips, fetchPrevTrips);

export function* tripsSaga() {
  yield* takeLatest(fetchTrips, getTripsSaga, { until: dropsSearch });
  yield* takeLatest(renewTrips, renewTripsSaga, { until: changesList });
  yield* takeLatest(fetchNextTrips, getNextTripsSaga, { until: replacesList });
  yield* takeLatest(fetchPrevTrips, getPrevTripsSaga, { until: replacesList });
  yield* takeLatestPer(fetchTrip, ({ payload }) => payload.route, fetchOpenTripSaga);
  yield* takeLatestPer(fetchJourneyDetails, ({ payload }) => payload.id, fetchJourneyDetailsSaga);
  yield* takeEvery(fetchTripSuccess, syncTripStateSaga);
  yield* takeEvery(isRouterAction, forgetClosedTripsSaga);
  yield* takeEvery(isRouterAction, searchOnArrivalSaga);
}

export function* routePlannerSaga() {
  yield* takeLatest(setRoutePlannerOptions, checkRoutePlannerOptions);
  yield* takeLatest(setRoutePlannerOptionsFromDeeplink, setRoutePlannerOptionsFromDeepLink);
}
