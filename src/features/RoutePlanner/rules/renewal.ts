import type { Instant } from '@/utils/dates/date';
import type { Trip } from '../records';
import { firstLeg, lastLeg } from './legs';
import { getExpectedTime, isPast } from './punctuality';
import { isSameTrip } from './sameTrip';

/** The trips that had not left when they were last heard of. Of the others there is nothing new to hear. */
export const getTripsAhead = (trips: readonly Trip[], heardAt: Instant): Trip[] =>
  trips.filter((trip) => !isPast(firstLeg(trip).departure, heardAt));

/** When the last of these trips has arrived, as far as is known. */
export const getEndOf = (trips: readonly Trip[]): Instant =>
  Math.max(...trips.map((trip) => getExpectedTime(lastLeg(trip).destination) ?? getStart(trip)));

/**
 * Whether the planner has told of all these trips by now, or has gone past them: backwards, when it searches by arrival. It
 * may go by departures all the same, and tell of a slow train later than of those that overtake it.
 */
export function reaches(found: readonly Trip[], trips: readonly Trip[], searchForArrival: boolean): boolean {
  const [first, last, goal] = [found[0], found.at(-1), searchForArrival ? trips[0] : trips.at(-1)];
  if (!first || !last || !goal) return false;
  const isPassed = searchForArrival
    ? getArrival(first) < getArrival(goal) && getStart(first) < getStart(goal)
    : getStart(last) > getStart(goal);
  // Two buses may leave in the same minute.
  const countGoals = (among: readonly Trip[]) => among.filter((trip) => isSameTrip(trip, goal)).length;
  return isPassed || countGoals(found) >= countGoals(trips);
}

const getStart = ({ startTime }: Trip): Instant => startTime ?? 0;
const getArrival = (trip: Trip): Instant => lastLeg(trip).destination.time ?? 0;

const isOwnAnswer = (row: Trip, answer: Trip) => row.ctxRecon === answer.ctxRecon && isSameTrip(row, answer);

/** The planner counts each answer from 0, and the list tells its rows apart by these numbers. */
export const getFreeIdx = (rows: readonly Trip[]): number =>
  Math.max(-1, ...rows.map(({ idx }) => idx ?? 0)) + 1;

/** A new trip takes its place by time, but only between others: pages go on from the ends of the list. */
function withNewTrip(rows: Trip[], trip: Trip): Trip[] {
  const start = getStart(trip);
  const position = rows.findIndex((row) => getStart(row) > start);
  const isKnown = rows.some((row) => isOwnAnswer(row, trip));
  if (isKnown || position < 1 || getStart(rows[0] ?? trip) === start) return rows;
  return [...rows.slice(0, position), { ...trip, idx: getFreeIdx(rows) }, ...rows.slice(position)];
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
  // Each row takes one answer, first that with its own context.
  const others = found.filter((trip) => !listed.some((row) => isOwnAnswer(row, trip)));
  const takeOther = (row: Trip) => {
    const position = others.findIndex((trip) => isSameTrip(row, trip));
    return position < 0 ? undefined : others.splice(position, 1)[0];
  };
  const rows = listed.map((row) => {
    const answer = found.find((trip) => isOwnAnswer(row, trip)) ?? takeOther(row);
    return answer ? { ...answer, idx: row.idx } : row;
  });
  const isGone = (row: Trip) => asked.includes(row) && !isPast(firstLeg(row).departure, now);
  return others.reduce(withNewTrip, rows).filter((row) => !isGone(row));
}
