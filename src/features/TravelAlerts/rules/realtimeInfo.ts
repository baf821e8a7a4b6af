import type { Trip } from '@/features/RoutePlanner/records';
import { parseDayFromDate, type Weekday } from '@/i18n/dayNames';
import { type Instant, readDate } from '@/utils/dates/date';
import type { AlertPreferences } from '../records';
import { getPollingWindow, isRealtimeTrip } from './realtime';
import { getNextPlannedDate } from './weekPlanning';

/** Today's weekday if that is planned, else the next that is. */
export function getNextPlannedDay(subscription: AlertPreferences, now = Date.now()): Weekday | undefined {
  const date = getNextPlannedDate(subscription, now);
  return date === undefined ? undefined : parseDayFromDate(date);
}

/** Delays and platforms are shown all day, and around midnight from some hours before the departure until the arrival. */
export const isRealtimeInfoDue = ({ weekPlanning }: AlertPreferences, trip: Trip, now: Instant): boolean =>
  trip.startTime !== null &&
  weekPlanning[parseDayFromDate(trip.startTime)] &&
  (readDate(trip.startTime).isSame(now, 'day') || isRealtimeTrip(trip, getPollingWindow(now)));
