import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { setterOf } from '@/store/setter';
import {
  type RoutePlannerParams,
  type RouteTripOptions,
  StartEndRouteOptions,
  TransportOptions,
} from '../../records';
import * as actions from './actions';

export type RoutePlannerState = {
  __version: number;
  params: RoutePlannerParams;
  options: RouteTripOptions;
  /** The contexts of the trips that bound the first batch of the last search. */
  limit: { departure: string | null; destination: string | null } | null;
  /** The kinds of transport follow the ends until the traveller chooses some. */
  autoDefineOptions: boolean;
  /** The traveller chose the time; until then every search is for now. */
  adjustedTime: boolean;
  /** The places that a link names are being looked up. */
  isReadingLink: boolean;
};

const noSearch: RoutePlannerParams = {
  departure: null,
  destination: null,
  date: null,
  searchForArrival: false,
};

const initialState: RoutePlannerState = {
  __version: 1,
  params: noSearch,
  options: {
    startTrip: StartEndRouteOptions.WALK,
    endTrip: StartEndRouteOptions.WALK,
    transferTime: 0,
    transportOptions: [TransportOptions.TRAIN],
    economic: 0,
  },
  limit: null,
  autoDefineOptions: true,
  adjustedTime: false,
  isReadingLink: false,
};

const withParams = (state: RoutePlannerState, params: Partial<RoutePlannerParams>): RoutePlannerState => ({
  ...state,
  params: { ...state.params, ...params },
});

const set = setterOf<RoutePlannerState>();

/** The search that the traveller is putting together. Every start begins with an empty one. */
export const routePlannerReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(actions.setRoutePlannerLocations, (state, { payload }) => withParams(state, payload))
    .addCase(actions.setRoutePlannerDeparture, (state, { payload }) =>
      withParams(state, { departure: payload.location }),
    )
    .addCase(actions.setRoutePlannerDestination, (state, { payload }) =>
      withParams(state, { destination: payload.location }),
    )
    .addCase(actions.swithRoutePlannerLocations, (state) =>
      withParams(state, { departure: state.params.destination, destination: state.params.departure }),
    )
    .addCase(actions.setRoutePlannerDate, (state, { payload: { adjustedTime, ...params } }) => ({
      ...withParams(state, params),
      adjustedTime,
    }))
    .addCase(actions.setRoutePlannerLocationsAndDate, (state, { payload: { adjustedTime, ...params } }) => ({
      ...state,
      params,
      adjustedTime,
    }))
    .addCase(actions.resetRoutePlannerConfig, (state, { payload }) => ({
      ...state,
      params: { ...noSearch, date: payload.now },
      adjustedTime: false,
    }))
    .addCase(actions.resetRoutePlannerLocations, set({ params: noSearch, adjustedTime: false }))
    .addCase(actions.setRoutePlannerLimit, (state, { payload }) => {
      state.limit = payload;
    })
    .addCase(actions.resetRoutePlannerLimit, set({ limit: null }))
    .addCase(actions.setRoutePlannerOptionsSuccess, (state, { payload }) => ({ ...state, options: payload }))
    .addCase(actions.toggleAutoSetOptions, (state, { payload }) => {
      state.autoDefineOptions = payload;
    })
    .addCase(actions.setRoutePlannerOptionsFromDeeplink, set({ isReadingLink: true }))
    .addMatcher(
      isAnyOf(actions.setRoutePlannerOptionsFromDeeplinkFailure, actions.changesEnds),
      set({ isReadingLink: false }),
    ),
);
