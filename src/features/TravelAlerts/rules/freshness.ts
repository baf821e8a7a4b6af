import {
  getTravelAlertsPollingIntervalForLeap,
  getTravelAlertsPollingIntervalForRealltime,
  isTravelAlertsPollingEnabled,
} from '@/config/settings';
import type { Trip } from '@/features/RoutePlanner/records';
import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { isPast } from '@/features/RoutePlanner/rules/punctuality';
import { parseDayFromDate } from '@/i18n/dayNames';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { getDiffInMinutes } from '@/utils/dates/difference';
import { toDateString } from '@/utils/dates/format';
import type { Refusal, TravelAlertSubscription } from '../records';
import { getNextTravelDate } from './activeDays';
import { getPollingWindow, getRealtimeWindow, isRealtimeTrip, type RealtimeWindow } from './realtime';
import { getNextPlannedDate } from './weekPlanning';

/** A subscription, with its trip as far as that has been fetched, and the days for which it can't be. */
export type Favourite = {
  subscription: TravelAlertSubscription;
  trip?: Trip;
  fetchedAt?: Instant;
  refusal?: Refusal;
};

/** The next planned day, as far as the trip's service days tell. */
const getPlannedDay = ({ subscription, trip }: Favourite, now: Instant): string =>
  toDateString(
    getNextTravelDate(subscription, trip, getRealtimeWindow(now)) ??
      getNextPlannedDate(subscription, now) ??
      now,
  );

/**
 * The day for which a favourite is to hold its trip: the next planned one that is not refused. There is none when a whole
 * week is refused, until the weekday comes again. What does not repeat has only the coming week.
 */
export function getTargetDay(favourite: Favourite, now: Instant): string | undefined {
  const first = getPlannedDay(favourite, now);
  let day = first;
  while (favourite.refusal?.days.includes(day))
    day = getPlannedDay(favourite, readDate(day).add(1, 'day').valueOf());
  const horizon = favourite.subscription.isRecurrent
    ? readDate(first).add(7, 'day')
    : readDate(now).add(6, 'day');
  return daysFrom(readDate(day), horizon) >= 0 ? day : undefined;
}

export const holdsTripOf = (day: string, { trip }: Favourite): boolean =>
  trip !== undefined && readDate(trip.startTime).isSame(day, 'day');

/** Midnight of the day under which a favourite stands. After a refusal that is one for which the planner knows a trip. */
export function getListedDate(favourite: Favourite, window: RealtimeWindow): Instant | null {
  const next = getNextTravelDate(favourite.subscription, favourite.trip, window);
  if (next === null || !favourite.refusal?.days.includes(toDateString(next))) return next;
  const day = getTargetDay(favourite, window.now);
  return day && holdsTripOf(day, favourite) ? readDate(day).valueOf() : null;
}

function isPollDue({ trip, fetchedAt }: Favourite, now: Instant): boolean {
  if (!isTravelAlertsPollingEnabled() || !isRealtimeTrip(trip, getPollingWindow(now))) return false;
  const interval = isRealtimeTrip(trip, getRealtimeWindow(now))
    ? getTravelAlertsPollingIntervalForRealltime()
    : getTravelAlertsPollingIntervalForLeap();
  // Either way: the phone's clock may have been set back since.
  return fetchedAt === undefined || Math.abs(getDiffInMinutes(now, fetchedAt)) >= interval;
}

/** Those without the trip of their day, and those whose live times have grown old. */
export const getFavouritesToSync = (favourites: readonly Favourite[], now: Instant): Favourite[] =>
  favourites.filter((favourite) => {
    const day = getTargetDay(favourite, now);
    return (day && !holdsTripOf(day, favourite)) || isPollDue(favourite, now);
  });

/** The trip of an earlier day is old news, unless that is planned and to come: the planner had refused it. */
export const isNewsFor = ({ subscription, trip }: Favourite, found: Trip, now: Instant): boolean =>
  !trip ||
  daysFrom(readDate(trip.startTime), readDate(found.startTime)) >= 0 ||
  (subscription.weekPlanning[parseDayFromDate(found.startTime ?? undefined)] &&
    !isPast(lastLeg(found).destination, now));
