import { type Resolvers, serviceError } from '../graphql';

/** The zones lie in a row, in the order of their numbers. */
const stops = [
  { id: 101, name: 'Torvimel Halle aux Grains', zone: 1 },
  { id: 102, name: 'Torvimel Pont des Ébranes', zone: 1 },
  { id: 201, name: 'Mundrave Église', zone: 2 },
  { id: 202, name: 'Obrinde Quatre-Saules', zone: 2 },
  { id: 301, name: 'Trelloux-Haut Belvédère', zone: 3 },
  { id: 302, name: 'Trelloux-Haut École', zone: 3 },
  { id: 401, name: 'Jelmaro Place du Guet', zone: 4 },
  { id: 402, name: 'Jelmaro Tannerie', zone: 4 },
];

export const tecStops: Resolvers = {
  /** A stop reaches the others of its zone and those of the zones beside it. */
  tecStops: ({ departure }: { departure?: number | null }) => {
    if (!departure) return stops;
    const from = stops.find(({ id }) => id === departure);
    if (!from) throw serviceError('BAD_USER_INPUT', `No stop has the id ${departure}.`);
    return stops.filter((stop) => stop !== from && Math.abs(stop.zone - from.zone) <= 1);
  },
};
