import { put } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import {
  type searchLocation,
  searchLocationFailure,
  searchLocationPending,
  searchLocationSuccess,
} from '../state/locations/actions';

const mostPlaces = 50;

/** Looks places up by their name. A worker that calls it can have them handed back; after a failure there are none. */
export function* searchLocationSaga({ payload }: ReturnType<typeof searchLocation>, returnsList = false) {
  const { input, optional } = typeof payload === 'string' ? { input: payload, optional: {} } : payload;
  yield* put(searchLocationPending());
  try {
    const places = yield* askPlanner(ErrorTypes.RP_SEARCH_LOCATION_ERROR, (lang, user) =>
      routePlannerApi.locations.getByName(
        { name: input, optional: { maxNo: mostPlaces, ...optional }, lang },
        user,
      ),
    );
    yield* put(searchLocationSuccess(places));
    return returnsList ? places : undefined;
  } catch (failure) {
    yield* put(searchLocationFailure(toOrvelError(failure, ErrorTypes.RP_SEARCH_LOCATION_ERROR)));
    return undefined;
  }
}
