import {
  getTravelAlertsPollingIntervalForLeap,
  getTravelAlertsPollingIntervalForRealltime,
  isTravelAlertsPollingEnabled,
} from '@/config/settings';
import type { Trip } from '@/features/RoutePlanner/records';
import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { isPast } from '@/features/RoutePlanner/rules/punctuality';
import { parseDayFromDate } from '@/i18n/dayNames';
import { daysFrom, type Instant, readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { type Freshness, getNextQuestion, getTimeOfNews } from '@/utils/freshness';
import type { Refusal, TravelAlertSubscription } from '../records';
import { getNextTravelDate, hasNoMoreDays } from './activeDays';
import { getPollingWindow, getRealtimeWindow, isRealtimeTrip, type RealtimeWindow } from './realtime';
import { getDayUnderWay, getEndOfRun, getStartOfRun } from './runs';
import { getNextPlannedDate } from './weekPlanning';

/*
 * The days of a favourite follow from each other:
 * - Planned are its weekdays (`weekPlanning.ts`). Active are those on which the trip runs and is not over (`activeDays.ts`).
 * - Under way is a run that has set out, maybe before midnight, and is not over. One that should be over may be late: it is
 *   in doubt until somebody asks (`runs.ts`).
 * - The next day is the first active one that the planner has not refused.
 * - The target day, for which the favourite asks and holds its trip, is that of a run under way or in doubt, or else the next.
 * - At hand is the target day once it is today, or the run leaves within some hours: links and open pages show that run.
 * - The list has the target day, too, but that of a run in doubt only once it is known to be late.
 */

const MINUTE = 60_000;
const never = Number.POSITIVE_INFINITY;

/** A subscription, with its trip as far as that has been told, and the days for which it can't be. */
export type Favourite = Freshness & {
  subscription: TravelAlertSubscription;
  trip?: Trip;
  refusal?: Refusal;
};

/**
 * The next planned day that is not refused. There is none when a whole week is refused, until the weekday comes again.
 * What does not repeat has only the coming week.
 */
function getNextDay({ subscription, trip, refusal }: Favourite, now: Instant): string | undefined {
  if (hasNoMoreDays(subscription, trip, getRealtimeWindow(now))) return undefined;
  // As far as the trip's service days tell.
  const getPlannedDay = (time: Instant) =>
    toDateString(
      getNextTravelDate(subscription, trip, getRealtimeWindow(time)) ??
        getNextPlannedDate(subscription, time) ??
        time,
    );
  const first = getPlannedDay(now);
  let day = first;
  while (refusal?.days.includes(day)) day = getPlannedDay(readDate(day).add(1, 'day').valueOf());
  const horizon = subscription.isRecurrent ? readDate(first).add(7, 'day') : readDate(now).add(6, 'day');
  return daysFrom(readDate(day), horizon) >= 0 ? day : undefined;
}

/** The day for which a favourite is to hold its trip. */
export function getTargetDay(favourite: Favourite, now: Instant): string | undefined {
  const { heardAt = 0, askedAt = 0 } = favourite;
  const toldAt = isTravelAlertsPollingEnabled() ? Math.max(heardAt, askedAt) : now;
  return getDayUnderWay(favourite, getRealtimeWindow(now), toldAt) ?? getNextDay(favourite, now);
}

/** The day of the run that a traveller means now. There is none while the next one leaves only some later day. */
export function getDayAtHand(favourite: Favourite, now: Instant): string | undefined {
  const day = getTargetDay(favourite, now);
  if (!day || day <= toDateString(now)) return day;
  const soon = now + getPollingWindow(now).realtimePreInterval * MINUTE;
  return favourite.trip && getStartOfRun(favourite.trip, day).isBefore(soon) ? day : undefined;
}

export const holdsTripOf = (day: string, { trip }: Pick<Favourite, 'trip'>): boolean =>
  trip !== undefined && readDate(trip.startTime).isSame(day, 'day');

/**
 * Midnight of the day under which a favourite stands: of the run that is known to be under way, or else the next. After a
 * refusal that is one for which the planner knows a trip.
 */
export function getListedDate(favourite: Favourite, window: RealtimeWindow): Instant | null {
  const underWay = getDayUnderWay(favourite, window);
  if (underWay) return readDate(underWay).valueOf();
  const next = getNextTravelDate(favourite.subscription, favourite.trip, window);
  if (next === null || !favourite.refusal?.days.includes(toDateString(next))) return next;
  const day = getNextDay(favourite, window.now);
  return day && holdsTripOf(day, favourite) ? readDate(day).valueOf() : null;
}

/** When to ask for a favourite again, or `Infinity` for never: for the trip of its day until that is held, and then for news. */
export function getNextSync(favourite: Favourite, now: Instant): Instant {
  const { trip, heardAt, askedAt } = favourite;
  const day = getTargetDay(favourite, now);
  const isHeld = day !== undefined && holdsTripOf(day, favourite);
  if (!day || (isHeld && !isTravelAlertsPollingEnabled())) return never;
  const maxAge = isRealtimeTrip(trip, getRealtimeWindow(now))
    ? getTravelAlertsPollingIntervalForRealltime()
    : getTravelAlertsPollingIntervalForLeap();
  // What the traveller has asked for earlier, in vain, is not left until then.
  const canWait = isHeld && !isNewsMissing(favourite, now);
  const from = canWait ? (trip?.startTime ?? 0) - getPollingWindow(now).realtimePreInterval * MINUTE : 0;
  const next = getNextQuestion(
    // An answer can move the day to and fro: asked for at once each time, it would never end.
    { ...favourite, heardAt: isHeld ? heardAt : askedAt },
    { maxAge, timeOfNews: { from, until: never }, onlineSince: 0, now },
  );
  return next ?? never;
}

/** Whether a question has failed while there is news to expect of the run under whose day a favourite stands. */
export function isNewsMissing(favourite: Favourite, now: Instant): boolean {
  const { trip, failures } = favourite;
  if (!failures || !trip) return false;
  const window = getRealtimeWindow(now);
  const day = getListedDate(favourite, window);
  if (day === null) return false;
  const [start, end] = [getStartOfRun(trip, day), getEndOfRun(trip, day, window)];
  const { from, until } = getTimeOfNews(start.valueOf(), end.valueOf());
  return from <= now && now <= until;
}

/**
 * Whether a trip that was found is news for a favourite that it follows. Of another day that must be planned. Of a later one
 * it is only when the trip in hand has had its day, and of an earlier one when that is to come: the planner had refused it.
 */
export function isNewsFor(favourite: Favourite, found: Trip, now: Instant): boolean {
  const { subscription, trip } = favourite;
  const days = trip ? daysFrom(readDate(trip.startTime), readDate(found.startTime)) : 0;
  if (days === 0) return true;
  if (!subscription.weekPlanning[parseDayFromDate(found.startTime ?? undefined)]) return false;
  if (days < 0) return !isPast(lastLeg(found).destination, now);
  const day = getTargetDay(favourite, now);
  return !day || !holdsTripOf(day, favourite);
}
