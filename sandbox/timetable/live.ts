import { type Moment, minute, now } from '../clock';
import { situations, type TrainNews } from '../situations';
import { isTrain } from './line';
import type { Run, RunStop } from './runs';

export type LiveStop = RunStop & {
  expectedArrival: Moment;
  expectedDeparture: Moment;
  expectedPlatform?: string;
};

export type LiveRun = Omit<Run, 'stops'> & { stops: LiveStop[]; cancelled: boolean };

const newsKnownBefore = 120 * minute;

/** A number from 0 to 99 that is always the same for the same text. */
const lot = (text: string) => {
  let hash = 2166136261;
  for (const character of text) hash = Math.imul(hash ^ character.charCodeAt(0), 16777619);
  return ((hash ^ (hash >>> 15)) >>> 0) % 100;
};

const usualDelay = (run: Run) => {
  const drawn = lot(`${run.day} ${run.name}`);
  return drawn < 15 ? 2 + (drawn % 8) : 0;
};

// Platforms 1 and 2, 3 and 4 … lie opposite each other.
const opposite = (platform: string) => String(((Number(platform) - 1) ^ 1) + 1);

const usualPlatform = (run: Run, { place, platform }: RunStop) =>
  platform && lot(`${run.day} ${run.name} ${place.code}`) === 0 ? opposite(platform) : platform;

/** What is known of a run by now: nothing out of the ordinary until two hours before it sets out. */
export const live = (run: Run, at: Moment = now()): LiveRun => {
  const news: TrainNews | undefined = situations.trains[run.name];
  const start = run.stops[0]?.departure ?? 0;
  const isUsual =
    !news && situations.traffic === 'usual' && isTrain(run.line) && start - at < newsKnownBefore;
  const delay = (isUsual ? usualDelay(run) : (news?.delay ?? 0)) * minute;
  return {
    ...run,
    cancelled: news?.cancelled ?? false,
    stops: run.stops.map((stop) => ({
      ...stop,
      expectedArrival: stop.arrival + delay,
      expectedDeparture: stop.departure + delay,
      expectedPlatform: isUsual ? usualPlatform(run, stop) : (news?.platform ?? stop.platform),
    })),
  };
};
