import { all, call, put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { openLocationSettingsAlert } from '@/features/Home/effects/openLocationSettingsAlert';
import { getCurrentLocationModel } from '@/features/Home/rules/currentLocation';
import { searchLocation } from '@/features/Home/state/locations/actions';
import { searchLocationSaga } from '@/features/Home/workers/searchLocation';
import { checkLocationPermission, requestLocationPermission } from '@/services/permissions';
import { setLocationStatus } from '@/store/app/actions';
import { getLocationStatus } from '@/store/app/selectors';
import type { LinkedSearch } from '../records';
import { getLinkedDate, getLinkedPosition, type LinkedEnd } from '../rules/searchLink';
import {
  setRoutePlannerLocationsAndDate,
  type setRoutePlannerOptionsFromDeeplink,
  setRoutePlannerOptionsFromDeeplinkFailure,
} from '../state/routeplanner/actions';
import { isReadingLink } from '../state/routeplanner/selectors';
import { fetchTrips } from '../state/trips/actions';

const unusableLink = () =>
  new OrvelError(ErrorTypes.RP_FETCH_TRIPS_ERROR, { category: ErrorCategories.UNKNOWN });

/** Undefined for an end that the link does not give, null for a name that no place has. */
function* findEnd(link: LinkedSearch, end: LinkedEnd) {
  const position = getLinkedPosition(link, end);
  const input = link[end];
  if (position || input === undefined) return position;
  const places = yield* searchLocationSaga(searchLocation({ input, optional: { maxNo: 5 } }), true);
  if (!places) throw unusableLink();
  return places[0] ?? null;
}

/** Only the placeholder: the search itself gets a fresh position. */
function* standInForPosition() {
  if ((yield* select(getLocationStatus)) === 'granted') return getCurrentLocationModel();
  const answer = yield* call(requestLocationPermission);
  yield* put(setLocationStatus(answer === 'granted' ? answer : yield* call(checkLocationPermission)));
  if (answer === 'granted') return getCurrentLocationModel();
  yield* call(openLocationSettingsAlert);
  return null;
}

/** Stores the search that a link asks for and starts it. The first end that it leaves out is where the traveller is. */
export function* setRoutePlannerOptionsFromDeepLink({
  payload: link,
}: ReturnType<typeof setRoutePlannerOptionsFromDeeplink>) {
  try {
    const date = getLinkedDate(link, Date.now());
    if (date === null) throw unusableLink();

    let [departure, destination] = yield* all([findEnd(link, 'departure'), findEnd(link, 'destination')]);
    if (departure === undefined) departure = yield* standInForPosition();
    else if (destination === undefined) destination = yield* standInForPosition();

    // The places may be long in coming: by then the traveller may have begun a search of their own.
    if (!(yield* select(isReadingLink))) return;
    const ends = { departure, destination: destination ?? null };
    const adjustedTime = link.date !== undefined || link.time !== undefined;
    yield* put(setRoutePlannerLocationsAndDate({ ...ends, date, searchForArrival: false, adjustedTime }));
    if (!departure && !destination) throw unusableLink();
    yield* put(fetchTrips());
  } catch (failure) {
    yield* put(
      setRoutePlannerOptionsFromDeeplinkFailure(toOrvelError(failure, ErrorTypes.RP_FETCH_TRIPS_ERROR)),
    );
  }
}
