import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { isFavoriteTripsEnabled } from '@/config/settings';
import {
  fetchNextTripsSuccess,
  fetchPrevTripsSuccess,
  fetchTripSuccess,
  fetchTripsSuccess,
} from '@/features/RoutePlanner/state/trips/actions';
import { setAppState } from '@/store/app/actions';
import { catchUp, restore } from '@/store/restore';
import { takeEvery, takeLatest, takeLeadingPer } from '@/store/watch';
import * as actions from '../state/actions';
import { createTravelAlertSaga } from './createTravelAlert';
import { deleteTripAlert } from './deleteTripAlert';
import { fetchTravelAlerts } from './fetchTravelAlerts';
import { fetchTravelAlertTripSaga } from './fetchTravelAlertTrip';
import { checkSavedTripsToUpdate, checkSavedTripToUpdate } from './foundTrips';
import { followFavouritesSaga } from './openTrips';
import { checkRealtimeSubscriptionsSaga, checkRenderListDataSaga } from './overview';
import { syncTripsForTravelAlertsSaga } from './syncTrips';
import { toggleMuteTravelAlertSaga, updateTravelAlert } from './updateTravelAlert';

/** Favourites can be switched off from afar while the app runs. */
const ifEnabled =
  <Taken extends Action>(matches: (action: Action) => action is Taken) =>
  (action: Action): action is Taken =>
    matches(action) && isFavoriteTripsEnabled();

/** The saved state may come after the app is active, and another tab's favourites at any time. */
const bringsFavourites = (action: Action): action is Action =>
  (restore.match(action) || catchUp.match(action)) && action.payload?.travelAlerts !== undefined;

const asksForList = isAnyOf(actions.fetchTravelAlerts, setAppState);
const asksForSync = isAnyOf(
  setAppState,
  bringsFavourites,
  actions.fetchTravelAlerts,
  actions.syncTripsForTravelAlerts,
  actions.fetchTravelAlertsSuccess,
  actions.updateTravelAlertSuccess,
);
/** A sync shows what is stored before it asks anything, and each trip as it arrives. */
const changesList = isAnyOf(
  actions.checkRenderListData,
  actions.createFavoriteTripSuccess,
  actions.deleteTripAlertSuccess,
  actions.syncTripsForTravelAlertsPending,
  actions.setTripsForTravelAlerts,
  actions.setRefusalForTravelAlert,
  actions.syncTripsForTravelAlertsSuccess,
);
const bringsTrips = isAnyOf(fetchTripsSuccess, fetchPrevTripsSuccess, fetchNextTripsSuccess);

export function* favoritesSaga() {
  const fetching = new Set<string>();

  yield* takeEvery(ifEnabled(asksForList), fetchTravelAlerts, { until: actions.fetchTravelAlerts.match });
  yield* takeLeadingPer(
    ifEnabled(actions.createFavoriteTrip.match),
    ({ payload }) => payload.trip.ctxRecon,
    createTravelAlertSaga,
  );
  yield* takeEvery(ifEnabled(actions.updateTravelAlert.match), updateTravelAlert);
  yield* takeLeadingPer(ifEnabled(actions.deleteTripAlert.match), ({ payload }) => payload, deleteTripAlert);
  yield* takeLatest(ifEnabled(actions.toggleMuteTravelAlert.match), toggleMuteTravelAlertSaga);
  yield* takeLatest(actions.fetchTravelAlertTrip, fetchTravelAlertTripSaga);
  yield* takeEvery(ifEnabled(asksForSync), (action) => syncTripsForTravelAlertsSaga(fetching, action));
  yield* takeEvery(ifEnabled(changesList), checkRenderListDataSaga);
  yield* takeEvery(ifEnabled(changesList), followFavouritesSaga);
  yield* takeEvery(ifEnabled(bringsTrips), checkSavedTripsToUpdate);
  yield* takeEvery(ifEnabled(fetchTripSuccess.match), checkSavedTripToUpdate);
  yield* takeEvery(ifEnabled(actions.renderListData.match), checkRealtimeSubscriptionsSaga);
}
