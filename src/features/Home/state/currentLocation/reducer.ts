import { createReducer } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import type { Instant } from '@/utils/dates/date';
import { metresBetween } from '@/utils/distance';
import type { CurrentLocationModel } from '../../records';
import { getCurrentLocation, getCurrentLocationFailure, setCurrentLocation } from './actions';

export type CurrentLocationState = {
  fetchingLocation: boolean;
  /** Why the last fix failed; held until one succeeds. */
  error: OrvelError | null;
  /** When the last fix arrived, whether or not it moved the position. */
  timeStampLastLocationUpdate: Instant | null;
  lastFetchLocation: CurrentLocationModel | null;
};

const initialState: CurrentLocationState = {
  fetchingLocation: false,
  error: null,
  timeStampLastLocationUpdate: null,
  lastFetchLocation: null,
};

/** The fixes of a phone that lies still wander by this many metres. */
const wandering = 15;

/** Where the traveller is. Where they were at the last run says nothing about that. */
export const currentLocationReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(getCurrentLocation, (state) => {
      state.fetchingLocation = true;
    })
    .addCase(setCurrentLocation, ({ lastFetchLocation: kept }, { payload: fix, meta }) => ({
      fetchingLocation: false,
      error: null,
      timeStampLastLocationUpdate: meta.arrivedAt,
      lastFetchLocation: kept && metresBetween(kept.coordinates, fix.coordinates) <= wandering ? kept : fix,
    }))
    .addCase(getCurrentLocationFailure, (state, { error }) => ({ ...state, fetchingLocation: false, error })),
);
