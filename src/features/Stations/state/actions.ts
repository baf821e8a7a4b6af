import { createAction } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import type { Instant } from '@/utils/dates/date';
import type { BoardRequest, BoardStamps, Dac, Station, StationBoardEntry } from '../records';
import * as types from './constants';

export const stationFetch = createAction(types.STATION_FETCH);
export const stationFetchSuccess = createAction<{ stations: Station[]; timestampLastStationsSync: Instant }>(
  types.STATION_FETCH_SUCCESS,
);
export const stationFetchFail = createAction<OrvelError>(types.STATION_FETCH_FAIL);

/** Comes with all trains that the board holds from now on. */
export type BoardAnswer = BoardRequest & BoardStamps & { heardAt: Instant; lacksLateTrains?: boolean };

export const stationDepartureFetch = createAction<BoardRequest>(types.STATION_DEPARTURE_FETCH);
export const stationDepartureFetchSuccess = createAction<
  BoardAnswer & { departures: readonly StationBoardEntry[] }
>(types.STATION_DEPARTURE_FETCH_SUCCESS);
export const stationDepartureFetchFail = createAction<OrvelError>(types.STATION_DEPARTURE_FETCH_FAIL);

export const stationArrivalFetch = createAction<BoardRequest>(types.STATION_ARRIVAL_FETCH);
export const stationArrivalsFetchSuccess = createAction<
  BoardAnswer & { arrivals: readonly StationBoardEntry[] }
>(types.STATION_ARRIVAL_FETCH_SUCCESS);
export const stationArrivalFetchFail = createAction<OrvelError>(types.STATION_ARRIVAL_FETCH_FAIL);

/** Empties the board that is named, or both. */
export const stationResultClear = createAction<Dac | undefined>(types.STATION_RESULTS_CLEAR);
/** Lets a board begin at a later time, with the trains that have not left by then. */
export const stationBoardGoOn = createAction<{
  dac: Dac;
  startTime: Instant;
  entries: readonly StationBoardEntry[];
}>(types.STATION_BOARD_GO_ON);

export const addFavouriteStations = createAction<Station>(types.ADD_FAVOURITE_STATIONS);
export const removeFavouriteStations = createAction<Station>(types.REMOVE_FAVOURITE_STATIONS);
export const addRecentStations = createAction<Station>(types.ADD_RECENTS_STATIONS);

/** Looks a train of a board up, and opens it as a trip. */
export const fetchTrainDetails = createAction<{ trainData: StationBoardEntry }>(types.TRAIN_DETAILS);
export const loadingTrainDetails = createAction<boolean>(types.LOADING_DETAILS);
