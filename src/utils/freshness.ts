import type { Instant } from './dates/date';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** What a page knows of the age of its train times. */
export type Freshness = {
  /** When the service told them. */
  heardAt?: Instant;
  /** When they were last asked for. */
  askedAt?: Instant;
  /** How many questions in a row have failed since. */
  failures?: number;
};

/** When there is news to expect of trains that leave and arrive at these times. Who sits in a late one may not know. */
export const getTimeOfNews = (firstDeparture: Instant, lastArrival: Instant) => ({
  from: firstDeparture - 12 * HOUR,
  until: lastArrival + HOUR,
});
export type TimeOfNews = ReturnType<typeof getTimeOfNews>;
/** For what is missing, and not merely old. */
export const atAnyTime: TimeOfNews = { from: 0, until: Infinity };

/**
 * How long to wait after a question that has failed: one failure may be bad luck, and more of them a service that has too
 * many questions.
 */
export const pauseAfter = (failures: number): number => (failures > 1 ? 5 : 1) * MINUTE;

type Needs = {
  /** How old the times may get, in minutes. */
  maxAge: number;
  timeOfNews: TimeOfNews;
  /** When the connection last came: whatever failed before is asked again at once. */
  onlineSince: Instant;
  now: Instant;
};

/** When a page is to ask anew by itself, or null for never. */
export function getNextQuestion(
  { heardAt = 0, askedAt = 0, failures = 0 }: Freshness,
  { maxAge, timeOfNews: { from, until }, onlineSince, now }: Needs,
): Instant | null {
  // The phone's clock may have been set back since.
  const [heard, asked] = [heardAt, askedAt].map((time) => (time > now ? 0 : time)) as [Instant, Instant];
  const retry = asked < onlineSince ? asked : asked + pauseAfter(failures);
  // A question that is still under way is not asked a second time.
  const renewal = Math.max(heard + maxAge * MINUTE, asked + MINUTE);
  const next = Math.max(from, failures > 0 ? retry : renewal);
  return Math.max(next, now) > until ? null : next;
}
