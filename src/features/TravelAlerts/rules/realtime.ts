import type { Trip } from '@/features/RoutePlanner/records';
import { firstLeg, lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getExpectedTime } from '@/features/RoutePlanner/rules/punctuality';
import { type Instant, readDate } from '@/utils/dates/date';

/** The intervals are minutes before the departure and after the arrival. */
export type RealtimeWindow = { realtimePreInterval: number; realtimePostInterval: number; now: Instant };

/** Whether a trip is under way, on the day on which it set out. */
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
  return start.isSame(now, 'day') && start.isBefore(now) && end.isAfter(now);
}
