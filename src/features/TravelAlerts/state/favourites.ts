import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { getTimeOfNewsOf, isPast } from '@/features/RoutePlanner/rules/punctuality';
import { tripRoutes } from '@/features/RoutePlanner/state/trips/constants';
import type { OpenTrip } from '@/features/RoutePlanner/state/trips/reducer';
import { getOpenTrips } from '@/features/RoutePlanner/state/trips/selectors';
import { getActiveRoute } from '@/navigation/selectors';
import { getOnlineSince } from '@/store/app/selectors';
import type { RootState } from '@/store/state';
import { type Instant, startOfDay, startOfToday } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import {
  type Favourite,
  getDayAtHand,
  getNextSync,
  getTargetDay,
  holdsTripOf,
  isNewsMissing,
} from '../rules/freshness';
import { LATEST_ARRIVAL_MS } from '../rules/runs';
import { getOwnSubscriptionId, getTravelAlertReducer } from './selectors';

/* Apart from the other selectors: these need more rules than the first script is to load. */

/**
 * What the planner refused before that time is to be asked anew, and so is what a clock that was ahead has stamped. What
 * failed before the connection came back was as good as never asked.
 */
export function getFavourites(state: RootState, since: Instant): Favourite[] {
  const { subscriptions, trips, tripLastUpdatedAt, refusals, questions } = getTravelAlertReducer(state);
  const now = Date.now();
  return Object.values(subscriptions).map((subscription) => {
    const { id } = subscription;
    const [trip, refusal] = [trips[id], refusals[id]];
    const { askedAt = 0, failures = 0 } = questions[id] ?? {};
    return {
      subscription,
      trip,
      heardAt: trip?.heardAt ?? tripLastUpdatedAt[id],
      askedAt: failures > 0 && askedAt < getOnlineSince(state) ? 0 : askedAt,
      failures,
      refusal: refusal && refusal.heardAt >= since && refusal.heardAt <= now ? refusal : undefined,
    };
  });
}

export const getFavourite = (state: RootState, since: Instant, id: string | undefined) =>
  getFavourites(state, since).find(({ subscription }) => subscription.id === id);

/** The day whose run the link of an alert is about: today's, unless another is at hand around midnight. */
export function getDayOfAlert(state: RootState, ctxRecon: string): string {
  const now = Date.now();
  const favourite = getFavourites(state, startOfToday()).find(
    ({ subscription }) => subscription.trip.id === ctxRecon,
  );
  // A question that is under way has no answer yet, and the alert may be about the very refusal.
  const asIfUnasked = favourite && { ...favourite, askedAt: 0, refusal: undefined };
  return (asIfUnasked && getDayAtHand(asIfUnasked, now)) ?? toDateString(now);
}

/**
 * The day to whose run a page that was left open over night is to go on, as the favourite's row in the list does. One that
 * was over already when it was opened stays.
 */
export function getDayToGoOnTo(
  state: RootState,
  open: OpenTrip | undefined,
  now = Date.now(),
): string | undefined {
  if (!open?.trip || open.wasOver || !isPast(lastLeg(open.trip).destination, now - LATEST_ARRIVAL_MS))
    return undefined;
  const favourite = getFavourite(state, startOfDay(now), getOwnSubscriptionId(state, open.trip));
  // A run that should be over is for the list to ask for first: the page follows only if it is late.
  const day = favourite && getDayAtHand({ ...favourite, askedAt: now }, now);
  return day && day === getTargetDay(favourite, now) ? day : undefined;
}

/** Whether the page in sight asks by itself for the run that a favourite is to hold. Its answer serves the list, too. */
function isAskedForByPage(state: RootState, favourite: Favourite, now: Instant): boolean {
  const { routeName } = getActiveRoute(state);
  const route = tripRoutes.find((name) => name === routeName);
  const open = route && getOpenTrips(state)[route];
  if (!open?.trip || getOwnSubscriptionId(state, open.trip) !== favourite.subscription.id) return false;
  if (getDayToGoOnTo(state, open, now)) return true;
  const { from, until } = getTimeOfNewsOf(open.trip.journeys, now);
  const day = getTargetDay(favourite, now);
  return day !== undefined && holdsTripOf(day, { trip: open.trip }) && from <= now && now <= until;
}

/**
 * The favourites for which it is time to ask, or for the traveller each that has a day. A refusal holds for the day on
 * which it was heard, unless the traveller asks.
 */
export function getFavouritesToSync(state: RootState, isAsked: boolean): Favourite[] {
  const now = Date.now();
  if (isAsked) return getFavourites(state, now).filter((favourite) => getTargetDay(favourite, now));
  return getFavourites(state, startOfToday()).filter(
    (favourite) => getNextSync(favourite, now) <= now && !isAskedForByPage(state, favourite, now),
  );
}

const MINUTE = 60_000;

/** After a sync, when the next is due, or null for never. Whatever it has left out can wait for a minute. */
export function getTimeOfNextSync(state: RootState): Instant | null {
  const now = Date.now();
  const times = getFavourites(state, startOfToday()).map((favourite) => getNextSync(favourite, now));
  const first = Math.min(...times);
  return Number.isFinite(first) ? Math.max(first, now + MINUTE) : null;
}

/** Since when there has been no answer for a listed trip of which there is news to expect; null while all are fresh. */
export function getTimeOfOldNews(state: RootState): Instant | null {
  const old = getFavourites(state, startOfToday()).filter((favourite) =>
    isNewsMissing(favourite, Date.now()),
  );
  return old.length > 0 ? Math.min(...old.map(({ heardAt }) => heardAt ?? Number.POSITIVE_INFINITY)) : null;
}
