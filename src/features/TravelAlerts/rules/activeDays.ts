import type { Trip } from '@/features/RoutePlanner/records';
import { firstLeg, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getExpectedTime } from '@/features/RoutePlanner/rules/punctuality';
import { type Day, parseDayFromDate } from '@/i18n/dayNames';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import type { TravelAlertSubscription, WeekPlanning } from '../records';
import type { RealtimeWindow } from './realtime';
import { isTripServiceDay, marksFrom } from './serviceDays';
import { getFortnightPlanning, hasPlannedDay, weekdayAfter } from './weekPlanning';

const arrivalOf = (trip: Trip) => readDate(getExpectedTime(lastLeg(trip).destination) ?? null);

/** When the run that sets out today is over: for a trip through the night that is tomorrow. */
function endOfTodaysRun(trip: Trip, { now, realtimePostInterval }: RealtimeWindow) {
  const daysSince = daysFrom(readDate(firstLeg(trip).departure.time ?? null), readDate(now));
  return arrivalOf(trip).add(daysSince, 'day').add(realtimePostInterval, 'minute');
}

/** Midnight of the next planned day on which the trip runs; today counts until the trip is over. */
export function getNextActiveDate(
  trip: Trip | null | undefined,
  planning: WeekPlanning,
  window: RealtimeWindow,
): Instant | null {
  if (!trip) return null;
  const today = parseDayFromDate(window.now);
  const earliest = endOfTodaysRun(trip, window).isBefore(window.now) ? 1 : 0;
  const isActive = (mark: string, days: number) =>
    days >= earliest && mark === '1' && planning[weekdayAfter(today, days)];
  const daysAhead = trip.serviceDays
    .map((period) => [...marksFrom(period, window.now)].findIndex(isActive))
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
  const end = endOfTodaysRun(trip, window);
  const horizon = isRecurrent || ttl === undefined ? now.add(14, 'day') : arrivalOf(trip).add(ttl, 'second');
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

/** What repeats ends only by the traveller's own hand. So does, for now, one whose trip is not known or of an old timetable. */
export const filterActiveSubscriptions = (
  subscriptions: readonly TravelAlertSubscription[],
  trips: Readonly<Record<string, Trip>>,
  window: RealtimeWindow,
): TravelAlertSubscription[] =>
  subscriptions.filter((subscription) => {
    const trip = trips[subscription.id];
    const isKnown = trip?.serviceDays.some((period) => marksFrom(period, window.now) !== '');
    return (
      hasPlannedDay(subscription.weekPlanning) &&
      (subscription.isRecurrent ||
        !isKnown ||
        parseNextActiveDayWithTrip(subscription, trip, window) !== null)
    );
  });
