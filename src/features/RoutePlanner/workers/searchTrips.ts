import { call, put, select } from 'typed-redux-saga';
import { alert } from '@/designSystem/overlays/alert';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { openLocationSettingsAlert } from '@/features/Home/effects/openLocationSettingsAlert';
import { getCurrentLocationSaga } from '@/features/Home/workers/getCurrentLocation';
import { requestLocationSaga } from '@/features/Home/workers/requestLocation';
import { translate } from '@/i18n/translate';
import { getActiveRoute } from '@/navigation/selectors';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { showToast } from '@/store/app/actions';
import { getLocationStatus } from '@/store/app/selectors';
import { toDateString, toTimeStringForShare } from '@/utils/dates/format';
import { routePlannerApi, type TripSearch } from '../api/routePlannerApi';
import { type Location, LocationType, type RoutePlannerParams } from '../records';
import { isCurrentLocation } from '../rules/places';
import { noPositionText, noTripsFound } from '../rules/searchFailure';
import { setRoutePlannerLimit, setRoutePlannerLocations } from '../state/routeplanner/actions';
import { getRPParams } from '../state/routeplanner/selectors';
import {
  type fetchTrips,
  fetchTripsFailure,
  fetchTripsPending,
  fetchTripsSuccess,
} from '../state/trips/actions';
import { MAX_TRIP_ITEMS } from '../state/trips/constants';
import { getTripsCount } from '../state/trips/selectors';
import { askPlanner } from './askPlanner';
import { composeRPOptions } from './options';

const type = ErrorTypes.RP_FETCH_TRIPS_ERROR;

const sayPositionNotFound = () =>
  alert(translate(noPositionText), undefined, [{ text: translate('global.buttons.close') }], {
    cancelable: false,
  });

function* findPosition(isRetry: boolean) {
  const { key } = yield* select(getActiveRoute);
  const isAllowed = isRetry ? (yield* select(getLocationStatus)) === 'granted' : yield* requestLocationSaga();
  const position = isAllowed && (yield* getCurrentLocationSaga(true));
  if (position) return position;
  // A refresh in a tunnel, or once the permission has run out, must not cost the trips on the screen, nor their start.
  // Whoever has gone elsewhere meanwhile reads of it when they are back.
  const hasGone = (yield* select(getActiveRoute)).key !== key;
  if (isRetry || hasGone || (yield* select(getTripsCount)) > 0)
    throw new OrvelError(type, { category: ErrorCategories.UNKNOWN, messageKey: noPositionText });
  yield* call(isAllowed ? sayPositionNotFound : openLocationSettingsAlert);
  return null;
}

/** A place of the planner whose kind is unknown has the same type, but a name. */
export const isHere = (end: Location) => isCurrentLocation(end) && !end.name;

/** An end that stands for the traveller's position gets a fresh one for each search, or is emptied. */
function* fillInPosition(departure: Location, destination: Location, isRetry: boolean) {
  if (![departure, destination].some(isHere)) return;
  const position = yield* findPosition(isRetry);
  const filled = (end: Location) => (isHere(end) ? position : end);
  yield* put(setRoutePlannerLocations(filled(departure), filled(destination)));
  if (!position) throw new OrvelError(type, { category: ErrorCategories.UNKNOWN });
}

function trackSearch({ departure, destination, date, searchForArrival }: RoutePlannerParams) {
  const codeOf = (end: Location | null) =>
    isCurrentLocation(end) ? LocationType.CURRENT_LOCATION : end?.extId;
  eventTracking(Events.RoutePlanner, {
    from: codeOf(departure),
    to: codeOf(destination),
    date: toDateString(date),
    time: toTimeStringForShare(date),
    type: translate(searchForArrival ? 'routeplanner.arrival' : 'routeplanner.departure'),
  });
}

/** Shared by the search and its pages: a time-out is also said at once. */
export function* sayIfTimedOut({ category }: OrvelError) {
  if (category === ErrorCategories.TIME_OUT)
    yield* put(showToast({ text: translate('routeplanner.errors.timeout') }));
}

/** The trips of a new search. Of one by arrival, the last come closest to what was asked. */
export function* findTrips(search: TripSearch) {
  const list = yield* askPlanner(type, (lang, user) =>
    routePlannerApi.trips.getTrips({ ...search, lang }, user),
  );
  const batch = search.optional.searchForArrival
    ? list.trips.slice(-MAX_TRIP_ITEMS)
    : list.trips.slice(0, MAX_TRIP_ITEMS);
  const [first, last] = [batch[0], batch.at(-1)];
  if (!first || !last) throw noTripsFound();
  yield* put(setRoutePlannerLimit(first.ctxRecon, last.ctxRecon));
  return list;
}

export function* getTripsSaga({ payload }: ReturnType<typeof fetchTrips>) {
  const { departure, destination } = yield* select(getRPParams);
  if (!departure || !destination) return;
  yield* put(fetchTripsPending());
  try {
    yield* fillInPosition(departure, destination, Boolean(payload?.isRetry));
    const search = yield* composeRPOptions();
    const searched = yield* select(getRPParams);
    trackSearch(searched);
    const list = yield* findTrips(search);
    yield* put(fetchTripsSuccess(list, searched));
  } catch (failure) {
    const error = toOrvelError(failure, type);
    yield* sayIfTimedOut(error);
    yield* put(fetchTripsFailure(error));
  }
}
