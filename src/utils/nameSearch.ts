import { byText, normalizeString } from './text';

type Named = { name: string };

/** An iPhone types ’ where the name has ', and a copied text may have other blanks and dashes. */
const searchable = (text: string) =>
  normalizeString(text)
    .replace(/[\s\p{Pd}'’]+/gu, ' ')
    .trim()
    .toLowerCase();

/** By list: each is prepared once, not at every key press. */
const preparedLists = new WeakMap<readonly Named[], { searched: string; entry: Named }[]>();

/** The entries whose name holds the query, those that begin with it first. Case, accents, dashes and apostrophes don't count. */
export function findByName<Entry extends Named>(
  list: readonly Entry[],
  query: string,
  /** What is searched in place of the list itself. */
  entriesOf = (entries: readonly Entry[]): readonly Entry[] => entries,
): Entry[] {
  const prepared =
    preparedLists.get(list) ??
    entriesOf(list)
      .map((entry) => ({ searched: searchable(entry.name), entry }))
      .sort(byText(({ searched }) => searched));
  preparedLists.set(list, prepared);

  const wanted = searchable(query);
  const found = prepared.filter(({ searched }) => searched.includes(wanted));
  return [
    ...found.filter(({ searched }) => searched.startsWith(wanted)),
    ...found.filter(({ searched }) => !searched.startsWith(wanted)),
  ].map(({ entry }) => entry as Entry);
}
