import { type Moment, minute, now } from '../clock';
import { situations, type Topic, type TrainNews } from '../situations';
import { isTrain } from './line';
import { usualOccupancy } from './occupancy';
import type { Run, RunStop } from './runs';

export type LiveStop = RunStop & {
  expectedArrival: Moment;
  expectedDeparture: Moment;
  expectedPlatform?: string;
  occupancy: number;
};

export type LiveRun = Omit<Run, 'stops'> & {
  stops: LiveStop[];
  /** Whether anything has been heard of it yet, if only that it runs as planned. */
  isReported: boolean;
  liveAt?: TrainNews['liveAt'];
  cancelled: boolean;
  skips: string[];
  replacedByBus: boolean;
  tripMessages: Topic[];
  legMessages: Topic[];
};

/** Whether the train's live times are known at this end of a ride. */
export const isReportedAt = ({ isReported, liveAt }: LiveRun, end: LiveRun['liveAt']) =>
  isReported && (!liveAt || liveAt === end);

const newsKnownBefore = 120 * minute;

/** A number from 0 to 99 that is always the same for the same text. */
const lot = (text: string) => {
  let hash = 2166136261;
  for (const character of text) hash = Math.imul(hash ^ character.charCodeAt(0), 16777619);
  return ((hash ^ (hash >>> 15)) >>> 0) % 100;
};

const usualNews = (run: Run): TrainNews => {
  const drawn = lot(`${run.day} ${run.name}`);
  // Buses and trams don't always wait for their minute.
  if (!isTrain(run.line)) return { delay: drawn < 15 ? (drawn % 8) - 4 : 0 };
  const delay = drawn < 15 ? 2 + (drawn % 8) : 0;
  return { delay, tripMessages: delay >= 8 ? ['disruption'] : [], legMessages: drawn >= 97 ? ['works'] : [] };
};

/** No train makes up more than one minute in two. */
const delayAt = (planned: Moment, { stops }: Run, { delay = 0, catchesUp }: TrainNews) => {
  if (!catchesUp) return delay * minute;
  const [start, end] = [stops[0]?.departure ?? 0, stops.at(-1)?.arrival ?? 0];
  const madeUp = Math.min(delay / (end - start), 0.5 / minute) * (planned - start);
  return Math.round(delay - madeUp) * minute;
};

// Platforms 1 and 2, 3 and 4 … lie opposite each other.
const opposite = (platform: string) => String(((Number(platform) - 1) ^ 1) + 1);

const usualPlatform = (run: Run, { place, platform }: RunStop) =>
  platform && lot(`${run.day} ${run.name} ${place.code}`) === 0 ? opposite(platform) : platform;

/** What is known of a run by now: nothing out of the ordinary until two hours before it sets out. */
export const live = (run: Run, at: Moment = now()): LiveRun => {
  const named: TrainNews | undefined = situations.trains[run.name];
  const given = named?.on && named.on !== run.day ? undefined : named;
  const isDue = (run.stops[0]?.departure ?? 0) - at < newsKnownBefore;
  const isUsual = !given && situations.traffic === 'usual' && isDue;
  const news = given ?? (isUsual ? usualNews(run) : {});
  const { liveAt, cancelled = false, skips = [], replacedByBus = false } = news;
  const { tripMessages = [], legMessages = [] } = news;
  return {
    ...run,
    isReported: isDue || given !== undefined,
    liveAt,
    cancelled,
    skips,
    replacedByBus,
    tripMessages,
    legMessages,
    stops: run.stops.map((stop) => ({
      ...stop,
      expectedArrival: stop.arrival + delayAt(stop.arrival, run, news),
      expectedDeparture: stop.departure + delayAt(stop.departure, run, news),
      expectedPlatform: isUsual ? usualPlatform(run, stop) : (news.platform ?? stop.platform),
      occupancy: news.occupancy ?? usualOccupancy(run, stop),
      ...(news.hadNoPlatform && { platform: undefined }),
      ...(replacedByBus && { platform: undefined, expectedPlatform: undefined, occupancy: 0 }),
    })),
  };
};
