import type { Action } from '@reduxjs/toolkit';
import { all, call, put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { isRefusedByPlanner } from '@/errors/handlers';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import { getAppState } from '@/store/app/selectors';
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
function* refresh(id: string, since: Instant) {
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
    else if (!isHeld) {
      // Known at once, since the next question may fail.
      const days = [...(favourite.refusal?.days ?? []), day];
      yield* put(setRefusalForTravelAlert({ id, refusal: { days, heardAt: Date.now() } }));
    }
  }
}

function* syncFavourite(id: string, since: Instant, beingFetched: Set<string>) {
  try {
    yield* refresh(id, since);
  } catch (failure) {
    yield* report(failure);
  }
  beingFetched.delete(id);
  const subscriptionIds = without(yield* select(isLoadingTripsList), id);
  yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds }));
}

/**
 * Fetches the trips that are due side by side, each settled by itself. All syncs share `beingFetched`. A refusal holds for
 * the day on which it was heard, unless the traveller asks.
 */
export function* syncTripsForTravelAlertsSaga(beingFetched: Set<string>, action: Action) {
  if ((yield* select(getAppState)) !== 'active') return;
  yield* put(syncTripsForTravelAlertsPending());
  try {
    const busy = yield* select(isLoadingTripsList);
    const since = fetchTravelAlerts.match(action) ? Date.now() : startOfToday();
    const ids = getFavouritesToSync(yield* select(getFavourites, since), Date.now())
      .map(({ subscription }) => subscription.id)
      .filter((id) => !beingFetched.has(id) && !busy.includes(id));
    for (const id of ids) beingFetched.add(id);
    if (ids.length > 0) yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds: [...busy, ...ids] }));
    yield* all(ids.map((id) => call(syncFavourite, id, since, beingFetched)));
    yield* put(syncTripsForTravelAlertsSuccess());

    const open = yield* select(getTrip);
    if (open?.ctxRecon && isRealtimeTrip(open, getRealtimeWindow()))
      yield* put(fetchTravelAlertTrip({ ctxRecon: open.ctxRecon }));
  } catch (failure) {
    yield* report(failure);
  }
}
