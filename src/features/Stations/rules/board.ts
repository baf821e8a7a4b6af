import { getLinkedDate } from '@/features/RoutePlanner/rules/searchLink';
import { type Instant, readDate } from '@/utils/dates/date';
import type { Dac, LinkedStart, StationBoardEntry } from '../records';

type Entries = readonly StationBoardEntry[];

/** Whether the entry stands on a board of arrivals. */
export const isArrival = ({ Destination1UicCode }: StationBoardEntry): boolean => !Destination1UicCode;

export const getPlannedTime = (entry: StationBoardEntry, dac: Dac): Instant | undefined =>
  dac === 'DEPARTURES' ? entry.PlannedDeparture : entry.PlannedArrival;

export const getExpectedTime = (entry: StationBoardEntry, dac: Dac): Instant | undefined =>
  dac === 'DEPARTURES' ? entry.ExpectedDeparture : entry.ExpectedArrival;

export const isCancelled = ({ State }: StationBoardEntry): boolean => State === 'Canceled';

const dayOf = (time: Instant) => new Date(time).setHours(0, 0, 0, 0);

/** With the time, for buses of one number run all day, and the same train again tomorrow. */
export function keyOfTrain(entry: StationBoardEntry, dac: Dac): string {
  const otherEnd = dac === 'DEPARTURES' ? entry.Destination1UicCode : entry.Origin1UicCode;
  const planned = getPlannedTime(entry, dac);
  return [entry.CommercialType, entry.TrainNumber, entry.UicCode, otherEnd, planned].join('|');
}

/** An entry's own stamp is no news about its train. */
const newsOf = (entry: StationBoardEntry) => JSON.stringify({ ...entry, EntryDate: undefined });

/**
 * The board after an answer. A later page adds to it, and replaces a repeated train where that stands; any other
 * answer is the new board. A train without news keeps its record, so that its row is not drawn again.
 */
export function mergeTrains(held: Entries, answered: Entries, dac: Dac, isLaterPage = false): Entries {
  const known = new Map(held.map((entry) => [keyOfTrain(entry, dac), entry]));
  const board = new Map(isLaterPage ? known : []);
  for (const entry of answered) {
    const key = keyOfTrain(entry, dac);
    const old = known.get(key);
    board.set(key, old && newsOf(old) === newsOf(entry) ? old : entry);
  }
  return [...board.values()];
}

const getLiveTime = (entry: StationBoardEntry, dac: Dac) =>
  (isCancelled(entry) ? undefined : getExpectedTime(entry, dac)) ?? getPlannedTime(entry, dac);

/** The trains that have not gone by then, or not come: a late one is still waited for. */
export const trainsFrom = (startTime: Instant, entries: Entries, dac: Dac): Entries =>
  entries.filter((entry) => (getLiveTime(entry, dac) ?? startTime) >= startTime);

/** The trains that were planned for an earlier time, but have not gone by then, or not come. */
export const lateTrainsFrom = (startTime: Instant, entries: Entries, dac: Dac): Entries =>
  trainsFrom(startTime, entries, dac).filter(
    (entry) => (getPlannedTime(entry, dac) ?? startTime) < startTime,
  );

/** The trains that are the first of a new day, each with its time. */
export function daysBegun(startTime: Instant, entries: Entries, dac: Dac): Map<StationBoardEntry, Instant> {
  const firsts = new Map<StationBoardEntry, Instant>();
  let latest = startTime;
  for (const entry of entries) {
    const planned = getPlannedTime(entry, dac) ?? latest;
    if (dayOf(planned) > dayOf(latest)) firsts.set(entry, planned);
    latest = Math.max(latest, planned);
  }
  return firsts;
}

/** From the latest planned time, which need not be the last train's. */
export const startOfLaterPage = (startTime: Instant, entries: Entries, dac: Dac): Instant =>
  entries.reduce((latest, entry) => Math.max(latest, getPlannedTime(entry, dac) ?? latest), startTime);

/** A day alone begins at midnight, a time alone is today's, and what can't be read is now. */
export function getLinkedStart({ journeyDate, journeyTime }: LinkedStart, now: Instant): Instant {
  const date = journeyDate || undefined;
  return getLinkedDate({ date, time: journeyTime || (date && '00:00') }, now) ?? now;
}

const OLD_AFTER_MS = 3 * 60 * 60_000;

/**
 * From when a board is to be asked for anew, as soon as it is so old that it would pass for the present one. A time
 * that was chosen ahead counts while it is to come.
 */
export function getNewStart(startTime: Instant, askedAt: Instant, now: Instant): Instant | undefined {
  // Also when the phone's clock has been set back since.
  if (Math.abs(now - askedAt) <= OLD_AFTER_MS) return undefined;
  return startTime > askedAt ? Math.max(startTime, now) : now;
}

const daysAhead = 30;

/** From when to when a start time can be picked. */
export const getStartBounds = (now: Instant) => ({
  minDate: readDate(now).startOf('minute').valueOf(),
  maxDate: readDate(now).add(daysAhead, 'day').valueOf(),
});

/** In whole minutes: the seconds of the clock would lose the train that leaves at the very minute picked. */
export function withinStartBounds(time: Instant, now: Instant): Instant {
  const { minDate, maxDate } = getStartBounds(now);
  return readDate(Math.min(Math.max(time, minDate), maxDate))
    .startOf('minute')
    .valueOf();
}
