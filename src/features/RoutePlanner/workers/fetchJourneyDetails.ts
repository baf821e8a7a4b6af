import { put } from 'typed-redux-saga';
import { logOrvelError } from '@/errors/actions';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '../api/routePlannerApi';
import {
  type fetchJourneyDetails,
  fetchJourneyDetailsFailure,
  fetchJourneyDetailsPending,
  fetchJourneyDetailsSuccess,
} from '../state/trips/actions';
import { askPlanner } from './askPlanner';

const type = ErrorTypes.RP_FETCH_JOURNEY_DETAIL_ERROR;

/** All stops of one leg's vehicle. A failure is shown where the stops would be, so there is no toast. */
export function* fetchJourneyDetailsSaga({
  payload: { id, byItself },
}: ReturnType<typeof fetchJourneyDetails>) {
  try {
    if (!id) {
      throw new OrvelError(type, {
        category: ErrorCategories.INPUT_ERROR,
        message: 'No id found in payload of action to fetch trip details',
      });
    }
    yield* put(fetchJourneyDetailsPending({ id, byItself }));
    const details = yield* askPlanner(type, (lang, user) =>
      routePlannerApi.journeyDetails.get({ id, lang }, user),
    );
    yield* put(fetchJourneyDetailsSuccess({ id, details }));
  } catch (failure) {
    yield* put(fetchJourneyDetailsFailure({ id }));
    yield* put(logOrvelError(toOrvelError(failure, type)));
  }
}
