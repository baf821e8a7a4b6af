type StopTimes = { time?: number; rtTime?: number; track: string | null; rtTrack: string | null };
type Leg = { departure: StopTimes; destination: StopTimes; cancelled: boolean; partCancelled: boolean };
export type DisruptableTrip = { journeys: readonly Leg[] };

const isDelayed = ({ time, rtTime }: StopTimes) =>
  time !== undefined && rtTime !== undefined && rtTime - time >= 60_000;

const isOnOtherTrack = ({ track, rtTrack }: StopTimes) => Boolean(rtTrack) && rtTrack !== track;

const isLegDisrupted = ({ departure, destination, cancelled, partCancelled }: Leg) =>
  cancelled || partCancelled || isDelayed(departure) || isDelayed(destination) || isOnOtherTrack(departure);

/** A delay of a minute or more, another departure track or a cancellation; arrived legs may be left out. */
export function isTripDisrupted(trip: DisruptableTrip | undefined, futureLegsOnly = false, now = Date.now()) {
  const isToCome = ({ destination }: Leg) => (destination.rtTime ?? destination.time ?? 0) > now;
  return Boolean(trip?.journeys.some((leg) => (!futureLegsOnly || isToCome(leg)) && isLegDisrupted(leg)));
}
