import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { agree } from '@/utils/text';
import type { Activation, PassChange, Receivable, Ride } from '../records';
import { getFirstDay } from './cell/days';
import { orderOf } from './orderStatus';
import { withPassTickets } from './watching';

/* What was asked of a pass may be done although its answer is lost. The pass itself tells, in the service's lists. */

/** What the service is asked for. */
export type Wish = Pick<PassChange, 'receivableId' | 'orderId' | 'rides'>;

/** A pass for one route names it on every ride, whichever way the traveller goes. */
export function wishFor({ pass, tripsOnPass, departureDate, ...ends }: Activation): Wish {
  const day = toDateString(departureDate);
  const [from, to] = pass.hasFixedJourney ? [] : [ends.departureLocation?.id, ends.destinationLocation?.id];
  const rides = tripsOnPass.map(({ firstname, lastname }) => ({ day, firstname, lastname, from, to }));
  return { receivableId: pass.id, orderId: orderOf(pass), rides };
}

const rideOf = (ticket: Receivable): Ride => ({
  day: getFirstDay(ticket),
  firstname: ticket.traveler?.firstname,
  lastname: ticket.traveler?.lastname,
  from: ticket.inputDeparture?.id,
  to: ticket.inputDestination?.id,
});

const isSameRide = (one: Ride, other: Ride) =>
  (['day', 'firstname', 'lastname', 'from', 'to'] as const).every((name) => agree(one[name], other[name]));

/** Whether one of the rides, or the very cancellation, is asked for again. */
export const isRepeated = (change: Wish, next: Wish): boolean =>
  change.rides.length === 0 || change.rides.some((ride) => next.rides.some((one) => isSameRide(ride, one)));

export function isMade(change: PassChange, receivables: readonly Receivable[]): boolean {
  const { receivableId, rides, ticketsBefore } = change;
  const found = receivables.flatMap(withPassTickets).find(({ id }) => id === receivableId);
  if (rides.length === 0) return !found || found.status === 'CANCELED';
  const issued = (found?.passTickets ?? []).filter(
    (ticket) => !ticketsBefore.includes(ticket.id) && rides.some((ride) => isSameRide(ride, rideOf(ticket))),
  );
  return issued.length >= rides.length;
}

/** Nothing that was sent takes longer to arrive. */
export const LONGEST_WAY_MS = 60_000;

/** What the service has told, of one order or of all. */
type Told = { receivables: readonly Receivable[]; askedAt: Instant; orderId?: string };

/** What the service does not know of by then has never reached it: that keeps nobody off the train. */
export const withoutLost = (changes: readonly PassChange[], { receivables, askedAt, orderId }: Told) =>
  changes.filter(
    (change) =>
      change.isTold ||
      (orderId && change.orderId !== orderId) ||
      Math.abs(askedAt - change.sentAt) < LONGEST_WAY_MS ||
      isMade(change, receivables),
  );
