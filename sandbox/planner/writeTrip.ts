/*
 * Turns a planned trip into the answer of a journey planner: a summary around one entry per leg.
 * `writeTrip` goes through the legs in order and writes each as a ride or as the traveller's own
 * way, judged by whether `by` is a string. Legs depend on those before them: a late ride moves the
 * start of the walk after it and decides whether the next ride can be caught. Planned times come
 * with the trip, expected ones from the live run.
 */
import { type Moment, minute } from '../clock';
import { metresBetween } from '../network/places';
import { situations } from '../situations';
import { live } from '../timetable/live';
import type { Run } from '../timetable/runs';
import { isStop, type Means } from './ownWay';
import { writeProduct } from './products';
import { referenceOfRun, referenceOfTrip } from './references';
import { type Leg, legsOf, type Trip } from './trip';
import { writeMessages } from './writeMessages';
import { writePlace } from './writePlace';
import { directionOf } from './writeRun';
import { writeServiceDays } from './writeServiceDays';
import {
  hasLiveArrivals,
  writeArrival,
  writeBoardingNotes,
  writeDeparture,
  writeOccupancy,
  writeStop,
  writeTimes,
} from './writeStop';

const legTypes: Record<Means, string> = { walk: 'WALK', bike: 'BIKE', car: 'KISS' };

/**
 * Counts planned minutes, so a delay doesn't show here. 45 minutes give `PT45M`, 95 give
 * `PT1H35M`, and exactly 60 give `PT1H0M`.
 */
const writeDuration = ({ departure, arrival }: Leg | Trip) => {
  const minutes = (arrival - departure) / minute;
  return minutes < 60 ? `PT${minutes}M` : `PT${Math.floor(minutes / 60)}H${minutes % 60}M`;
};

const liveRide = (planned: Run, { from, to }: Leg) => {
  // The leg names the planned run, while expected times and cancellations are read from the live
  // one, so both ends are looked up again among the live stops.
  const run = live(planned);
  const [on, off] = [from, to].map((end) => run.stops.find(({ place }) => place === end));
  if (!on || !off) throw new Error(`${run.name} does not call at ${from.code} and ${to.code}.`);
  return { run, on, off };
};

/** How much later than planned a leg ends, as far as anybody has heard. */
const delayAfter = (leg?: Leg) => {
  // Undefined means that nothing is known, which differs from a delay of 0: `writeOwnWay` then has
  // no expected departure to pass on.
  if (!leg || typeof leg.by === 'string') return undefined;
  const { run, off } = liveRide(leg.by, leg);
  return hasLiveArrivals(run) ? off.expectedArrival - off.arrival : undefined;
};

/** Nobody reports where a traveller is: only the train before it tells when a walk begins, and nothing when it ends. */
const writeOwnWay = (by: Means, { from, to, departure, arrival }: Leg, language: string, delay?: number) => ({
  type: from === to ? 'TRSF' : legTypes[by],
  Origin: {
    ...writePlace(from, language),
    ...writeTimes(departure, delay === undefined ? undefined : departure + delay),
  },
  Destination: { ...writePlace(to, language), ...writeTimes(arrival) },
  // Between two stops the timetable knows the minutes alone.
  ...(!(isStop(from) && isStop(to)) && { dist: metresBetween(from, to) }),
});

/** When the traveller can be there. Who begins with it sets out in time, however early it leaves. */
const readyAt = (position: number, legs: Leg[]): Moment => {
  const [rideBefore, change] = [legs[position - 2], legs[position - 1]];
  // Takes the two legs before this one for a ride and the change after it. If the change is
  // planned to end at 10:20 and the ride was 6 minutes late, the traveller is ready at 10:26. An
  // unknown delay counts as none, and the first two legs get minus infinity, so they are
  // reachable.
  return rideBefore && change ? change.arrival + (delayAfter(rideBefore) ?? 0) : Number.NEGATIVE_INFINITY;
};

const writeRide = (planned: Run, leg: Leg, language: string, ready: Moment) => {
  const { run, on, off } = liveRide(planned, leg);
  return {
    type: 'JNY',
    Origin: {
      ...writeStop(run, on, language),
      ...writeDeparture(run, on),
      ...writeOccupancy(on),
      ...writeBoardingNotes(run, language),
    },
    Destination: { ...writeStop(run, off, language), ...writeArrival(run, off) },
    JourneyDetailRef: { ref: referenceOfRun(run) },
    JourneyStatus: run.replacedByBus ? 'R' : 'P',
    Product: writeProduct(run),
    direction: directionOf(run, language),
    reachable: ready <= on.expectedDeparture,
    ...(run.cancelled && { cancelled: true }),
    ...(run.skips.length > 0 && { partCancelled: true }),
    ...writeMessages(run, language),
  };
};

export const writeTrip = (trip: Trip, idx: number, language: string) => {
  const Leg = legsOf(trip).map((leg, index, legs) => {
    const written =
      typeof leg.by === 'string'
        ? writeOwnWay(leg.by, leg, language, delayAfter(legs[index - 1]))
        : writeRide(leg.by, leg, language, readyAt(index, legs));
    return { idx: index, ...written, duration: writeDuration(leg) };
  });
  return {
    idx,
    ctxRecon: referenceOfTrip(trip),
    duration: writeDuration(trip),
    LegList: { Leg },
    ...(situations.serviceDays === 'told' && { ServiceDays: [writeServiceDays(trip, language)] }),
  };
};
