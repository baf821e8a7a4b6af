import { put, select } from 'typed-redux-saga';
import { getTicketingRequestTimeout } from '@/config/settings';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { getCurrentLanguage } from '@/store/app/selectors';
import { inTime } from '@/store/inTime';
import { stationsAmong } from '../rules/stationList';
import { stationFetchFail, stationFetchSuccess } from '../state/actions';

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
    yield* put(
      stationFetchSuccess({ stations: stationsAmong(locations), timestampLastStationsSync: Date.now() }),
    );
  } catch (failure) {
    yield* put(stationFetchFail(toOrvelError(failure, type)));
  }
}
