import type { Journey, Trip } from '@/features/RoutePlanner/records';
import {
  didLocationPlatformChange,
  getCancelledEnd,
  getDelayInMinutes,
  getExpectedTime,
} from '@/features/RoutePlanner/rules/punctuality';

const isLegDisrupted = (leg: Journey) =>
  leg.cancelled ||
  leg.partCancelled ||
  getCancelledEnd(leg) !== undefined ||
  getDelayInMinutes(leg.departure) > 0 ||
  getDelayInMinutes(leg.destination) > 0 ||
  didLocationPlatformChange(leg.departure);

/** A delay of a minute or more, another departure track or a cancellation, if only of one end; arrived legs may be left out. */
export function isTripDisrupted(trip: Trip | undefined, futureLegsOnly = false, now = Date.now()) {
  const isToCome = ({ destination }: Journey) => (getExpectedTime(destination) ?? 0) > now;
  return Boolean(trip?.journeys.some((leg) => (!futureLegsOnly || isToCome(leg)) && isLegDisrupted(leg)));
}
