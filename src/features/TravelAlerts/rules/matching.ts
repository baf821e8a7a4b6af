import type { Location, Trip } from '@/features/RoutePlanner/records';
import { getDepartureAndDestinationFromTrip } from '@/features/RoutePlanner/rules/legs';
import { getTrainNumbers } from '@/features/RoutePlanner/rules/sameTrip';
import type { TravelAlertSubscription } from '../records';

type End = Pick<Location, 'extId' | 'name'>;
type Ends = { departure: End; destination: End };

/** An address has no code, and is known by its name. */
const isSameEnd = (one: End, other: End) => (one.extId || one.name) === (other.extId || other.name);

export const hasSameEnds = (one: Ends, other: Ends): boolean =>
  isSameEnd(one.departure, other.departure) && isSameEnd(one.destination, other.destination);

/** Whether it is this very trip that is followed, on whatever day: the same trains and the same two ends. */
export function followsTrip({ trip: { trains, metadata } }: TravelAlertSubscription, trip: Trip): boolean {
  const numbers = getTrainNumbers(trip.journeys);
  return (
    numbers.length > 0 &&
    numbers.join() === trains.map(({ trainNumber }) => trainNumber).join() &&
    hasSameEnds(metadata, getDepartureAndDestinationFromTrip(trip))
  );
}

/** The subscriptions that hold every train of the trip, and maybe more. */
export function findSubscriptionsForTrip(
  subscriptions: readonly TravelAlertSubscription[],
  trip: Trip,
): TravelAlertSubscription[] {
  const numbers = getTrainNumbers(trip.journeys);
  if (numbers.length === 0) return [];
  return subscriptions.filter(({ trip: { trains } }) =>
    numbers.every((number) => trains.some(({ trainNumber }) => trainNumber === number)),
  );
}

/** The trip's own subscription, or else the first that holds its trains. */
export function findSubscriptionForTrip(
  subscriptions: readonly TravelAlertSubscription[],
  trip: Trip,
): TravelAlertSubscription | undefined {
  const found = findSubscriptionsForTrip(subscriptions, trip);
  return found.find((subscription) => followsTrip(subscription, trip)) ?? found[0];
}
