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

type Failure = { day?: string; time: Instant };

/** The favourites that are being fetched, and for which day each failed when it was last asked for. */
export type Fetching = { ids: Set<string>; failures: Map<string, Failure> };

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
function* refresh(id: string, since: Instant, { failures }: Fetching) {
  const asked: string[] = [];
  failures.delete(id);
  while (true) {
    const favourite = yield* select(getFavourite, since, id);
    if (!favourite) return;
    const day = getTargetDay(favourite, Date.now());
    const isHeld = day !== undefined && holdsTripOf(day, favourite);
    if (!day || asked.includes(day) || (isHeld && asked.length > 0)) return;

    asked.push(day);
    const trip = yield* askForTrip(favourite, day);
    if (trip) yield* storeTrips({ [id]: trip });
    else if (isHeld) failures.set(id, { day, time: Date.now() });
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
    const time = Date.now();
    const favourite = yield* select(getFavourite, since, id);
    fetching.failures.set(id, { day: favourite && getTargetDay(favourite, time), time });
  }
  fetching.ids.delete(id);
  const subscriptionIds = without(yield* select(isLoadingTripsList), id);
  yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds }));
  return failures;
}

/**
 * Without those whose old trip is as fresh as it gets, since nobody could get that of their day of late. After a refusal
 * there is none to show, and each return asks.
 */
const getFavouritesToAskFor = (state: RootState, since: Instant, failures: Fetching['failures']) => {
  const now = Date.now();
  return getFavouritesToSync(getFavourites(state, since), now).filter((favourite) => {
    const { subscription, trip, refusal } = favourite;
    const failure = trip && !refusal && failures.get(subscription.id);
    return !failure || failure.day !== getTargetDay(favourite, now) || !countsAsAsked(state, failure.time);
  });
};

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
    const failures = isAsked ? new Map() : fetching.failures;
    const ids = (yield* select(getFavouritesToAskFor, since, failures))
      .map(({ subscription }) => subscription.id)
      .filter((id) => !fetching.ids.has(id) && !busy.includes(id));
    for (const id of ids) fetching.ids.add(id);
    if (ids.length > 0) yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds: [...busy, ...ids] }));
    const reasons = yield* all(ids.map((id) => call(syncFavourite, id, since, fetching)));
    for (const reason of reasons.flat().slice(0, 1)) yield* report(reason);
    yield* put(syncTripsForTravelAlertsSuccess());

    const open = yield* select(getTrip);
    if (open?.ctxRecon && isRealtimeTrip(open, getRealtimeWindow()))
      yield* put(fetchTravelAlertTrip({ ctxRecon: open.ctxRecon }));
  } catch (failure) {
    yield* report(failure);
  }
}
