import { all, call, put, select } from 'typed-redux-saga';
import { alert } from '@/designSystem/overlays/alert';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { openLocationSettingsAlert } from '@/features/Home/effects/openLocationSettingsAlert';
import { getCurrentLocationModel } from '@/features/Home/rules/currentLocation';
import { searchLocation } from '@/features/Home/state/locations/actions';
import { getError } from '@/features/Home/state/locations/selectors';
import { requestLocationSaga } from '@/features/Home/workers/requestLocation';
import { searchLocationSaga } from '@/features/Home/workers/searchLocation';
import { type TextKey, translate } from '@/i18n/translate';
import { getNetworkState } from '@/store/app/selectors';
import type { LinkedSearch } from '../records';
import { getErrorText, mayPass } from '../rules/searchFailure';
import { getLinkedDate, getLinkedPosition, type LinkedEnd } from '../rules/searchLink';
import {
  setRoutePlannerLocationsAndDate,
  type setRoutePlannerOptionsFromDeeplink,
  setRoutePlannerOptionsFromDeeplinkFailure,
} from '../state/routeplanner/actions';
import { isReadingLink } from '../state/routeplanner/selectors';
import { fetchTrips } from '../state/trips/actions';

const type = ErrorTypes.RP_FETCH_TRIPS_ERROR;

const unusableLink = (messageKey: TextKey) =>
  new OrvelError(type, { category: ErrorCategories.UNKNOWN, messageKey });

/** Undefined for an end that the link does not give, null for a name that no place has. */
function* findEnd(link: LinkedSearch, end: LinkedEnd) {
  const position = getLinkedPosition(link, end);
  const input = link[end];
  if (position || input === undefined) return position;
  const places = yield* searchLocationSaga(searchLocation({ input, optional: { maxNo: 5 } }), true);
  if (!places) throw yield* select(getError);
  return places[0] ?? null;
}

/** Only the placeholder: the search itself gets a fresh position. */
function* standInForPosition() {
  if (yield* requestLocationSaga()) return getCurrentLocationModel();
  if (yield* select(isReadingLink)) yield* call(openLocationSettingsAlert);
  return null;
}

function* sayLinkFailed(error: OrvelError) {
  const isOnline = (yield* select(getNetworkState))?.isInternetReachable;
  const reason = mayPass(error) ? translate('routeplanner.errors.undefined') : getErrorText(error);
  yield* call(alert, isOnline ? reason : translate('global.errors.connectionUnavailable'));
}

/**
 * Stores the search that a link asks for and starts it. If it can't, the search before stays, with its trips. The first
 * end that it leaves out is where the traveller is.
 */
export function* setRoutePlannerOptionsFromDeepLink({
  payload: link,
}: ReturnType<typeof setRoutePlannerOptionsFromDeeplink>) {
  try {
    const date = getLinkedDate(link, Date.now());
    if (date === null) throw unusableLink('routeplanner.errors.linkedTime');

    let [departure, destination] = yield* all([findEnd(link, 'departure'), findEnd(link, 'destination')]);
    if (departure === undefined) departure = yield* standInForPosition();
    else if (destination === undefined) destination = yield* standInForPosition();

    // The places may be long in coming: by then the traveller may have begun a search of their own.
    if (!(yield* select(isReadingLink))) return;
    if (!departure && !destination) throw unusableLink('routeplanner.errors.loc_not_found');
    const ends = { departure, destination: destination ?? null };
    const adjustedTime = link.date !== undefined || link.time !== undefined;
    yield* put(setRoutePlannerLocationsAndDate({ ...ends, date, searchForArrival: false, adjustedTime }));
    yield* put(fetchTrips());
  } catch (failure) {
    const error = toOrvelError(failure, type);
    const isAwaited = yield* select(isReadingLink);
    yield* put(setRoutePlannerOptionsFromDeeplinkFailure(error));
    if (isAwaited) yield* sayLinkFailed(error);
  }
}
