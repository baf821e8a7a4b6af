import type { Journey, Trip } from '@/features/RoutePlanner/records';
import {
  didLocationPlatformChange,
  getDelayInMinutes,
  getExpectedTime,
} from '@/features/RoutePlanner/rules/punctuality';

const isLegDisrupted = ({ departure, destination, cancelled, partCancelled }: Journey) =>
  cancelled ||
  partCancelled ||
  getDelayInMinutes(departure) > 0 ||
  getDelayInMinutes(destination) > 0 ||
  didLocationPlatformChange(departure);

/** A delay of a minute or more, another departure track or a cancellation; arrived legs may be left out. */
export function isTripDisrupted(trip: Trip | undefined, futureLegsOnly = false, now = Date.now()) {
  const isToCome = ({ destination }: Journey) => (getExpectedTime(destination) ?? 0) > now;
  return Boolean(trip?.journeys.some((leg) => (!futureLegsOnly || isToCome(leg)) && isLegDisrupted(leg)));
}
