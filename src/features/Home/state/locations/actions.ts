import { createAction } from '@reduxjs/toolkit';
import type { OrvelError } from '@/errors/OrvelError';
import type { Location } from '@/features/RoutePlanner/records';
import type { RecentLocation, SavedLocation } from '../../records';

export const searchLocation = createAction<string | { input: string; optional?: { maxNo: number } }>(
  'ORVEL/SEARCH_LOCATION',
);
export const searchLocationPending = createAction('ORVEL/SEARCH_LOCATION_PENDING');
export const searchLocationSuccess = createAction<Location[]>('ORVEL/SEARCH_LOCATION_SUCCESS');
export const searchLocationFailure = createAction('ORVEL/SEARCH_LOCATION_FAILURE', (error: OrvelError) => ({
  payload: undefined,
  error,
}));
export const resetSearchResults = createAction('ORVEL/RESET_SEARCH_DATA');

export const markLocationAsUsed = createAction<Location>('ORVEL/MARK_LOCATION_AS_USED');
export const setRecentUsedLocations = createAction<RecentLocation[]>('ORVEL/SET_RECENT_USED_LOCATION');

export const setFavoriteLocation = createAction<SavedLocation>('ORVEL/SET_FAVORITE_LOCATION');
export const deleteFavourites = createAction<SavedLocation>('ORVEL/REMOVE_FAVOURITE_ITEMS');
