import type { Instant } from '@/utils/dates/date';
import type { Trip } from '../records';
import { firstLeg, lastLeg } from './legs';
import { isPast } from './punctuality';
import { isSameTrip, replaceTrip } from './sameTrip';

/** The trips that had not left when they were last heard of. Of the others there is nothing new to hear. */
export const getTripsAhead = (trips: readonly Trip[], heardAt: Instant): Trip[] =>
  trips.filter((trip) => !isPast(firstLeg(trip).departure, heardAt));

/** Whether the planner has told of a trip by now, or has gone past it: backwards, when it searches by arrival. */
export function reaches(found: readonly Trip[], goal: Trip, searchForArrival: boolean): boolean {
  const [first, last] = [found[0], found.at(-1)];
  if (!first || !last) return false;
  const isPassed = searchForArrival ? getArrival(first) < getArrival(goal) : getStart(last) > getStart(goal);
  return isPassed || found.some((trip) => isSameTrip(trip, goal));
}

const getStart = ({ startTime }: Trip): Instant => startTime ?? 0;
const getArrival = (trip: Trip): Instant => lastLeg(trip).destination.time ?? 0;

/** A new trip takes its place by time, but only between others: pages go on from the ends of the list. */
function withNewTrip(rows: readonly Trip[], trip: Trip): readonly Trip[] {
  const start = getStart(trip);
  const position = rows.findIndex((row) => getStart(row) > start);
  if (position < 1 || getStart(rows[0] ?? trip) === start) return rows;
  const idx = Math.max(...rows.map((row) => row.idx ?? 0)) + 1;
  return [...rows.slice(0, position), { ...trip, idx }, ...rows.slice(position)];
}

/**
 * The list with what the planner has told anew, in the same rows. What has left stays, whether it was told of or not; a
 * trip to come that was asked for and not found is no longer offered.
 */
export function withRenewedTrips(
  listed: readonly Trip[],
  asked: readonly Trip[],
  found: readonly Trip[],
  now: Instant = Date.now(),
): Trip[] {
  const isGone = (row: Trip) => asked.includes(row) && !isPast(firstLeg(row).departure, now);
  return found
    .reduce((rows, trip) => replaceTrip(rows, trip) ?? withNewTrip(rows, trip), listed)
    .filter((row) => !isGone(row));
}
