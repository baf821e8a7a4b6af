import type { Trip } from '@/features/RoutePlanner/records';
import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getExpectedTime } from '@/features/RoutePlanner/rules/punctuality';
import { type Day, parseDayFromDate } from '@/i18n/dayNames';
import { daysFrom, type Instant, onDayOf, readDate } from '@/utils/dates/date';
import type { TravelAlertSubscription, WeekPlanning } from '../records';
import type { RealtimeWindow } from './realtime';
import { getDayUnderWay, getEndOfRun } from './runs';
import { isTripServiceDay, marksOf } from './serviceDays';
import { getFortnightPlanning, hasPlannedDay, weekdayAfter } from './weekPlanning';

/** Midnight of the next planned day on which the trip runs; today counts until the trip is over. */
export function getNextActiveDate(
  trip: Trip | null | undefined,
  planning: WeekPlanning,
  window: RealtimeWindow,
): Instant | null {
  if (!trip) return null;
  const today = parseDayFromDate(window.now);
  const earliest = getEndOfRun(trip, window.now, window).isBefore(window.now) ? 1 : 0;
  const isActive = (mark: string, days: number) =>
    days >= earliest && mark === '1' && planning[weekdayAfter(today, days)];
  const daysAhead = marksOf(trip, window.now)
    .map((marks) => [...marks].findIndex(isActive))
    .filter((days) => days >= 0);
  if (daysAhead.length === 0) return null;
  return readDate(window.now)
    .add(Math.min(...daysAhead), 'day')
    .startOf('day')
    .valueOf();
}

/** The next planned day within two weeks on which the trip runs and the subscription still lives. */
export function parseNextActiveDayWithTrip(
  subscription: TravelAlertSubscription,
  trip: Trip | undefined,
  window: RealtimeWindow,
): Day | null {
  if (!trip) throw new Error('No trip provided to parseNextActiveDayWithTrip');
  const { isRecurrent, ttl } = subscription;
  const now = readDate(window.now);
  const end = getEndOfRun(trip, window.now, window);
  const arrival = readDate(getExpectedTime(lastLeg(trip).destination) ?? null);
  const horizon = isRecurrent || ttl === undefined ? now.add(14, 'day') : arrival.add(ttl, 'second');
  const earliest = end.isBefore(now) ? 1 : 0;
  const latest = daysFrom(end, horizon);
  const found = Object.entries(getFortnightPlanning(subscription, now)).find(
    ([, isPlanned], days) =>
      isPlanned && days >= earliest && days <= latest && isTripServiceDay(trip, now.add(days, 'day')),
  );
  return found ? (found[0] as Day) : null;
}

/** Midnight of the day on which a favourite travels next. One that does not repeat has none once it is over. */
export const getNextTravelDate = (
  subscription: TravelAlertSubscription,
  trip: Trip | undefined,
  window: RealtimeWindow,
): Instant | null =>
  trip && (subscription.isRecurrent || parseNextActiveDayWithTrip(subscription, trip, window))
    ? getNextActiveDate(trip, subscription.weekPlanning, window)
    : null;

/** Whether what does not repeat has no day to come. An old timetable can't tell. */
export const hasNoMoreDays = (
  subscription: TravelAlertSubscription,
  trip: Trip | undefined,
  window: RealtimeWindow,
): boolean =>
  !subscription.isRecurrent &&
  trip !== undefined &&
  marksOf(trip, window.now).some((marks) => marks !== '') &&
  parseNextActiveDayWithTrip(subscription, trip, window) === null;

/**
 * Whether what does not repeat is over for good. It leaves with its last day, and its last run may still be under way then.
 * Dropped earlier, it would come back with the service's next list, as one of which nothing is known.
 */
export function isOver(
  subscription: TravelAlertSubscription,
  trip: Trip | undefined,
  window: RealtimeWindow,
): boolean {
  return (
    hasNoMoreDays(subscription, trip, window) &&
    !onDayOf(window.now)(trip?.startTime ?? undefined) &&
    getDayUnderWay({ subscription, trip }, window, trip?.heardAt ?? 0) === undefined
  );
}

/** What repeats ends only by the traveller's own hand. */
export const filterActiveSubscriptions = (
  subscriptions: readonly TravelAlertSubscription[],
  trips: Readonly<Record<string, Trip>>,
  window: RealtimeWindow,
): TravelAlertSubscription[] =>
  subscriptions.filter(
    (subscription) =>
      hasPlannedDay(subscription.weekPlanning) && !isOver(subscription, trips[subscription.id], window),
  );
