import { put, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import type { Trip } from '@/features/RoutePlanner/records';
import { getDepartureAndDestinationFromTrip } from '@/features/RoutePlanner/rules/legs';
import { askPlanner } from '@/features/RoutePlanner/workers/askPlanner';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';
import { buildSubscription } from '../api/buildSubscription';
import { createSubscription } from '../api/subscriptions';
import type { AlertPreferences, TravelAlertSubscription } from '../records';
import { getTargetDay, holdsTripOf } from '../rules/freshness';
import {
  type createFavoriteTrip,
  createFavoriteTripFailure,
  createFavoriteTripPending,
  createFavoriteTripSuccess,
} from '../state/actions';
import { askService } from './askService';
import { processPollingTimestampsSaga } from './storeTrips';

const type = ErrorTypes.TRAVEL_ALERTS_CREATE_ERROR;

/** The trip on the favourite's first day. When that can't be had, the given one will do until the next sync. */
function* findFirstTrip(subscription: TravelAlertSubscription, given: Trip) {
  try {
    const ctxRecon = subscription.trip.id;
    const favourite = { subscription, trip: given, heardAt: given.heardAt };
    const date = getTargetDay(favourite, Date.now());
    if (!date || holdsTripOf(date, favourite)) return given;
    return yield* askPlanner(ErrorTypes.RP_FETCH_TRIP_ERROR, (language, user) =>
      routePlannerApi.trips.recon({ ctxRecon, date, language }, user),
    );
  } catch (failure) {
    yield* put(logOrvelError(toOrvelError(failure, ErrorTypes.RP_FETCH_TRIP_ERROR)));
    return given;
  }
}

function* subscribe(trip: Trip, preferences: AlertPreferences) {
  const language = yield* select(getCurrentLanguage);
  const wish = { trip, ...getDepartureAndDestinationFromTrip(trip), ...preferences, language };
  const subscription = yield* askService(type, async () => createSubscription(await buildSubscription(wish)));
  return { id: subscription.id, subscription, trip: yield* findFirstTrip(subscription, trip) };
}

export function* createTravelAlertSaga({ payload: { trip, params } }: ReturnType<typeof createFavoriteTrip>) {
  yield* put(createFavoriteTripPending({ trip }));
  try {
    const created = yield* whileLoading(subscribe(trip, params));
    triggerHaptic(HapticEvents.TA_SUCCESSFULLY_SUBSCRIBED);
    yield* put(createFavoriteTripSuccess(created));
    yield* processPollingTimestampsSaga([created.id]);
  } catch (failure) {
    yield* put(showToast({ text: translate('travelAlerts.errors.createFailed') }));
    yield* put(createFavoriteTripFailure(toOrvelError(failure, type)));
  }
}
