import type { TicketingLocation } from '@/features/Sales/records/products';
import { metresBetween } from '@/utils/distance';
import { byText } from '@/utils/text';
import type { Station } from '../records';

type Position = { latitude: number; longitude: number };

export const stationsAmong = (locations: readonly TicketingLocation[]): Station[] =>
  locations
    .filter(({ type }) => type === 'STATION')
    .map(({ coordinates, ...station }) => ({
      ...station,
      coordinates: coordinates
        ? { ...coordinates, latitude: coordinates.lat, longitude: coordinates.lon }
        : null,
    }));

export const sortedByName = (stations: readonly Station[]): Station[] =>
  [...stations].sort(byText(({ name }) => name));

/** Those whose place is known, in the same order. */
export const withDistances = (stations: readonly Station[], from: Position): Station[] =>
  stations.flatMap((station) =>
    station.coordinates ? [{ ...station, distance: metresBetween(from, station.coordinates) }] : [],
  );

/** The nearest first. A traveller on the move asks this all the time, so the others are neither copied nor sorted. */
export function nearestStations(stations: readonly Station[], from: Position, count: number): Station[] {
  const nearest: (Station & { distance: number })[] = [];
  for (const station of stations) {
    if (!station.coordinates) continue;
    const distance = metresBetween(from, station.coordinates);
    const place = nearest.findLastIndex((other) => other.distance <= distance) + 1;
    if (place < count) nearest.splice(place, 0, { ...station, distance });
    if (nearest.length > count) nearest.pop();
  }
  return nearest;
}
