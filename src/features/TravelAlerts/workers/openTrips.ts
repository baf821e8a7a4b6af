import { put, select } from 'typed-redux-saga';
import { isSameTrip } from '@/features/RoutePlanner/rules/sameTrip';
import { setRoutplannerTrip } from '@/features/RoutePlanner/state/trips/actions';
import { tripRoutes } from '@/features/RoutePlanner/state/trips/constants';
import { getOpenTrips } from '@/features/RoutePlanner/state/trips/selectors';
import { holdsTripOf } from '../rules/freshness';
import { getDayToGoOnTo } from '../state/favourites';
import { getOwnSubscriptionId, getTripsBySubscriptionId } from '../state/selectors';

/** The page of a favourite shows what its row in the list does: the latest news of its run, and after a night the next. */
export function* followFavouritesSaga() {
  const [open, runs] = [yield* select(getOpenTrips), yield* select(getTripsBySubscriptionId)];
  for (const route of tripRoutes) {
    const trip = open[route]?.trip;
    const id = trip && (yield* select(getOwnSubscriptionId, trip));
    const run = id ? runs[id] : undefined;
    if (!run || run === trip) continue;
    const nextDay = yield* select(getDayToGoOnTo, open[route]);
    const isNext = nextDay !== undefined && holdsTripOf(nextDay, { trip: run });
    if (isNext || isSameTrip(run, trip)) yield* put(setRoutplannerTrip({ trip: run, route }));
  }
}
