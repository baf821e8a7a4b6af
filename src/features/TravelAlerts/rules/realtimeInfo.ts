import type { Trip } from '@/features/RoutePlanner/records';
import { parseDayFromDate, type Weekday } from '@/i18n/dayNames';
import { type Instant, readDate } from '@/utils/dates/date';
import type { AlertPreferences } from '../records';
import { getRealtimeWindow } from './realtime';
import { getDayUnderWay } from './runs';
import { getNextPlannedDate } from './weekPlanning';

/** Today's weekday if that is planned, else the next that is. */
export function getNextPlannedDay(subscription: AlertPreferences, now = Date.now()): Weekday | undefined {
  const date = getNextPlannedDate(subscription, now);
  return date === undefined ? undefined : parseDayFromDate(date);
}

/** Delays and platforms are shown on the day of travel only, and over midnight until the arrival. */
export const isRealtimeInfoDue = (subscription: AlertPreferences, trip: Trip, now: Instant): boolean =>
  getDayUnderWay({ subscription, trip }, getRealtimeWindow(now)) !== undefined ||
  (getNextPlannedDay(subscription, now) === parseDayFromDate(now) &&
    readDate(trip.startTime).isSame(now, 'day'));
