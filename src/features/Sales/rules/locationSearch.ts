import { IconKeys } from '@/designSystem/icons/IconKeys';
import { findByName } from '@/utils/nameSearch';
import type { TicketingLocation } from '../records/products';

type Searchable = Pick<TicketingLocation, 'name' | 'type' | 'isChoosable' | 'synonyms'>;

/** A copy of a station for each of its synonyms, by name. No two are alike, so id and name tell rows apart. */
const underEachName = <Location extends Searchable>(locations: readonly Location[]) =>
  locations
    .filter(({ type, name, isChoosable }) => type === 'STATION' && name && isChoosable)
    .flatMap((location) => [...new Set(location.synonyms)].map((name) => ({ ...location, name })))
    .filter(({ name }) => name);

/** The stations of which a synonym holds the query, each under that synonym. The first two arguments don't count. */
export const filterAndSortTicketingLocations = <Location extends Searchable>(
  _language: string,
  _otherLocations: readonly unknown[],
  locations: readonly Location[] | null | undefined,
  query: string,
): Location[] => findByName(locations ?? [], query, underEachName);

/** Whatever its type, a place of ticket sales is drawn as a station. */
export const getIconNameLocationItem = (_location: TicketingLocation) => IconKeys.STATION;
