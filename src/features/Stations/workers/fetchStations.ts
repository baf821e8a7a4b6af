import { put, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { salesApi } from '@/features/Sales/api/salesApi';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';
import { stationsAmong } from '../rules/stationList';
import { stationFetchFail, stationFetchSuccess } from '../state/actions';
import { stations } from '../state/selectors';

const type = ErrorTypes.RP_SEARCH_LOCATION_ERROR;

/** Replaces the list of stations by that of the sales service. */
export function* fetchStationsSaga() {
  try {
    const language = yield* select(getCurrentLanguage);
    const user = yield* select(getSignedInUser);
    const locations = yield* inTime(() => salesApi.getStations({ language }, user), {
      type,
      timeoutMs: getTicketingRequestTimeout(),
    });
    const answered = stationsAmong(locations);
    // Those that are held are worth more than an answer in which there is none.
    if (answered.length === 0 && (yield* select(stations)).length > 0)
      throw new Error('The sales service lists no station any more');
    yield* put(stationFetchSuccess({ stations: answered, timestampLastStationsSync: Date.now() }));
  } catch (failure) {
    yield* put(stationFetchFail(toOrvelError(failure, type)));
  }
}
