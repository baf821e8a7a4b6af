import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import type { Instant } from '@/utils/dates/date';
import { routePlannerApi } from '../api/routePlannerApi';
import type { Location, Trip } from '../records';
import { firstLeg, lastLeg } from '../rules/legs';
import { getTimeOfNewsOf } from '../rules/punctuality';
import { reaches, withRenewedTrips } from '../rules/renewal';
import { noTripsFound } from '../rules/searchFailure';
import { renewTripsFailure, renewTripsSuccess } from '../state/trips/actions';
import { getEndOfList, getTripsToRenew } from '../state/trips/freshness';
import { getSearchedParams, getTripData } from '../state/trips/selectors';
import { askPlanner } from './askPlanner';
import { composeWay, tripsPerSearch } from './options';
import { searchAnew } from './searchAnew';

const type = ErrorTypes.RP_FETCH_TRIPS_ERROR;

/** The planner may go by the planned times or by the live ones. */
const timesOf = ({ time, rtTime }: Location): Instant[] => [time, rtTime].flatMap((one) => one ?? []);

/**
 * From the first departure of these trips on, page by page; or from their latest arrival back, as a search by arrival goes.
 * It is the search that has found them, with its position.
 */
function* findAgain(trips: readonly Trip[]) {
  const searched = yield* select(getSearchedParams);
  const { departure, destination, options } = yield* composeWay(searched);
  const { searchForArrival } = searched;
  const date = searchForArrival
    ? Math.max(...trips.flatMap((trip) => timesOf(lastLeg(trip).destination)))
    : Math.min(...trips.flatMap((trip) => timesOf(firstLeg(trip).departure)));

  let found: Trip[] = [];
  let context: string | undefined;
  while (!reaches(found, trips, searchForArrival)) {
    const optional = { ...options, date, searchForArrival, numF: tripsPerSearch, context };
    const page = yield* askPlanner(type, (lang, user) =>
      routePlannerApi.trips.getTrips({ departure, destination, optional, lang }, user),
    );
    const next = searchForArrival ? page.scrB : page.scrF;
    // A planner that doesn't get any further must not be asked for ever.
    if (page.trips.length === 0 || next === context) throw noTripsFound();
    found = searchForArrival ? [...page.trips, ...found] : [...found, ...page.trips];
    context = next;
  }
  return found;
}

/**
 * The listed trips as they run now, or those of another "now" in their place. Nothing tells of this question but its answer,
 * or that the times have grown old.
 */
export function* renewTripsSaga() {
  try {
    const now = Date.now();
    const end = yield* select(getEndOfList);
    if (end !== null && end <= now) {
      yield* searchAnew();
      return;
    }
    const trips = (yield* select(getTripsToRenew)).filter(
      ({ journeys }) => getTimeOfNewsOf(journeys, now).from <= now,
    );
    if (trips.length === 0) return;
    const found = yield* findAgain(trips);
    const list = yield* select(getTripData);
    const renewed = withRenewedTrips(list?.trips ?? [], trips, found);
    // Nothing of the list runs any more: only a new search can tell what does.
    if (!list || renewed.length === 0) throw noTripsFound();
    yield* put(renewTripsSuccess({ ...list, trips: renewed }));
  } catch (failure) {
    yield* put(renewTripsFailure(toOrvelError(failure, type)));
  }
}
