import type { Action } from '@reduxjs/toolkit';
import { all, call, put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { isRefusedByPlanner } from '@/errors/handlers';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { lastLeg } from '@/features/RoutePlanner/rules/legs';
import { isPast } from '@/features/RoutePlanner/rules/punctuality';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import { getAppState } from '@/store/app/selectors';
import { type Instant, startOfToday } from '@/utils/dates/date';
import { without } from '@/utils/list';
import { type Favourite, getTargetDay, holdsTripOf } from '../rules/freshness';
import {
  fetchTravelAlerts,
  setAwaitedNews,
  setLoadingTripsForTravelAlerts,
  setQuestionForTravelAlert,
  setRefusalForTravelAlert,
  syncTripsForTravelAlertsFailure,
  syncTripsForTravelAlertsPending,
  syncTripsForTravelAlertsSuccess,
} from '../state/actions';
import { getFavourite, getFavouritesToSync, getTimeOfNextSync } from '../state/favourites';
import { getTripsBySubscriptionId, isLoadingTripsList } from '../state/selectors';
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

function* noteFailure(id: string, since: Instant) {
  const { askedAt = Date.now(), failures = 0 } = (yield* select(getFavourite, since, id)) ?? {};
  yield* put(setQuestionForTravelAlert({ id, question: { askedAt, failures: failures + 1 } }));
}

/** Its page may have asked later for the same run, and heard sooner. */
function* isKnownSince(askedAt: Instant, id: string, day: string) {
  const trip = (yield* select(getTripsBySubscriptionId))[id];
  return holdsTripOf(day, { trip }) && (trip?.heardAt ?? 0) > askedAt;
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
    const { failures = 0 } = favourite;
    const askedAt = Date.now();
    yield* put(setQuestionForTravelAlert({ id, question: { askedAt, failures } }));
    const trip = yield* askForTrip(favourite, day);
    if (yield* isKnownSince(askedAt, id, day)) return;
    if (trip) yield* storeTrips({ [id]: trip });
    else if (isHeld) yield* noteFailure(id, since);
    else {
      // Known at once, since the next question may fail.
      const days = [...(favourite.refusal?.days ?? []), day];
      yield* put(setRefusalForTravelAlert({ id, refusal: { days, heardAt: Date.now() } }));
    }
  }
}

/** Answers what went wrong, if anything. */
function* syncFavourite(id: string, since: Instant, fetching: Set<string>) {
  let problem: unknown;
  try {
    yield* refresh(id, since);
  } catch (failure) {
    problem = failure;
    yield* noteFailure(id, since);
  }
  fetching.delete(id);
  const subscriptionIds = without(yield* select(isLoadingTripsList), id);
  yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds }));
  return problem;
}

/**
 * Fetches the trips that are due side by side, each settled by itself, and for the traveller each that has a day, also
 * one that was refused. All syncs share the ids that are being fetched. In an outage all fail alike: one report is enough.
 */
export function* syncTripsForTravelAlertsSaga(fetching: Set<string>, action: Action) {
  if ((yield* select(getAppState)) !== 'active') return;
  yield* put(syncTripsForTravelAlertsPending());
  const isAsked = fetchTravelAlerts.match(action);
  if (isAsked) yield* put(setAwaitedNews({ trips: true }));
  try {
    const busy = yield* select(isLoadingTripsList);
    const since = isAsked ? Date.now() : startOfToday();
    const due = (yield* select(getFavouritesToSync, isAsked)).filter(
      ({ subscription: { id } }) => !fetching.has(id) && !busy.includes(id),
    );
    for (const { subscription } of due) fetching.add(subscription.id);
    // What the app asks by itself leaves times that may still hold alone, until there are new ones.
    const subscriptionIds = due
      .filter(({ trip }) => isAsked || !trip || isPast(lastLeg(trip).destination))
      .map(({ subscription }) => subscription.id);
    if (subscriptionIds.length > 0)
      yield* put(setLoadingTripsForTravelAlerts({ subscriptionIds: [...busy, ...subscriptionIds] }));
    const problems = yield* all(
      due.map(({ subscription }) => call(syncFavourite, subscription.id, since, fetching)),
    );
    const first = problems.find(Boolean);
    if (first) yield* report(first);
    yield* put(syncTripsForTravelAlertsSuccess({ nextSyncAt: yield* select(getTimeOfNextSync) }));
  } catch (failure) {
    yield* report(failure);
  }
  if (isAsked) yield* put(setAwaitedNews({ trips: false }));
}
