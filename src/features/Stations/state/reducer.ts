import { type ActionReducerMapBuilder, createReducer } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import { storage } from '@/platform/storage';
import { apartIn, type Kept, listOf, whole } from '@/store/kept';
import { hasMembers, isListOf, isNumber, isText, optional, orNull } from '@/utils/checks';
import type { Instant } from '@/utils/dates/date';
import type { Freshness } from '@/utils/freshness';
import type { BoardRequest, BoardStamps, Station, StationBoardEntry } from '../records';
import * as actions from './actions';

/** Its age is that of the trains from its start: those of later pages may be younger. */
export type Board = BoardStamps &
  Freshness & {
    /** Whose board it is. */
    UicCode: Station['extId'];
    /** What the trains were asked from: a refresh moves it only with its answer. */
    startTime: Instant;
    /** Null until the service has answered. */
    entries: readonly StationBoardEntry[] | null;
    /** While the search for them goes on, and after another question has broken it off: the next renewal makes up for it. */
    lacksLateTrains?: boolean;
    /** What the traveller has asked for. */
    pending: 'start' | 'laterPage' | null;
    /** Of what the traveller has asked for, until there is an answer. */
    error: OrvelError | null;
  };

export type StationsState = {
  stations: Station[];
  timestampLastStationsSync: Instant | null;
  /** These two are of the list's sync alone. */
  loading: boolean;
  error: OrvelError | null;
  departures: Board | null;
  arrivals: Board | null;
  favouriteStations: Station[];
  /** The newest first. */
  recents: Station[];
  pickedTrain: StationBoardEntry | null;
  isLoadingDetails: boolean;
};

const initialState: StationsState = {
  stations: [],
  timestampLastStationsSync: null,
  loading: false,
  error: null,
  departures: null,
  arrivals: null,
  favouriteStations: [],
  recents: [],
  pickedTrain: null,
  isLoadingDetails: false,
};

type Coordinates = NonNullable<Station['coordinates']>;

const isStation = hasMembers<Station>({
  id: isText,
  extId: orNull(isText),
  name: isText,
  synonyms: optional(isListOf(isText)),
  coordinates: orNull(hasMembers<Coordinates>({ latitude: isNumber, longitude: isNumber })),
});

/** Not the boards: they are old within minutes. */
export const keptOfStations: Kept<StationsState> = {
  stations: apartIn(storage, whole(isListOf(isStation))),
  timestampLastStationsSync: whole(orNull(isNumber)),
  favouriteStations: listOf(isStation, ({ extId, id }) => extId ?? id),
  recents: whole(isListOf(isStation)),
};

type Builder = ActionReducerMapBuilder<StationsState>;

const followSync = (builder: Builder) =>
  builder
    .addCase(actions.stationFetch, (state) => ({ ...state, loading: true, error: null }))
    .addCase(actions.stationFetchSuccess, (state, { payload }) => ({ ...state, ...payload, loading: false }))
    .addCase(actions.stationFetchFail, (state, { payload }) => ({
      ...state,
      error: payload,
      loading: false,
    }));

function asked(board: Board | null, question: BoardRequest): Board | null {
  const { UicCode, fromDate, askedAt, isLaterPage, byItself } = question;
  if (byItself) return board && { ...board, askedAt };
  const held = board?.entries && board.UicCode === UicCode ? board : null;
  return {
    ...(held ?? { UicCode, startTime: fromDate, entries: null }),
    askedAt: isLaterPage ? held?.askedAt : askedAt,
    pending: isLaterPage ? 'laterPage' : 'start',
    error: null,
  };
}

/** A board that has been cleared meanwhile, or has become another station's, takes no answer. */
function answered(board: Board | null, answer: actions.BoardAnswer, entries: Board['entries']): Board | null {
  const { UicCode, fromDate, isLaterPage, requestDate, lastUpdate, heardAt, lacksLateTrains } = answer;
  if (board?.UicCode !== UicCode) return board;
  const start = isLaterPage ? {} : { startTime: fromDate, heardAt, failures: 0, lacksLateTrains };
  return { ...board, ...start, entries, requestDate, lastUpdate, pending: null, error: null };
}

function failed(board: Board | null, error: OrvelError): Board | null {
  if (!board) return null;
  const { pending, failures = 0 } = board;
  return {
    ...board,
    pending: null,
    error: pending ? error : board.error,
    failures: pending === 'laterPage' ? failures : failures + 1,
  };
}

const followBoards = (builder: Builder) =>
  builder
    .addCase(actions.stationDepartureFetch, (state, { payload }) => ({
      ...state,
      departures: asked(state.departures, payload),
    }))
    .addCase(actions.stationDepartureFetchSuccess, (state, { payload }) => ({
      ...state,
      departures: answered(state.departures, payload, payload.departures),
    }))
    .addCase(actions.stationDepartureFetchFail, (state, { payload }) => ({
      ...state,
      departures: failed(state.departures, payload),
    }))
    .addCase(actions.stationArrivalFetch, (state, { payload }) => ({
      ...state,
      arrivals: asked(state.arrivals, payload),
    }))
    .addCase(actions.stationArrivalsFetchSuccess, (state, { payload }) => ({
      ...state,
      arrivals: answered(state.arrivals, payload, payload.arrivals),
    }))
    .addCase(actions.stationArrivalFetchFail, (state, { payload }) => ({
      ...state,
      arrivals: failed(state.arrivals, payload),
    }))
    .addCase(actions.stationResultClear, (state, { payload: dac }) => {
      if (dac !== 'ARRIVALS') state.departures = null;
      if (dac !== 'DEPARTURES') state.arrivals = null;
    })
    .addCase(actions.stationBoardGoOn, (state, { payload: { dac, ...rest } }) => {
      const board = dac === 'DEPARTURES' ? state.departures : state.arrivals;
      if (board) Object.assign(board, rest);
    });

const followLookup = (builder: Builder) =>
  builder
    .addCase(actions.fetchTrainDetails, (state, { payload }) => ({
      ...state,
      pickedTrain: payload.trainData,
    }))
    .addCase(actions.loadingTrainDetails, (state, { payload }) => ({ ...state, isLoadingDetails: payload }));

const mostRecents = 3;

const holds = (stations: readonly Station[], { extId }: Station) =>
  stations.some((station) => station.extId === extId);

const followChoices = (builder: Builder) =>
  builder
    .addCase(actions.addFavouriteStations, (state, { payload }) =>
      holds(state.favouriteStations, payload)
        ? state
        : { ...state, favouriteStations: [...state.favouriteStations, payload] },
    )
    .addCase(actions.removeFavouriteStations, (state, { payload }) => {
      state.favouriteStations = state.favouriteStations.filter(({ extId }) => extId !== payload.extId);
    })
    .addCase(actions.addRecentStations, (state, { payload }) =>
      holds(state.recents, payload)
        ? state
        : { ...state, recents: [payload, ...state.recents].slice(0, mostRecents) },
    );

/** The stations and the boards of one. The sync, each board and a train's lookup never disturb each other. */
export const stationsReducer = createReducer(initialState, (builder) => {
  for (const follow of [followSync, followBoards, followLookup, followChoices]) follow(builder);
});
