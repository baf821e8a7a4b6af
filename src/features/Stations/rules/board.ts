import { getLinkedDate } from '@/features/RoutePlanner/rules/searchLink';
import { type Instant, readDate } from '@/utils/dates/date';
import { getTimeOfNews, type TimeOfNews } from '@/utils/freshness';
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

export const hasGone = (entry: StationBoardEntry, dac: Dac, now: Instant): boolean =>
  now > (getLiveTime(entry, dac) ?? now);

/** The trains that have not gone by then, or not come: a late one is still waited for. */
export const trainsFrom = (startTime: Instant, entries: Entries, dac: Dac): Entries =>
  entries.filter((entry) => !hasGone(entry, dac, startTime));

/** A delay may be told only after the train should have left. */
export const TIME_TO_TELL_MS = 10 * 60_000;

/** The trains to come, and those that seem to have just gone: one may still prove to be late. */
export const awaitedTrains = (now: Instant, entries: Entries, dac: Dac): Entries =>
  trainsFrom(now - TIME_TO_TELL_MS, entries, dac);

/** The trains that were planned for an earlier time, but have not gone by then, or not come. */
export const lateTrainsFrom = (startTime: Instant, entries: Entries, dac: Dac): Entries =>
  trainsFrom(startTime, entries, dac).filter(
    (entry) => (getPlannedTime(entry, dac) ?? startTime) < startTime,
  );

/** When there is news to expect of these trains. */
export function getTimeOfNewsOf(entries: Entries, dac: Dac): TimeOfNews {
  const times = entries.flatMap((entry) => getLiveTime(entry, dac) ?? []);
  return getTimeOfNews(Math.min(...times), Math.max(...times));
}

/**
 * The service may have no live times for a while. A late train that should have left by now would seem to have done so:
 * for it, the last ones hold.
 */
export function withLastNews(answered: Entries, held: Entries, dac: Dac, now: Instant): Entries {
  const late = new Map(lateTrainsFrom(now, held, dac).map((entry) => [keyOfTrain(entry, dac), entry]));
  const field = dac === 'DEPARTURES' ? 'ExpectedDeparture' : 'ExpectedArrival';
  return answered.map((entry) => ({
    ...entry,
    [field]: entry[field] ?? late.get(keyOfTrain(entry, dac))?.[field],
  }));
}

/**
 * The board after the app has asked anew by itself. Each train stays in its place, also when it has gone: somebody may
 * be about to press it. Only one that the service has struck from its list goes.
 */
export function renewTrains(held: Entries, answered: Entries, dac: Dac, now: Instant): Entries {
  const news = new Map(mergeTrains(held, answered, dac).map((entry) => [keyOfTrain(entry, dac), entry]));
  const timeOf = (entry: StationBoardEntry) => getPlannedTime(entry, dac) ?? Number.POSITIVE_INFINITY;
  const end = startOfLaterPage(0, answered, dac);
  const board: StationBoardEntry[] = [];
  for (const entry of held) {
    const key = keyOfTrain(entry, dac);
    const renewed = news.get(key);
    if (renewed || hasGone(entry, dac, now) || timeOf(entry) >= end) board.push(renewed ?? entry);
    news.delete(key);
  }
  for (const entry of trainsFrom(now, [...news.values()], dac)) {
    const before = board.findLastIndex((other) => timeOf(other) <= timeOf(entry));
    board.splice(before + 1, 0, entry);
  }
  return board;
}

/** The keys of the trains that show, and since when the first one is the first. */
export type TrainsInSight = { keys: readonly string[]; since: Instant };

const SCROLLING_PAUSE_MS = 60_000;

/** Whether most trains that show have gone and the others are late, and nobody has just scrolled there. */
export function isInThePast(entries: Entries, { keys, since }: TrainsInSight, dac: Dac, now: Instant) {
  const shown = entries.filter((entry) => keys.includes(keyOfTrain(entry, dac)));
  const awaited = trainsFrom(now, shown, dac).length;
  const late = lateTrainsFrom(now, shown, dac).length;
  return now - since > SCROLLING_PAUSE_MS && awaited < shown.length / 2 && awaited === late;
}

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

/** From when an old board is to begin anew. A time that was chosen ahead counts while it is to come. */
export const getNewStart = (startTime: Instant, askedAt: Instant, now: Instant): Instant =>
  startTime > askedAt ? Math.max(startTime, now) : now;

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
