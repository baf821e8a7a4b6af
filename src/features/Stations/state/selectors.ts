import { createSelector } from '@reduxjs/toolkit';
import { lastLocationCoordinates } from '@/features/Home/state/currentLocation/selectors';
import type { RootState } from '@/store/state';
import { getDiffInMinutes } from '@/utils/dates/difference';
import type { Dac, Station, StationBoardEntry } from '../records';
import { isArrival, keyOfTrain } from '../rules/board';
import { nearestStations, sortedByName } from '../rules/stationList';

export const stations = (state: RootState) => state.stations.stations;
export const isStationsLoading = (state: RootState) => state.stations.loading;
export const hasStationsSyncFailed = (state: RootState) => state.stations.error !== null;
export const getRecents = (state: RootState) => state.stations.recents;

export const stationsAlphabetical = createSelector(stations, sortedByName);

/** The nearest first, each with its distance; all of them unless a count is given. */
export const stationsFromUser = createSelector(
  [stations, lastLocationCoordinates, (_: RootState, count = Number.POSITIVE_INFINITY) => count],
  (all, position, count) => (position ? nearestStations(all, position, count) : []),
);

const favourites = (state: RootState) => state.stations.favouriteStations;

export const getFavouriteStations = createSelector(favourites, sortedByName);

export const isFavouriteStation = (state: RootState, { extId }: Station) =>
  favourites(state).some((favourite) => favourite.extId === extId);

export function shouldAutoSyncStations(state: RootState): boolean {
  const lastSync = state.stations.timestampLastStationsSync;
  return lastSync === null || Math.abs(getDiffInMinutes(Date.now(), lastSync)) >= 1;
}

/** Why there is no list of stations; null when there is one, be it empty. */
export function whyNoStations(state: RootState): 'loading' | 'failed' | null {
  const { loading, error, timestampLastStationsSync } = state.stations;
  if (stations(state).length > 0) return null;
  if (error) return 'failed';
  return loading || timestampLastStationsSync === null ? 'loading' : null;
}

export const stationDepartureEntries = (state: RootState) => state.stations.departures?.entries;
export const stationArrivalEntries = (state: RootState) => state.stations.arrivals?.entries;

/** A board is there for its own station only. */
export function getBoard(state: RootState, dac: Dac, UicCode: Station['extId']) {
  const board = dac === 'DEPARTURES' ? state.stations.departures : state.stations.arrivals;
  return board?.UicCode === UicCode ? board : null;
}

/** Also when there has been news of it meanwhile. */
export function isOpeningTrain(
  { stations: { isLoadingDetails, pickedTrain } }: RootState,
  train: StationBoardEntry,
) {
  const dac = isArrival(train) ? 'ARRIVALS' : 'DEPARTURES';
  return isLoadingDetails && pickedTrain !== null && keyOfTrain(pickedTrain, dac) === keyOfTrain(train, dac);
}
