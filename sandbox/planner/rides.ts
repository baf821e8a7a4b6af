import type { Moment } from '../clock';
import type { Place } from '../network/places';
import type { Run } from '../timetable/runs';
import { neighboursOf, type OwnWay } from './ownWay';
import { type Step, timeToChangeAt } from './trip';

/** Getting on a vehicle, and all that follows; `arrival` is at the traveller's destination. */
export type Ride = Step & { departure: Moment; arrival: Moment; next?: Ride };

/** The rides worth taking from each stop, in order of time. */
export type Rides = Map<Place, Ride[]>;

/** The best that remains to do for somebody who gets off at a stop at a moment. */
type Onward = (stop: Place, moment: Moment) => Pick<Ride, 'arrival' | 'next'> | undefined;

const mostRides = 5;

/** Without those that another one beats by leaving later and arriving no later. */
const worthTaking = (rides: Ride[]) => {
  const kept: Ride[] = [];
  for (const ride of rides.sort(
    (one, other) => other.departure - one.departure || one.arrival - other.arrival,
  )) {
    if (ride.arrival < (kept.at(-1)?.arrival ?? Number.POSITIVE_INFINITY)) kept.push(ride);
  }
  return kept.reverse();
};

const ridesBefore = (onward: Onward, runs: readonly Run[]): Rides => {
  const rides: Rides = new Map();
  for (const run of runs) {
    let best: Pick<Ride, 'to' | 'arrival' | 'next'> | undefined;
    for (const { place, arrival, departure } of run.stops.toReversed()) {
      if (best) {
        if (!rides.has(place)) rides.set(place, []);
        rides
          .get(place)
          ?.push({ by: run, from: place, departure, to: best.to, arrival: best.arrival, next: best.next });
      }
      const rest = onward(place, arrival);
      // Of two equal stops to get off at the earlier one wins, so that nobody rides there and back.
      if (rest && (!best || rest.arrival <= best.arrival))
        best = { to: place, arrival: rest.arrival, next: rest.next };
    }
  }
  return new Map([...rides].map(([stop, all]) => [stop, worthTaking(all)]));
};

const changingTo =
  (rides: Rides, leastTime: number): Onward =>
  (stop, moment) => {
    let best: Ride | undefined;
    for (const { place, takes } of neighboursOf(stop)) {
      const ready = moment + Math.max(leastTime, takes + timeToChangeAt(place));
      const ride = rides.get(place)?.find(({ departure }) => departure >= ready);
      if (ride && (!best || ride.arrival < best.arrival)) best = ride;
    }
    return best && { arrival: best.arrival, next: best };
  };

/** Works back from the destination: first what gets there in one ride, then in two, and so on. */
export const ridesTowards = (lastStops: OwnWay[], runs: readonly Run[], leastChangeTime: number) => {
  const rounds: Rides[] = [];
  let onward: Onward = (stop, moment) => {
    const last = lastStops.find(({ place }) => place === stop);
    return last && { arrival: moment + last.takes };
  };
  while (rounds.length < mostRides) {
    const rides = ridesBefore(onward, runs);
    rounds.push(rides);
    onward = changingTo(rides, leastChangeTime);
  }
  return rounds;
};
