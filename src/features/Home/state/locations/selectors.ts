import { createSelector } from '@reduxjs/toolkit';
import { getCurrentLanguage } from '@/store/app/selectors';
import type { RootState } from '@/store/state';
import { getMostUsedLocations } from '../../rules/placeLists';
import { toRawPlace } from '../../rules/rawPlaces';

const inOrder = <Entry extends { index: number }>(entries: Record<string, Entry>) =>
  Object.values(entries).sort((one, other) => one.index - other.index);

export const getLocationReducer = (state: RootState) => state.locations;

export const isLoading = (state: RootState) => getLocationReducer(state).isLoading;
export const getAllLocations = (state: RootState) => getLocationReducer(state).data;
export const getError = (state: RootState) => getLocationReducer(state).error;

export const getRawMappedSearches = createSelector(
  getAllLocations,
  (places) => places?.map(toRawPlace) ?? null,
);

export const getRecentUsedLocations = createSelector(
  (state: RootState) => getLocationReducer(state).recentUsedLocations,
  (entries) => inOrder(entries),
);

export const getSavedLocationsById = (state: RootState) => getLocationReducer(state).savedLocations;

export const getFavorites = createSelector(getSavedLocationsById, (entries) => inOrder(entries));

/** Home and Work may be without one. */
export const getFavoritePlaces = createSelector(getFavorites, (favorites) =>
  favorites.flatMap(({ location }) => location ?? []),
);

export const getMostPopularLocations = createSelector(getCurrentLanguage, getMostUsedLocations);
