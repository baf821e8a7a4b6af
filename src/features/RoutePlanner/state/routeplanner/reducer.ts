import { createReducer } from '@reduxjs/toolkit';
import { resetRoutePlannerLocations } from './actions';

type SearchParameters = { searchForArrival: boolean; departure: null; destination: null };
type RoutePlannerState = { error: unknown; searchParameters: SearchParameters };

const noSearch: SearchParameters = { searchForArrival: false, departure: null, destination: null };
const initialState: RoutePlannerState = { error: null, searchParameters: noSearch };

export const routePlannerReducer = createReducer(initialState, (builder) =>
  builder.addCase(resetRoutePlannerLocations, (state) => ({
    ...state,
    error: null,
    searchParameters: noSearch,
  })),
);
