import type { Trip } from '@/features/RoutePlanner/records';
import { getTrainNumbers, isSameConnection } from '@/features/RoutePlanner/rules/sameTrip';
import type { TravelAlertSubscription } from '../records';

type Trips = Readonly<Record<string, Trip>>;

/** Whether a subscription follows this very trip, on whatever day. It knows only trains and ends: its stored trip tells. */
export const followsTrip = (
  { trip: { id } }: TravelAlertSubscription,
  stored: Trip | undefined,
  trip: Trip,
): boolean => id === trip.ctxRecon || (stored !== undefined && isSameConnection(stored, trip));

export const findOwnSubscription = (
  subscriptions: readonly TravelAlertSubscription[],
  trips: Trips,
  trip: Trip,
): TravelAlertSubscription | undefined =>
  subscriptions.find((subscription) => followsTrip(subscription, trips[subscription.id], trip));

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
export const findSubscriptionForTrip = (
  subscriptions: readonly TravelAlertSubscription[],
  trips: Trips,
  trip: Trip,
): TravelAlertSubscription | undefined =>
  findOwnSubscription(subscriptions, trips, trip) ?? findSubscriptionsForTrip(subscriptions, trip)[0];
