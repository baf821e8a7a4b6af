import { createSelector } from '@reduxjs/toolkit';
import { getCurrentLanguage } from '@/store/app/selectors';
import type { RootState } from '@/store/state';
import { getMostUsedLocations } from '../../rules/placeLists';

const inOrder = <Entry extends { index: number }>(entries: Record<string, Entry>) =>
  Object.values(entries).sort((one, other) => one.index - other.index);

export const isLoading = (state: RootState) => state.locations.isLoading;
export const getAllLocations = (state: RootState) => state.locations.data;
export const getError = (state: RootState) => state.locations.error;

export const getRecentUsedLocations = createSelector(
  (state: RootState) => state.locations.recentUsedLocations,
  (entries) => inOrder(entries),
);

export const getFavorites = createSelector(
  (state: RootState) => state.locations.savedLocations,
  (entries) => inOrder(entries),
);

/** Home and Work may be without one. */
export const getFavoritePlaces = createSelector(getFavorites, (favorites) =>
  favorites.flatMap(({ location }) => location ?? []),
);

export const getMostPopularLocations = createSelector(getCurrentLanguage, getMostUsedLocations);
