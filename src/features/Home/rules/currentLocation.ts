import { type Location, LocationClass, LocationType } from '@/features/RoutePlanner/records';

/** "Wherever I am": a search with such an end gets a fresh fix first. */
export const getCurrentLocationModel = (): Location => ({
  type: LocationType.CURRENT_LOCATION,
  class: LocationClass.LOCATION,
});
