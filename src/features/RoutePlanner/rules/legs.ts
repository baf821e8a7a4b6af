import type { Instant } from '@/utils/dates/date';
import { BusType, type Journey, JourneyType, type Location, LocationType, type Trip } from '../records';

export const firstLeg = ({ journeys }: Trip): Journey => journeys[0];

export const lastLeg = ({ journeys }: Trip): Journey => journeys.at(-1) ?? journeys[0];

/** With a vehicle: all else is the traveller's own way, or a change. */
export const isRide = ({ transport }: Journey): boolean => Boolean(transport);

export const isReplacementBus = ({ subType }: Journey): boolean => subType === BusType.REPLACEMENT_BUS;

/** A train, or the bus in its place: what a train ticket is for. */
export const isByRail = (leg: Journey): boolean => leg.type === JourneyType.TRAIN || isReplacementBus(leg);

/** A change of vehicle is a leg of its own, which goes nowhere. */
export const isTransfer = ({ type }: Journey): boolean => type === JourneyType.TRANSFER;

/** From one ride to the next, be it at the same stop or after a walk. */
export const getTransferCountTrip = ({ journeys }: Trip): number =>
  Math.max(0, journeys.filter(isRide).length - 1);

export const takesTrainTicket = ({ journeys }: Trip): boolean => journeys.some(isByRail);

export const tripHasTrain = (trip: Trip | null | undefined): boolean =>
  Boolean(trip?.journeys.some(({ type }) => type === JourneyType.TRAIN));

/** The stops of a vehicle's run at which the traveller stays on board. */
export function filterStopsBetweenRange(
  stops: readonly Location[] | undefined = [],
  departure: Location,
  destination: Location,
): Location[] {
  let isOnBoard = false;
  return stops.filter(({ extId }) => {
    if (extId !== departure.extId && extId !== destination.extId) return isOnBoard;
    isOnBoard = extId === departure.extId;
    return false;
  });
}

type NamedEnd = Pick<Location, 'extId' | 'name'>;
type NamedEnds = { departure: NamedEnd; destination: NamedEnd };

export function getDepartureAndDestinationFromTrip(trip: Trip): NamedEnds {
  const named = ({ extId, name }: Location) => ({ extId, name });
  return { departure: named(firstLeg(trip).departure), destination: named(lastLeg(trip).destination) };
}

const isStation = ({ type }: Location) => type === LocationType.TRAIN_STOP;

/** A train stops at stations only, known or not; the bus in its place may also stop in a street. */
const isAtStation = (leg: Journey, end: 'departure' | 'destination') =>
  leg.type === JourneyType.TRAIN || (isReplacementBus(leg) && isStation(leg[end]));

/** Where the ticket for a trip begins and ends: the ways to and from its trains need none, or another one. */
export function getTicketEnds({ journeys }: Trip): Pick<Journey, 'departure' | 'destination'> | null {
  const first = journeys.find((leg) => isAtStation(leg, 'departure'));
  const last = journeys.findLast((leg) => isAtStation(leg, 'destination'));
  return first && last ? { departure: first.departure, destination: last.destination } : null;
}

/** Where the ticket for a trip begins and ends, each code with the two zeros that sales write in front. */
export function getDepartureAndDestinationDetails(trip: Trip): NamedEnds | null {
  const ends = getTicketEnds(trip);
  const named = ({ extId, name }: Location) => ({ extId: extId && `00${extId}`, name });
  return ends && { departure: named(ends.departure), destination: named(ends.destination) };
}

/** When the first train leaves. The walk there may begin the day before, on which the ticket does not hold. */
export const leavesStationAt = (trip: Trip): Instant | null =>
  getTicketEnds(trip)?.departure.time ?? trip.startTime;
