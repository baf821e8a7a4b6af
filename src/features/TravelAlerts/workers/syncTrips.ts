import type { Action } from '@reduxjs/toolkit';
import { all, call, put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { isRefusedByPlanner } from '@/errors/handlers';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import { countsAsAsked, getAppState } from '@/store/app/selectors';
import type { RootState } from '@/store/state';
import { type Instant, startOfToday } from '@/utils/dates/date';
import { without } from '@/utils/list';
import { type Favourite, getFavouritesToSync, getTargetDay, holdsTripOf } from '../rules/freshness';
import { getRealtimeWindow, isRealtimeTrip } from '../rules/realtime';
import {
  fetchTravelAlerts,
  fetchTravelAlertTrip,
  setLoadingTripsForTravelAlerts,
  setRefusalForTravelAlert,
  syncTripsForTravelAlertsFailure,
  syncTripsForTravelAlertsPending,
  syncTripsForTravelAlertsSuccess,
} from '../state/actions';
import { getFavourite, getFavourites } from '../state/favourites';
import { getTrip, isLoadingTripsList } from '../state/selectors';
import { storeTrips } from './storeTrips';

const type = ErrorTypes.TRAVEL_ALERTS_SYNC_TRIPS_ERROR;

/** The favourites that are being fetched, and when each last failed. */
export type Fetching = { ids: Set<string>; failedAt: Map<string, Instant> };

/** Of what the planner answers, or fails to. Its words can repeat the question, and so where somebody lives. */
const categoriesOfPlanner: readonly string[] = [ErrorCategories.INPUT_ERROR, ErrorCategories.NETWORK_ERROR];

/**
 * Told to the crash reporter alone: the traveller keeps the stored trip, and the next sync tries again. Of the
 * planner's words it gets none, but their status.
 */
function* report(failure: unknown) {
  const { category, message, httpStatusCode } = toOrvelError(failure, type);
  const error = new OrvelError(type, {
    category: ErrorCategories.UNKNOWN,
    message: categoriesOfPlanner.includes(category) ? 'The planner has given no trip' : message,
    httpStatusCode,
    skipLogging: false,
  });
  yield* put(syncTripsForTravelAlertsFailure(error));
}

/** The favourite's trip of that day, or none if the planner refuses it. */
function* askForTrip({ subscription }: Favourite, date: string) {
  const ctxRecon = subscription.trip.id;
  try {
    return yield* askPlanner(type, (language, user) =>
      routePlannerApi.trips.recon({ ctxRecon, date, language }, user),
    );
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (isRefusedByPlanner(error)) return undefined;
    throw error;
  }
}

/**
 * Asks until the favourite holds the trip of its day, which a refusal moves, and so do a first trip and other weekdays.
 * It asks for no day twice: a delay can move the day to and fro for as long as one keeps asking.
 */
function* refresh(id: string, since: Instant, { failedAt }: Fetching) {
  const asked: string[] = [];
  while (true) {
    const favourite = yield* select(getFavourite, since, id);
    if (!favourite) return;
    const day = getTargetDay(favourite, Date.now());
    const isHeld = day !== undefined && holdsTripOf(day, favourite);
    if (!day || asked.includes(day) || (isHeld && asked.length > 0)) return;

    asked.push(day);
    const trip = yield* askForTrip(favourite, day);
    if (trip) yield* storeTrips({ [id]: trip });
    else if (isHeld) failedAt.set(id, Date.now());
    else {
      // Known at once, since the next question may fail.
      const days = [...(favourite.refusal?.days ?? []), day];
      yield* put(setRefusalForTravelAlert({ id, refusal: { days, heardAt: Date.now() } }));
    }
  }
}

/** Answers what went wrong. */
function* syncFavourite(id: string, since: Instant, fetching: Fetching) {
  const failures: unknown[] = [];
  try {
    yield* refresh(id, since, fetching);
  } catch (failure) {
    failures.push(failure);
    fetching.failedAt.set(id, Date.now());
  }
  fetching.ids.delete(id);
  const subscriptionIds = without(yield* select(isLoadingTripsList), id);
  yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds }));
  return failures;
}

/** Its old trip is as fresh as it gets, where nobody could get a new one of late. */
const countingFailures =
  ({ failedAt }: Fetching) =>
  (state: RootState, since: Instant): Favourite[] =>
    getFavourites(state, since).map((favourite) => {
      const time = failedAt.get(favourite.subscription.id) ?? 0;
      const isLatest = time > (favourite.fetchedAt ?? 0) && countsAsAsked(state, time);
      return isLatest ? { ...favourite, fetchedAt: time } : favourite;
    });

/**
 * Fetches the trips that are due side by side, each settled by itself. All syncs share `fetching`. A refusal holds for
 * the day on which it was heard, unless the traveller asks. In an outage all fail alike: one report is enough.
 */
export function* syncTripsForTravelAlertsSaga(fetching: Fetching, action: Action) {
  if ((yield* select(getAppState)) !== 'active') return;
  yield* put(syncTripsForTravelAlertsPending());
  try {
    const busy = yield* select(isLoadingTripsList);
    const isAsked = fetchTravelAlerts.match(action);
    const since = isAsked ? Date.now() : startOfToday();
    const favourites = yield* select(isAsked ? getFavourites : countingFailures(fetching), since);
    const ids = getFavouritesToSync(favourites, Date.now())
      .map(({ subscription }) => subscription.id)
      .filter((id) => !fetching.ids.has(id) && !busy.includes(id));
    for (const id of ids) fetching.ids.add(id);
    if (ids.length > 0) yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds: [...busy, ...ids] }));
    const failures = yield* all(ids.map((id) => call(syncFavourite, id, since, fetching)));
    for (const failure of failures.flat().slice(0, 1)) yield* report(failure);
    yield* put(syncTripsForTravelAlertsSuccess());

    const open = yield* select(getTrip);
    if (open?.ctxRecon && isRealtimeTrip(open, getRealtimeWindow()))
      yield* put(fetchTravelAlertTrip({ ctxRecon: open.ctxRecon }));
  } catch (failure) {
    yield* report(failure);
  }
}
