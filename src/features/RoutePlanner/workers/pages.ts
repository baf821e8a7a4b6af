import { put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { showToast } from '@/store/app/actions';
import { routePlannerApi } from '../api/routePlannerApi';
import { getFreeIdx } from '../rules/renewal';
import * as actions from '../state/trips/actions';
import { getSearchedParams, getTripData, getTripsMetadata } from '../state/trips/selectors';
import { askPlanner } from './askPlanner';
import { composeRPOptions } from './options';
import { sayIfTimedOut } from './searchTrips';

const tripsPerPage = 3;

const earlier = {
  context: 'scrB',
  errorType: ErrorTypes.RP_FETCH_PREV_TRIPS_ERROR,
  pending: actions.fetchPrevTripsPending,
  success: actions.fetchPrevTripsSuccess,
  failure: actions.fetchPrevTripsFailure,
} as const;

const later = {
  context: 'scrF',
  errorType: ErrorTypes.RP_FETCH_NEXT_TRIPS_ERROR,
  pending: actions.fetchNextTripsPending,
  success: actions.fetchNextTripsSuccess,
  failure: actions.fetchNextTripsFailure,
} as const;

function* getPage(side: typeof earlier | typeof later) {
  yield* put(side.pending());
  try {
    const context = (yield* select(getTripsMetadata))?.[side.context];
    // Without one the planner would begin anew, and its first trips come twice.
    if (!context) throw new Error('There is no list to go on from, or no more of it');
    const search = yield* composeRPOptions(yield* select(getSearchedParams));
    const optional = { ...search.optional, context, numF: tripsPerPage };
    const page = yield* askPlanner(side.errorType, (lang, user) =>
      routePlannerApi.trips.getTrips({ ...search, optional, lang }, user),
    );
    const first = getFreeIdx((yield* select(getTripData))?.trips ?? []);
    const trips = page.trips.map((trip, position) => ({ ...trip, idx: first + position }));
    yield* put(side.success({ ...page, trips }));
  } catch (failure) {
    const error = toOrvelError(failure, ErrorTypes.RP_FETCH_TRIPS_ERROR);
    yield* sayIfTimedOut(error);
    yield* put(side.failure(error));
    yield* put(showToast({ text: translate('global.errors.undefined') }));
  }
}

export const getPrevTripsSaga = () => getPage(earlier);
export const getNextTripsSaga = () => getPage(later);
