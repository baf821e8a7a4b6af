import {
  getTravelAlertsPollingIntervalForLeap,
  getTravelAlertsPollingIntervalForRealltime,
  isTravelAlertsPollingEnabled,
} from '@/config/settings';
import type { Trip } from '@/features/RoutePlanner/records';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { getDiffInMinutes } from '@/utils/dates/difference';
import { toDateString } from '@/utils/dates/format';
import { unique } from '@/utils/list';
import type { TravelAlertSubscription } from '../records';
import { getNextTravelDate } from './activeDays';
import { getPollingWindow, getRealtimeWindow, isRealtimeTrip } from './realtime';
import { getNextPlannedDate } from './weekPlanning';

/** A subscription, with its trip as far as that has been fetched. */
export type Favourite = { subscription: TravelAlertSubscription; trip?: Trip; fetchedAt?: Instant };

/** The day for which a favourite is to hold its trip. */
export const getTargetDay = ({ subscription, trip }: Favourite, now: Instant): string =>
  toDateString(
    getNextTravelDate(subscription, trip, getRealtimeWindow(now)) ??
      getNextPlannedDate(subscription, now) ??
      now,
  );

/** The planned day that follows. What does not repeat has only those of the coming week. */
export function getDayAfter(day: string, favourite: Favourite, now: Instant): string | undefined {
  const next = getTargetDay(favourite, readDate(day).add(1, 'day').valueOf());
  return favourite.subscription.isRecurrent || daysFrom(readDate(now), readDate(next)) < 7 ? next : undefined;
}

/** The planned days from the first on until its weekday comes again: a strike can last for most of a week. */
export function getDaysToAskFor(first: string, favourite: Favourite, now: Instant): string[] {
  const days = [first];
  let next = getDayAfter(first, favourite, now);
  while (next && daysFrom(readDate(first), readDate(next)) <= 7) {
    days.push(next);
    next = getDayAfter(next, favourite, now);
  }
  return days;
}

export const holdsTripOf = (day: string, { trip }: Favourite): boolean =>
  trip !== undefined && readDate(trip.startTime).isSame(day, 'day');

function isPollDue({ trip, fetchedAt }: Favourite, now: Instant): boolean {
  if (!isTravelAlertsPollingEnabled() || !isRealtimeTrip(trip, getPollingWindow(now))) return false;
  const interval = isRealtimeTrip(trip, getRealtimeWindow(now))
    ? getTravelAlertsPollingIntervalForRealltime()
    : getTravelAlertsPollingIntervalForLeap();
  return fetchedAt === undefined || getDiffInMinutes(now, fetchedAt) >= interval;
}

/** Those with the trip of another day, then those with none, then those whose live times have grown old. */
export function getFavouritesToSync(favourites: readonly Favourite[], now: Instant): Favourite[] {
  const isOnWrongDay = (favourite: Favourite) =>
    favourite.trip && !holdsTripOf(getTargetDay(favourite, now), favourite);
  return [
    ...favourites.filter(isOnWrongDay),
    ...favourites.filter(({ trip }) => !trip),
    ...favourites.filter((favourite) => isPollDue(favourite, now)),
  ].filter(unique);
}

/** The trip of an earlier day is old news. */
export const isNewsFor = (held: Trip | undefined, found: Trip): boolean =>
  !held || daysFrom(readDate(held.startTime), readDate(found.startTime)) >= 0;
