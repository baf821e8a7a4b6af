import { IconKeys } from '@/designSystem/icons/IconKeys';
import { normalizeString } from '@/utils/text';
import type { TicketingLocation } from '../records';

type Searchable = Pick<TicketingLocation, 'name' | 'type' | 'isChoosable' | 'synonyms'>;
type Candidate<Location> = { searched: string; location: Location };

const searchable = (text: string) => normalizeString(text).toLowerCase();

/** A list is prepared once, not at every key press. */
const candidatesByList = new WeakMap<readonly Searchable[], Candidate<Searchable>[]>();

/** A copy of a station for each of its synonyms, by name. No two are alike, so id and name tell rows apart. */
function candidatesOf<Location extends Searchable>(locations: readonly Location[]) {
  const candidates =
    candidatesByList.get(locations) ??
    locations
      .filter(({ type, name, isChoosable }) => type === 'STATION' && name && isChoosable)
      .flatMap((location) => [...new Set(location.synonyms)].map((name) => ({ ...location, name })))
      .filter(({ name }) => name)
      .map((location) => ({ searched: searchable(location.name), location }))
      .sort((one, other) => one.searched.localeCompare(other.searched));
  candidatesByList.set(locations, candidates);
  return candidates as Candidate<Location>[];
}

/**
 * The stations of which a synonym holds the query, each under that synonym; those that begin with it first.
 * Case, accents and hyphens don't count, nor do the first two arguments.
 */
export function filterAndSortTicketingLocations<Location extends Searchable>(
  _language: string,
  _otherLocations: readonly unknown[],
  locations: readonly Location[] | null | undefined,
  query: string,
): Location[] {
  const wanted = searchable(query);
  const found = candidatesOf(locations ?? []).filter(({ searched }) => searched.includes(wanted));
  return [
    ...found.filter(({ searched }) => searched.startsWith(wanted)),
    ...found.filter(({ searched }) => !searched.startsWith(wanted)),
  ].map(({ location }) => location);
}

/** Whatever its type, a place of ticket sales is drawn as a station. */
export const getIconNameLocationItem = (_location: TicketingLocation) => IconKeys.STATION;
