import { minute } from '../clock';
import { allPlaces } from '../network/network';
import { metresBetween, type Place } from '../network/places';

export const means = ['walk', 'bike', 'car'] as const;

export type Means = (typeof means)[number];

/** How many metres the traveller will go by each means; 0 for not at all. */
export type Reach = Record<Means, number>;

/** A stretch that travellers cover by themselves, to or from `place`. */
export type OwnWay = { place: Place; by: Means; takes: number };

const paces: Record<Means, { metresPerMinute: number; minutesToPark: number }> = {
  walk: { metresPerMinute: 75, minutesToPark: 0 },
  bike: { metresPerMinute: 250, minutesToPark: 2 },
  car: { metresPerMinute: 600, minutesToPark: 5 },
};

export const timeBy = (by: Means, from: Place, to: Place) =>
  (Math.ceil(metresBetween(from, to) / paces[by].metresPerMinute) + paces[by].minutesToPark) * minute;

export const isStop = ({ kind }: Place) => kind === 'station' || kind === 'stop';

/** By the simplest means that reaches so far, if any does. */
export const ownWay = (from: Place, place: Place, reach: Reach): OwnWay | undefined => {
  const by = means.find((one) => reach[one] > 0 && metresBetween(from, place) <= reach[one]);
  return by && { place, by, takes: timeBy(by, from, place) };
};

const stops = allPlaces.filter(isStop);

const acrossTheSquare: Reach = { walk: 300, bike: 0, car: 0 };

const neighbours = new Map(
  stops.map((from) => [from, stops.flatMap((stop) => ownWay(from, stop, acrossTheSquare) ?? [])]),
);

/** The stop itself, and the station or city stop next to it. */
export const neighboursOf = (stop: Place) => neighbours.get(stop) ?? [];

/** Where a trip from or to this end may meet its vehicle. Who names a station means that station. */
export const stopsAround = (end: Place, reach: Reach): OwnWay[] => {
  const nextDoor = neighboursOf(end);
  if (end.kind === 'station') return nextDoor;
  const further = stops
    .filter((stop) => !nextDoor.some(({ place }) => place === stop))
    .flatMap((stop) => ownWay(end, stop, reach) ?? [])
    // There is no room to park at a city stop.
    .filter(({ place, by }) => by === 'walk' || place.kind === 'station');
  return [...nextDoor, ...further];
};
