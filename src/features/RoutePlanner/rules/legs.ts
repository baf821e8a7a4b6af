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

/** The first and the last station of a trip, their codes with the two zeros that sales write in front. */
export function getDepartureAndDestinationDetails({ journeys }: Trip): NamedEnds | null {
  const first = journeys.map(({ departure }) => departure).find(isStation);
  const last = journeys.map(({ destination }) => destination).findLast(isStation);
  const named = ({ extId, name }: Location) => ({ extId: `00${extId}`, name });
  return first && last ? { departure: named(first), destination: named(last) } : null;
}

/** When a trip leaves its first station. The walk there may begin the day before, on which its ticket does not hold. */
export const leavesStationAt = ({ journeys, startTime }: Trip): Instant | null =>
  journeys.find(({ departure }) => isStation(departure))?.departure.time ?? startTime;
