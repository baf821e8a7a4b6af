/** A place's name without accents and hyphens, as travellers type it. Upper and lower case stay. */
export const normalizeString = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/-/g, ' ');

const { compare } = new Intl.Collator();

/** Sorts by a text, as the phone's language does. `localeCompare` makes a collator anew for each two. */
export const byText =
  <Entry>(textOf: (entry: Entry) => string) =>
  (one: Entry, other: Entry): number =>
    compare(textOf(one), textOf(other));

const plain = (text: string) => normalizeString(text).replace(/\s/g, '').toLowerCase();

/** Whether both name the same, but for capitals, accents and blanks. A text that is left out speaks against nothing. */
export const agree = (told: string | null | undefined, asked: string | null | undefined): boolean =>
  !told || !asked || plain(told) === plain(asked);

/** "BRASK-ONDRE" as "Brask-Ondre". */
export function toCamelCase(text: string): string;
export function toCamelCase(text: string | null | undefined): string | undefined;
export function toCamelCase(text: string | null | undefined) {
  return text?.replace(
    /[\p{L}\p{M}\p{N}_]+/gu,
    (word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase(),
  );
}
