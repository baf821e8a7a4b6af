import type { PassChange, Receivable, Ride } from '@/features/Sales/records/orders';
import { isSameStation } from '@/features/Sales/rules/stations';
import { getFirstDay } from '@/features/Sales/rules/validity';
import type { Instant } from '@/utils/dates/date';
import { agree } from '@/utils/text';
import { isUsed } from './filters';
import { withPassTickets } from './watching';

/* What was asked of a pass may be done although its answer is lost. The pass itself tells, in the service's lists. */

/** A change that is not sent yet. */
export type NewPassChange = Pick<PassChange, 'receivableId' | 'orderId' | 'rides'>;

const rideOf = (ticket: Receivable): Ride => ({
  day: getFirstDay(ticket),
  firstname: ticket.traveler?.firstname,
  lastname: ticket.traveler?.lastname,
  from: ticket.inputDeparture?.id,
  to: ticket.inputDestination?.id,
});

const isSameRide = (one: Ride, other: Ride) =>
  (['day', 'firstname', 'lastname'] as const).every((name) => agree(one[name], other[name])) &&
  (['from', 'to'] as const).every((end) => isSameStation(one[end], other[end]));

/** Whether one of the rides is asked for again, and could be spent twice. */
export const isRepeated = (change: NewPassChange, next: NewPassChange): boolean =>
  change.rides.some((ride) => next.rides.some((one) => isSameRide(ride, one)));

/** The rides that are left over once each of the others has taken its own. */
function ridesBeside(others: readonly Ride[], rides: readonly Ride[]): Ride[] {
  const left = [...rides];
  for (const other of others) {
    const place = left.findIndex((ride) => isSameRide(ride, other));
    if (place >= 0) left.splice(place, 1);
  }
  return left;
}

/** Whether they differ in nothing but the traveller. */
const isSameJourney = (one: Ride, other: Ride): boolean =>
  isSameRide({ ...one, firstname: undefined, lastname: undefined }, other);

/** By their names. Whoever shares one with somebody before them, or with one of the others, is told apart by a number. */
export function nameRiders(rides: readonly Ride[], others: readonly Ride[] = []): string {
  const names = [...others, ...rides].map(({ firstname, lastname }) =>
    [firstname, lastname].filter(Boolean).join(' '),
  );
  return names
    .map((name, place) => {
      const number = names.slice(0, place).filter((before) => before === name).length + 1;
      return name && number > 1 ? `${name} (${number})` : name;
    })
    .slice(others.length)
    .filter(Boolean)
    .join(', ');
}

/**
 * What the traveller has of what they chose. When an earlier change has turned up in its place, that can be the rides
 * of some travellers, or nothing yet: then an alert has told what is left, and the form may send it. Nothing yet is also
 * what they have after a no to whether it is to be sent.
 */
export type Outcome = 'made' | 'madeForSome' | 'notYet';

function getOutcome(left: readonly Ride[], chosen: readonly Ride[]): Outcome {
  if (left.length === 0) return 'made';
  return left.length < chosen.length ? 'madeForSome' : 'notYet';
}

type Comparison = {
  outcome: Outcome;
  /** Those without a ride of this journey, when others have one. Who was refused is not among them: that is told. */
  namesWithoutRide?: string;
  /** Whether those that are made are for another day or way than what is left. */
  isAnotherJourney?: boolean;
};

/** What earlier changes, found to be made, leave of the rides that are chosen now. */
export function compareWithMade(made: readonly PassChange[], { rides }: NewPassChange): Comparison {
  const activated = made.flatMap((change) => change.rides);
  const refused = made.flatMap((change) => change.refused ?? []);
  const left = ridesBeside(activated, rides);
  const outcome = getOutcome(left, rides);
  const untold = ridesBeside(refused, left);
  if (untold.length === 0) return { outcome };
  const others = [...activated, ...refused].filter((ride) => untold.some((one) => isSameJourney(one, ride)));
  if (others.length === 0) return { outcome, isAnotherJourney: true };
  return { outcome, namesWithoutRide: nameRiders(untold, others) };
}

/** Those of the rides for which the pass has had a ticket since the traveller saw it. Its ride may have been given back. */
export function ridesTakenSince(seen: Receivable, pass: Receivable, rides: readonly Ride[]): Ride[] {
  const isNew = (ticket: Receivable) =>
    isUsed(ticket) && !seen.passTickets.some(({ id }) => id === ticket.id);
  const left = ridesBeside(pass.passTickets.filter(isNew).map(rideOf), rides);
  return rides.filter((ride) => !left.includes(ride));
}

/** Whether the ticket is for one of these rides. */
export const isTicketFor = (rides: readonly Ride[]) => (ticket: Receivable) =>
  rides.some((ride) => isSameRide(ride, rideOf(ticket)));

const findIn = (receivables: readonly Receivable[], { receivableId }: NewPassChange) =>
  receivables.flatMap(withPassTickets).find(({ id }) => id === receivableId);

/** The rides for which the pass has no new ticket. */
function missingRides(change: PassChange, receivables: readonly Receivable[]): Ride[] {
  const missing = [...change.rides];
  for (const ticket of findIn(receivables, change)?.passTickets ?? []) {
    const isIts = (ride: Ride) => isSameRide(ride, rideOf(ticket));
    // Each new ticket is for one of them, even where it leaves out for whom.
    if (!change.ticketsBefore.includes(ticket.id) && change.rides.some(isIts))
      missing.splice(Math.max(missing.findIndex(isIts), 0), 1);
  }
  return missing;
}

export function isMade(change: PassChange, receivables: readonly Receivable[]): boolean {
  if (change.rides.length > 0) return missingRides(change, receivables).length === 0;
  const day = findIn(receivables, change);
  return !day || day.status === 'CANCELED';
}

/** What there is of a change when nothing more can come of it: all, the rides of some travellers, or nothing. */
export function settled(change: PassChange, receivables: readonly Receivable[]): PassChange[] {
  if (isMade(change, receivables)) return [change];
  const refused = missingRides(change, receivables);
  const rides = change.rides.filter((ride) => !refused.includes(ride));
  return rides.length > 0 ? [{ ...change, rides, refused }] : [];
}

/** Nothing that was sent takes longer to arrive. */
export const LONGEST_WAY_MS = 60_000;

/** What the service has told, of one order or of all. */
type Told = { receivables: readonly Receivable[]; askedAt: Instant; orderId?: string };

/** What the service does not know of by then has never reached it: that keeps nobody off the train. */
export const withoutLost = (changes: readonly PassChange[], { receivables, askedAt, orderId }: Told) =>
  changes.flatMap((change) =>
    change.isTold ||
    (orderId && change.orderId !== orderId) ||
    Math.abs(askedAt - change.sentAt) < LONGEST_WAY_MS
      ? change
      : settled(change, receivables),
  );
