import { type Location, LocationClass, LocationType } from '@/features/RoutePlanner/records';

/** For tests: a station is known by its code, any other place by its name alone. */
export const place = (name: string, type: LocationType = LocationType.TRAIN_STOP): Location => ({
  name,
  type,
  class: LocationClass.LOCATION,
  extId: type === LocationType.TRAIN_STOP ? `code of ${name}` : null,
});
