import { createAction } from '@reduxjs/toolkit';
import { createFailureAction } from '@/errors/actions';
import type { Location } from '@/features/RoutePlanner/records';
import type { RecentLocation, SavedLocation } from '../../records';
import { LocationsActionTypes } from './constants';

export const searchLocation = createAction<string | { input: string; optional?: { maxNo: number } }>(
  LocationsActionTypes.SEARCH_LOCATION,
);
export const searchLocationPending = createAction(LocationsActionTypes.SEARCH_LOCATION_PENDING);
export const searchLocationSuccess = createAction<Location[]>(LocationsActionTypes.SEARCH_LOCATION_SUCCESS);
export const searchLocationFailure = createFailureAction(LocationsActionTypes.SEARCH_LOCATION_FAILURE);
export const resetSearchResults = createAction(LocationsActionTypes.RESET_SEARCH_DATA);

export const markLocationAsUsed = createAction<Location>(LocationsActionTypes.MARK_LOCATION_AS_USED);
export const setRecentUsedLocations = createAction<RecentLocation[]>(
  LocationsActionTypes.SET_RECENT_USED_LOCATION,
);

export const setFavoriteLocation = createAction<SavedLocation>(LocationsActionTypes.SET_FAVORITE_LOCATION);
export const deleteFavourites = createAction<SavedLocation>(LocationsActionTypes.REMOVE_FAVOURITE_ITEMS);
