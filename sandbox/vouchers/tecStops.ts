/*
 * Lays out a partner's bus stops and answers which can be reached from a departure. The stops are
 * built once from towns and places, and a stop's zone is its town's place in the row.
 */
import { type Resolvers, serviceError } from '../graphql';

/** Each town is a zone of its own, and the zones lie in a row. */
const towns = [
  'Torvimel',
  'Mundrave',
  'Obrinde-sur-Lisse',
  'Trelloux-Haut',
  'Trelloux-Bas',
  'Jelmaro',
  'Ébranes-la-Vallée',
  'Grauvère',
  'Sainte-Olvire',
  'Quaremble',
  'Pommerésie',
  'Vieux-Dornac',
  'Hélissart',
  'Marlonne',
  'Fosse-aux-Hêtres',
  'Bois-Gravel',
  'Cordémont',
  'Ruisselande',
  'Tannevoye',
  'Wérimont',
  'Ambreuil',
  'Ulvigny',
  'Noirétang',
  'Yvernelle',
];

const places = [
  'Halle aux Grains',
  'Église',
  'Pont des Ébranes',
  'Place du Guet',
  'École',
  'Belvédère',
  'Tannerie',
  'Cimetière',
  'Château d’Eau',
  'Gare des Bus',
  'Quatre-Saules',
  'Hôtel de Ville',
];

/**
 * Ids begin with the zone: place 2 of town 3 is 100 * 3 + 2 = 302. With twelve places to a town
 * the ids can't collide.
 */
const stops = towns.flatMap((town, row) =>
  places.map((place, number) => ({
    id: 100 * (row + 1) + number + 1,
    name: `${town} ${place}`,
    zone: row + 1,
  })),
);

/**
 * Compared as text, so 301 and '301' find the same stop.
 */
export const stopWithId = (id: unknown) => stops.find((stop) => String(stop.id) === String(id));

/** A ticket holds in a zone and in one beside it. */
export const areInReach = (zone: number, other: number) => Math.abs(zone - other) <= 1;

export const isZone = (zone: number) => zone >= 1 && zone <= towns.length;

export const tecStops: Resolvers = {
  tecStops: ({ departure }: { departure?: number | null }) => {
    // Without a departure every stop is offered.
    if (!departure) return stops;
    const from = stopWithId(departure);
    if (!from) throw serviceError('BAD_USER_INPUT', `No stop has the id ${departure}.`);
    return stops.filter((stop) => stop !== from && areInReach(stop.zone, from.zone));
  },
};
