import { createSelector } from '@reduxjs/toolkit';
import { popularStations } from '@/config/popularStations';
import { type Location, LocationClass, LocationType } from '@/features/RoutePlanner/records';
import { getCurrentLanguage } from '@/store/app/selectors';
import type { RootState } from '@/store/state';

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

/** Written as the journey planner would find them. */
export const getMostPopularLocations = createSelector(getCurrentLanguage, (language) =>
  popularStations[language].map(
    ({ code, name, coordinates }): Location => ({
      id: `A=1@O=${name}@L=00${code}@`,
      extId: code,
      name,
      coordinates,
      notes: [],
      type: LocationType.TRAIN_STOP,
      class: LocationClass.LOCATION,
    }),
  ),
);
