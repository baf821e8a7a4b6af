import type { Coordinates, Location, SavedLocationTemplate } from '@/features/RoutePlanner/records';

/** The device's position as a place. */
export type CurrentLocationModel = Location & { coordinates: Coordinates };

/** A favourite place: one tile of the home screen. */
export type SavedLocation = {
  id: string;
  /** Favourites are listed by it, counted from 1. */
  index: number;
  /** Only Home and Work have one; they are there before the traveller has given them a place and a name. */
  template?: SavedLocationTemplate;
  location?: Location;
  name?: string;
};

/** A place that the traveller has searched for; the newest has the index 0. */
export type RecentLocation = { id: string; index: number; location: Location };

/** A point on the touch table, from its top left corner. */
export type Point = { x: number; y: number };
