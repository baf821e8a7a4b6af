import { isAnyOf } from '@reduxjs/toolkit';
import { takeEvery, takeLatest } from 'typed-redux-saga';
import { isRouterAction } from '@/navigation/actions';
import { setAppState } from '@/store/app/actions';
import { takeLatestPer, until } from '@/utils/latestWins';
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
} from '../state/trips/actions';
import { fetchJourneyDetailsSaga } from './fetchJourneyDetails';
import { fetchOpenTripSaga } from './fetchTrip';
import { forgetClosedTripsSaga, syncOpenTripSaga, syncTripStateSaga } from './openTrips';
import { checkRoutePlannerOptions } from './options';
import { getNextTripsSaga, getPrevTripsSaga } from './pages';
import { setRoutePlannerOptionsFromDeepLink } from './searchLink';
import { getTripsSaga } from './searchTrips';

const replacesList = isAnyOf(dropsSearch, fetchTripsPending, fetchTripsSuccess);

export function* tripsSaga() {
  yield* takeLatest(fetchTrips.match, until(dropsSearch, getTripsSaga));
  yield* takeLatest(fetchNextTrips.match, until(replacesList, getNextTripsSaga));
  yield* takeLatest(fetchPrevTrips.match, until(replacesList, getPrevTripsSaga));
  yield* takeLatestPer(fetchTrip.match, ({ payload }) => payload.route, fetchOpenTripSaga);
  yield* takeLatestPer(fetchJourneyDetails.match, ({ payload }) => payload.id, fetchJourneyDetailsSaga);
  yield* takeEvery(fetchTripSuccess.match, syncTripStateSaga);
  yield* takeLatest(setAppState.match, syncOpenTripSaga);
  yield* takeEvery(isRouterAction, forgetClosedTripsSaga);
}

export function* routePlannerSaga() {
  yield* takeLatest(setRoutePlannerOptions.match, checkRoutePlannerOptions);
  yield* takeLatest(setRoutePlannerOptionsFromDeeplink.match, setRoutePlannerOptionsFromDeepLink);
}
