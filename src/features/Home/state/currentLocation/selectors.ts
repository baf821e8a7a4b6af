import type { RootState } from '@/store/state';

export const getCurrentLocationReducer = (state: RootState) => state.currentLocation;

export const isFetchingCurrentLocation = (state: RootState) =>
  getCurrentLocationReducer(state).fetchingLocation;
export const getCurrentLocationError = (state: RootState) => getCurrentLocationReducer(state).error !== null;
export const lastLocationFetchTimeStamp = (state: RootState) =>
  getCurrentLocationReducer(state).timeStampLastLocationUpdate;
export const lastLocationCoordinates = (state: RootState) =>
  getCurrentLocationReducer(state).lastFetchLocation?.coordinates ?? null;
