/*
 * Finds the trips of one day that fit a wish. Stops around both ends are joined to the rides that
 * ridesTowards works out backwards from the destination, and each match becomes a trip. If the
 * whole way can be made by own means, such trips are mixed in, after dropping rides that are no
 * quicker. What remains is thinned out by comparing departure, arrival and number of rides.
 */
import { minute, momentOf } from '../clock';
import type { Place } from '../network/places';
import { type Run, runsOn } from '../timetable/runs';
import { type OwnWay, ownWay, type Reach, stopsAround } from './ownWay';
import { type Ride, ridesTowards } from './rides';
import { runsOf, type Step, type Trip } from './trip';

export type Wish = {
  from: Place;
  to: Place;
  firstMile: Reach;
  lastMile: Reach;
  allows: (run: Run) => boolean;
  leastChangeTime: number;
  /** Otherwise a slower trip counts too when it has fewer changes. */
  fastestOnly: boolean;
};

const tripFrom = ({ from, to }: Wish, first: OwnWay, ride: Ride, lastStops: OwnWay[]): Trip => {
  // The traveller's own way is a step only if the first stop is not the starting place itself. The
  // linked rides follow; walks between them are left to legsOf.
  const steps: Step[] = first.place === from ? [] : [{ by: first.by, from, to: first.place }];
  for (let next: Ride | undefined = ride; next; next = next.next) steps.push(next);
  const last = lastStops.find(({ place }) => place === steps.at(-1)?.to);
  if (last && last.place !== to) steps.push({ by: last.by, from: last.place, to });
  // The ride's arrival already includes the way from the last stop, so only the first stretch
  // still has to be counted.
  return { departure: ride.departure - first.takes, arrival: ride.arrival, steps };
};

/** One can set out at any time; every quarter of an hour gives the list something to page through. */
const tripsWithoutRide = ({ from, to }: Wish, { by, takes }: OwnWay, day: string): Trip[] =>
  Array.from({ length: 19 * 4 }, (_, quarter) => {
    // Gives 76 departures, from 05:00 to 23:45 (75 quarters are 18 hours 45 minutes).
    const departure = momentOf(day, '05:00') + quarter * 15 * minute;
    return { departure, arrival: departure + takes, steps: [{ by, from, to }] };
  });

const unbeaten = (trips: Trip[], fastestOnly: boolean) => {
  // Going from the latest departure back, whatever is already kept leaves no earlier than the trip
  // at hand, so departures need no further comparing. This breaks if the sort order changes.
  const latestFirst = trips
    .map((trip) => ({ ...trip, rides: runsOf(trip).length }))
    .sort(
      (one, other) =>
        other.departure - one.departure || one.arrival - other.arrival || one.rides - other.rides,
    );
  const kept: typeof latestFirst = [];
  for (const trip of latestFirst) {
    // A kept trip 08:00-09:00 with two rides beats 07:50-09:05 with two. With one ride the latter
    // stays, unless only the fastest count.
    const isBeaten = kept.findLast(
      ({ arrival, rides }) => arrival <= trip.arrival && (fastestOnly || rides <= trip.rides),
    );
    if (!isBeaten) kept.push(trip);
  }
  return kept;
};

/** Every trip worth making with the runs of one day, whatever the hour. */
export const tripsOfDay = (wish: Wish, day: string): Trip[] => {
  const firstStops = stopsAround(wish.from, wish.firstMile);
  const lastStops = stopsAround(wish.to, wish.lastMile);
  const trips = ridesTowards(lastStops, runsOn(day).filter(wish.allows), wish.leastChangeTime).flatMap(
    (rides) =>
      firstStops.flatMap((first) =>
        (rides.get(first.place) ?? []).map((ride) => tripFrom(wish, first, ride, lastStops)),
      ),
  );
  const betweenStations = wish.from.kind === 'station' && wish.to.kind === 'station';
  // Between two stations no such trip is offered. Otherwise the reach comes from the start, or
  // from the destination if the start is a station.
  const direct =
    !betweenStations &&
    ownWay(wish.from, wish.to, wish.from.kind === 'station' ? wish.lastMile : wish.firstMile);
  if (!direct) return unbeaten(trips, wish.fastestOnly);
  // With 25 minutes by own means, a trip of 25 minutes goes and one of 24 stays.
  const quicker = trips.filter(({ departure, arrival }) => arrival - departure < direct.takes);
  return unbeaten([...quicker, ...tripsWithoutRide(wish, direct, day)], wish.fastestOnly);
};
