import { createAction } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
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

export const getCurrentLocationFailure = createFailureAction(
  CurrentLocationActionTypes.GET_CURRENT_LOCATION_FAILURE,
);

/** Asks for a fresh position a little later, when the app has had time to come back. */
export const fetchLocationAfterDelay = createAction(CurrentLocationActionTypes.FETCH_LOCATION_AFTER_DELAY);
