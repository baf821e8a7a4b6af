/*
 * Finds places by a typed name, in Dutch or French, whatever the accents, capitals or punctuation.
 * Both sides are cut into plain words, then compared from an exact match down to a mere part of
 * the name.
 */
import { allPlaces } from '../network/network';
import type { Place } from '../network/places';

const kindsInOrder: Place['kind'][] = ['station', 'stop', 'address', 'sight'];

const wordsOf = (text: string): string[] =>
  text
    .normalize('NFD')
    .replace(/\p{Mark}/gu, '')
    .toLowerCase()
    .match(/[\p{Letter}\p{Number}+]+/gu) ?? [];

/** The lower, the better; a name that does not fit at all is infinitely far off. */
const distance = (typed: string[], name: string) => {
  const words = wordsOf(name);
  const [wanted, whole] = [typed.join(''), words.join('')];
  if (whole === wanted) return 0;
  if (whole.startsWith(wanted)) return 1;
  if (typed.every((part) => words.some((word) => word.startsWith(part)))) return 2;
  return whole.includes(wanted) ? 3 : Number.POSITIVE_INFINITY;
};

export const placesNamed = (input: string) => {
  const typed = wordsOf(input);
  // Without this, blank input would fit every place, since each name starts with an empty text.
  if (typed.length === 0) return [];
  // The kind goes before the closeness: a station that merely contains the text precedes a sight
  // of exactly that name.
  return allPlaces
    .map((place) => ({
      place,
      rank: kindsInOrder.indexOf(place.kind),
      off: Math.min(distance(typed, place.names.nl), distance(typed, place.names.fr)),
    }))
    .filter(({ off }) => Number.isFinite(off))
    .sort((one, other) => one.rank - other.rank || one.off - other.off)
    .map(({ place }) => place);
};
