import { call, put } from 'typed-redux-saga';
import { alert } from '@/designSystem/overlays/alert';
import { logOrvelError } from '@/errors/actions';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { getErrorText, tookTooLongText } from '@/features/RoutePlanner/rules/searchFailure';
import { setRoutplannerTrip } from '@/features/RoutePlanner/state/trips/actions';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import { translate } from '@/i18n/translate';
import { navigate } from '@/navigation/actions';
import { StationsRoutes } from '@/navigation/routeNames';
import { showToast } from '@/store/app/actions';
import { getTrainQuery } from '../api/queries';
import type { StationBoardEntry } from '../records';
import { isArrival } from '../rules/board';
import { type fetchTrainDetails, loadingTrainDetails } from '../state/actions';

function* findTrip(train: StationBoardEntry) {
  const type = ErrorTypes.RP_FETCH_NEXT_TRIPS_ERROR;
  const { trips } = yield* askPlanner(type, (lang) =>
    routePlannerApi.trips.trainDetails(getTrainQuery(train, lang)),
  );
  // Of an arrival search, the last trip comes closest: the first may be yesterday's run.
  const trip = isArrival(train) ? trips.at(-1) : trips[0];
  if (trip) return trip;
  throw new OrvelError(type, {
    category: ErrorCategories.NO_DATA_RETURN,
    messageKey: 'routeplanner.errors.undefined',
  });
}

/** Opens a train of a board as a trip. What the Journeys tab shows is left alone, by a failure too. */
export function* fetchTrainDetailsSaga({ payload }: ReturnType<typeof fetchTrainDetails>) {
  const route = StationsRoutes.StationJourneyScreen;
  yield* put(loadingTrainDetails(true));
  try {
    const trip = yield* findTrip(payload.trainData);
    yield* put(setRoutplannerTrip({ trip, route }));
    yield* put(navigate(route, { disableBuyButton: true }));
  } catch (failure) {
    const error = toOrvelError(failure, ErrorTypes.RP_FETCH_TRIPS_ERROR);
    if (error.category === ErrorCategories.TIME_OUT)
      yield* put(showToast({ text: translate(tookTooLongText) }));
    yield* put(logOrvelError(error));
    const buttons = [{ text: translate('global.buttons.ok') }];
    const title = translate('stations.errors.stationDetailFetch');
    yield* call(alert, title, getErrorText(error), buttons, { cancelable: true });
  } finally {
    yield* put(loadingTrainDetails(false));
  }
}
