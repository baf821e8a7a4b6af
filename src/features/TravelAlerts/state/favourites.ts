import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { isPast } from '@/features/RoutePlanner/rules/punctuality';
import type { OpenTrip } from '@/features/RoutePlanner/state/trips/reducer';
import type { RootState } from '@/store/state';
import { type Instant, startOfDay } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { type Favourite, getTargetDay } from '../rules/freshness';
import { getOwnSubscriptionId, getTravelAlertReducer } from './selectors';

/* Apart from the other selectors: these need more rules than the first script is to load. */

/** What the planner refused before that time is to be asked anew, and so is what a clock that was ahead has stamped. */
export function getFavourites(state: RootState, since: Instant): Favourite[] {
  const { subscriptions, trips, tripLastUpdatedAt, refusals } = getTravelAlertReducer(state);
  const now = Date.now();
  return Object.values(subscriptions).map((subscription) => {
    const refusal = refusals[subscription.id];
    return {
      subscription,
      trip: trips[subscription.id],
      fetchedAt: tripLastUpdatedAt[subscription.id],
      refusal: refusal && refusal.heardAt >= since && refusal.heardAt <= now ? refusal : undefined,
    };
  });
}

export const getFavourite = (state: RootState, since: Instant, id: string | undefined) =>
  getFavourites(state, since).find(({ subscription }) => subscription.id === id);

/** Whoever arrives late after midnight is still on the trip that by its last news is over. */
const LATEST_ARRIVAL_MS = 3 * 60 * 60_000;

/**
 * Whether a page that was left open over night is to go on to today's run, as the favourite's row in the list does. One
 * that was over already when it was opened stays.
 */
export function isTodaysRunDue(state: RootState, open: OpenTrip | undefined, now = Date.now()): boolean {
  if (!open?.trip || open.wasOver || !isPast(lastLeg(open.trip).destination, now - LATEST_ARRIVAL_MS))
    return false;
  const favourite = getFavourite(state, startOfDay(now), getOwnSubscriptionId(state, open.trip));
  return favourite !== undefined && getTargetDay(favourite, now) === toDateString(now);
}
