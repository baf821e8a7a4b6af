import { all, call, put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { isRefusedByPlanner } from '@/errors/handlers';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import { getAppState } from '@/store/app/selectors';
import type { RootState } from '@/store/state';
import { without } from '@/utils/list';
import { isSame } from '@/utils/value';
import {
  type Favourite,
  getDayAfter,
  getDaysToAskFor,
  getFavouritesToSync,
  getTargetDay,
  holdsTripOf,
} from '../rules/freshness';
import { getRealtimeWindow, isRealtimeTrip } from '../rules/realtime';
import { runningFrom } from '../rules/serviceDays';
import {
  deleteTripAlert,
  fetchTravelAlertTrip,
  setLoadingTripsForTravelAlerts,
  syncTripsForTravelAlertsFailure,
  syncTripsForTravelAlertsPending,
  syncTripsForTravelAlertsSuccess,
} from '../state/actions';
import { getTravelAlertReducer, getTrip, isLoadingTripsList } from '../state/selectors';
import { storeTrips } from './storeTrips';

const type = ErrorTypes.TRAVEL_ALERTS_SYNC_TRIPS_ERROR;

function getFavourites(state: RootState): Favourite[] {
  const { subscriptions, trips, tripLastUpdatedAt } = getTravelAlertReducer(state);
  return Object.values(subscriptions).map((subscription) => ({
    subscription,
    trip: trips[subscription.id],
    fetchedAt: tripLastUpdatedAt[subscription.id],
  }));
}

const getFavourite = (state: RootState, id: string) =>
  getFavourites(state).find(({ subscription }) => subscription.id === id);

/** Told to the crash reporter alone: the traveller keeps the stored trip, and the next sync tries again. */
function* report(failure: unknown) {
  const { message, httpStatusCode } = toOrvelError(failure, type);
  const category = ErrorCategories.UNKNOWN;
  const error = new OrvelError(type, { category, message, httpStatusCode, skipLogging: false });
  yield* put(syncTripsForTravelAlertsFailure(error));
}

type Question = { ctxRecon: string; date?: string; runsFrom?: string };

/** Stores what the planner answers as the favourite's trip. Answers why, if it can't. */
function* fetchFavouriteTrip({ subscription }: Favourite, { runsFrom, ...question }: Question) {
  try {
    const fresh = yield* askPlanner(type, (language, user) =>
      routePlannerApi.trips.recon({ ...question, language }, user),
    );
    const trip = runsFrom ? runningFrom(fresh, runsFrom, subscription.weekPlanning) : fresh;
    yield* storeTrips({ [subscription.id]: trip });
    return undefined;
  } catch (failure) {
    return toOrvelError(failure, type);
  }
}

/** A refusal speaks of its day alone: a strike, works. So the next days are asked for, and at last none at all. */
function* fetchNextTrip(favourite: Favourite, day: string) {
  const ctxRecon = favourite.subscription.trip.id;
  const days = getDaysToAskFor(day, favourite, Date.now());
  const questions: Question[] = [
    ...days.map((date) => ({ ctxRecon, date, runsFrom: date })),
    // The first context may name a day long past.
    {
      ctxRecon: favourite.trip?.ctxRecon ?? ctxRecon,
      runsFrom: getDayAfter(days.at(-1) ?? day, favourite, Date.now()),
    },
  ];
  for (const question of questions) {
    const error = yield* fetchFavouriteTrip(favourite, question);
    if (!error || !isRefusedByPlanner(error)) return { error };
    if (holdsTripOf(day, favourite)) return {};
  }
  return { isRefused: true };
}

/** Brings a favourite's trip up to date. Answers whether the planner says that the trip no longer exists. */
function* refresh(asked: Favourite): Generator<unknown, boolean> {
  const day = getTargetDay(asked, Date.now());
  const { error, isRefused = false } = yield* fetchNextTrip(asked, day);
  const held = yield* select(getFavourite, asked.subscription.id);
  if (!held) return false;

  // Only these two ask again. A delay can move the target to and fro for as long as one keeps asking.
  const hasOtherWeekdays = !isSame(asked.subscription.weekPlanning, held.subscription.weekPlanning);
  const isFirstTrip = !asked.trip && held.trip;
  if ((hasOtherWeekdays || isFirstTrip) && !holdsTripOf(getTargetDay(held, Date.now()), held))
    return yield* refresh(held);

  if (error) throw error;
  return isRefused;
}

function* syncFavourite(favourite: Favourite, beingFetched: Set<string>) {
  const { id } = favourite.subscription;
  let isRefused = false;
  try {
    isRefused = yield* refresh(favourite);
  } catch (failure) {
    yield* report(failure);
  }
  beingFetched.delete(id);
  const subscriptionIds = without(yield* select(isLoadingTripsList), id);
  yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds }));
  if (isRefused) yield* put(deleteTripAlert(id));
}

/** Fetches the trips that are due side by side, each settled by itself. All syncs share `beingFetched`. */
export function* syncTripsForTravelAlertsSaga(beingFetched: Set<string>) {
  if ((yield* select(getAppState)) !== 'active') return;
  yield* put(syncTripsForTravelAlertsPending());
  try {
    const busy = yield* select(isLoadingTripsList);
    const due = getFavouritesToSync(yield* select(getFavourites), Date.now()).filter(
      ({ subscription: { id } }) => !beingFetched.has(id) && !busy.includes(id),
    );
    const ids = due.map(({ subscription }) => subscription.id);
    for (const id of ids) beingFetched.add(id);
    if (ids.length > 0) yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds: [...busy, ...ids] }));
    yield* all(due.map((favourite) => call(syncFavourite, favourite, beingFetched)));
    yield* put(syncTripsForTravelAlertsSuccess());

    const open = yield* select(getTrip);
    if (open?.ctxRecon && isRealtimeTrip(open, getRealtimeWindow()))
      yield* put(fetchTravelAlertTrip({ ctxRecon: open.ctxRecon }));
  } catch (failure) {
    yield* report(failure);
  }
}
