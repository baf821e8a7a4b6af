import type { Journey, Location } from '../../records';
import { isRide, isTransfer } from '../../rules/legs';
import { getExpectedTime } from '../../rules/punctuality';

/** In milliseconds, below 0 for what is early. Unknown without a live time, as where no vehicle stops. */
const delayAt = ({ time, rtTime }: Location): number | undefined =>
  time === undefined || rtTime === undefined ? undefined : rtTime - time;

const withDelay = (place: Location, delay: number | undefined): Location =>
  place.time === undefined || delay === undefined ? place : { ...place, rtTime: place.time + delay };

/** As early as its ride, but never late: a train can make up time, and who left home later would miss it. */
function leadingTo(ride: Journey, way: Journey): Journey {
  const early = Math.min(0, delayAt(ride.departure) ?? 0);
  const lead = (place: Location) => withDelay(place, Math.min(early, delayAt(place) ?? 0));
  return { ...way, departure: lead(way.departure), destination: lead(way.destination) };
}

/** As late as what brings the traveller there, where the planner knows no better. To be there early is no news. */
function following(before: Journey, way: Journey): Journey {
  const { departure, destination } = way;
  const delay = delayAt(departure) ?? delayAt(before.destination);
  const late = delay && Math.max(0, delay);
  return {
    ...way,
    departure: withDelay(departure, late),
    destination: withDelay(destination, delayAt(destination) ?? late),
  };
}

/** Whether it leaves before the traveller is there. A change at one station may be made in less time than planned. */
function afterRide(before: Journey, ride: Journey): Journey {
  const arrival = getExpectedTime(isTransfer(before) ? before.departure : before.destination) ?? 0;
  const isMissed = ride.reachable === false && arrival > (getExpectedTime(ride.departure) ?? arrival);
  return isMissed ? { ...ride, isMissed } : ride;
}

/** The legs of a trip, with live times for the ways between and around its rides: the planner knows few of them. */
export function withLiveOwnWays(legs: readonly Journey[]): Journey[] {
  const first = legs.findIndex(isRide);
  const ride = legs[first];
  if (!ride) return [...legs];
  const read = [...legs.slice(0, first).map((way) => leadingTo(ride, way)), ride];
  let before = ride;
  for (const leg of legs.slice(first + 1)) {
    before = isRide(leg) ? afterRide(before, leg) : following(before, leg);
    read.push(before);
  }
  return read;
}
