import { popularStations } from '@/config/popularStations';
import { type Location, LocationClass, LocationType } from '@/features/RoutePlanner/records';
import { isLocationEqual } from '@/features/RoutePlanner/rules/places';
import type { LanguageCode } from '@/i18n/languages';

/** Written as the journey planner would find them. */
export const getMostUsedLocations = (language: LanguageCode): Location[] =>
  popularStations[language].map(({ code, name, coordinates }) => ({
    id: `A=1@O=${name}@L=00${code}@`,
    extId: code,
    name,
    coordinates,
    notes: [],
    type: LocationType.TRAIN_STOP,
    class: LocationClass.LOCATION,
  }));

export const isAmong = (places: readonly Location[], place: Location): boolean =>
  places.some((other) => isLocationEqual(other, place));

type Suggestions = Record<'favorites' | 'recent' | 'popular', readonly Location[]>;

/** A place is suggested only in the first list that has it; two tabs may each have made it a recent one. */
export function withoutRepeats({ favorites, recent, popular }: Suggestions): Suggestions {
  const newInRecent = recent.filter(
    (place, position) => !isAmong([...favorites, ...recent.slice(0, position)], place),
  );
  const newInPopular = popular.filter((place) => !isAmong([...favorites, ...newInRecent], place));
  return { favorites, recent: newInRecent, popular: newInPopular };
}

const ranks: Partial<Record<LocationType, number>> = {
  [LocationType.TRAIN_STOP]: 4,
  [LocationType.BUS_STOP]: 3,
  [LocationType.POI]: 2,
  [LocationType.ADR]: 1,
};
const rankOf = ({ type }: Location) => ranks[type] ?? 0;

/** Stations first, addresses last; within a kind the planner's order stays. */
export const sortByKind = (places: readonly Location[]): Location[] =>
  [...places].sort((one, other) => rankOf(other) - rankOf(one));
