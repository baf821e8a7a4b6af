import {
  getTravelAlertsPollingLeapMinutes,
  getTravelAlertsRealtimeAfterMinutes,
  getTravelAlertsRealtimePreMinutes,
} from '@/config/settings';
import type { Trip } from '@/features/RoutePlanner/records';
import { firstLeg, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getExpectedTime } from '@/features/RoutePlanner/rules/punctuality';
import { type Instant, readDate } from '@/utils/dates/date';
import type { TravelAlertSubscription } from '../records';

/** The intervals are minutes before the departure and after the arrival. */
export type RealtimeWindow = { realtimePreInterval: number; realtimePostInterval: number; now: Instant };

export const getRealtimeWindow = (now: Instant = Date.now()): RealtimeWindow => ({
  realtimePreInterval: getTravelAlertsRealtimePreMinutes(),
  realtimePostInterval: getTravelAlertsRealtimeAfterMinutes(),
  now,
});

/** Opens earlier, so that a delay is known before the traveller sets out. */
export const getPollingWindow = (now: Instant = Date.now()): RealtimeWindow => ({
  ...getRealtimeWindow(now),
  realtimePreInterval: Math.max(getTravelAlertsPollingLeapMinutes(), getTravelAlertsRealtimePreMinutes()),
});

/** Whether a trip is under way, also over midnight. */
export function isRealtimeTrip(
  trip: Trip | null | undefined,
  { realtimePreInterval, realtimePostInterval, now }: RealtimeWindow,
): boolean {
  if (!trip) return false;
  const start = readDate(firstLeg(trip).departure.time ?? null).subtract(realtimePreInterval, 'minute');
  const end = readDate(getExpectedTime(lastLeg(trip).destination) ?? null).add(
    realtimePostInterval,
    'minute',
  );
  return start.isBefore(now) && end.isAfter(now);
}

export const isRealtimeSubscription = (
  subscription: TravelAlertSubscription | undefined,
  trip: Trip | undefined,
  window: RealtimeWindow,
): boolean => Boolean(subscription) && isRealtimeTrip(trip, window);
