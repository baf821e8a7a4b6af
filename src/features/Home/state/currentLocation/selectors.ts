import type { RootState } from '@/store/state';

export const isFetchingCurrentLocation = (state: RootState) => state.currentLocation.fetchingLocation;
export const getCurrentLocationError = (state: RootState) => state.currentLocation.error !== null;
export const lastLocationFetchTimeStamp = (state: RootState) =>
  state.currentLocation.timeStampLastLocationUpdate;
export const lastLocationCoordinates = (state: RootState) =>
  state.currentLocation.lastFetchLocation?.coordinates ?? null;
