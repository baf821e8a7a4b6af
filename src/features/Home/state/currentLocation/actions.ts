import { createAction } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import type { CurrentLocationModel } from '../../records';
import { CurrentLocationActionTypes } from './constants';

/** Asks for one fix. It always ends in `setCurrentLocation` or `getCurrentLocationFailure`. */
export const getCurrentLocation = createAction(CurrentLocationActionTypes.GET_CURRENT_LOCATION);

export const setCurrentLocation = createAction(
  CurrentLocationActionTypes.SET_CURRENT_LOCATION,
  (fix: CurrentLocationModel) => ({
    payload: fix,
    meta: { arrivedAt: Date.now() },
  }),
);

export const getCurrentLocationFailure = createAction(
  CurrentLocationActionTypes.GET_CURRENT_LOCATION_FAILURE,
  (error: OrvelError) => ({ payload: undefined, error }),
);

/** Asks for a fresh position a little later, when the app has had time to come back. */
export const fetchLocationAfterDelay = createAction(CurrentLocationActionTypes.FETCH_LOCATION_AFTER_DELAY);
