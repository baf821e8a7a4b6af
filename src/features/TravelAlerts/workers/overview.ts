import { put, select } from 'typed-redux-saga';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { getAppState } from '@/store/app/selectors';
import { buildTravelAlertListData } from '../rules/listData';
import { getRealtimeWindow, isRealtimeSubscription } from '../rules/realtime';
import {
  realtimeSubscriptionsFailure,
  renderListData,
  renderListDataFailure,
  setRealtimeSubscriptions,
} from '../state/actions';
import { getSubscriptions, getTravelAlertReducer, getTripsBySubscriptionId } from '../state/selectors';

/* What follows from the stored trips and the clock, whatever the services do. */

export function* checkRenderListDataSaga() {
  if ((yield* select(getAppState)) !== 'active') return;
  try {
    const { subscriptions, trips, refusals } = yield* select(getTravelAlertReducer);
    const listData = buildTravelAlertListData(subscriptions, trips, getRealtimeWindow(), refusals);
    yield* put(renderListData({ listData }));
  } catch (failure) {
    const error = toOrvelError(failure, ErrorTypes.TRAVEL_ALERTS_SYNC_TRIPS_ERROR, ErrorCategories.UNKNOWN);
    yield* put(renderListDataFailure(error));
  }
}

export function* checkRealtimeSubscriptionsSaga() {
  if ((yield* select(getAppState)) !== 'active') return;
  try {
    const trips = yield* select(getTripsBySubscriptionId);
    const window = getRealtimeWindow();
    const realtimeSubscriptions = (yield* select(getSubscriptions))
      .filter((subscription) => isRealtimeSubscription(subscription, trips[subscription.id], window))
      .map(({ id }) => id);
    yield* put(setRealtimeSubscriptions({ realtimeSubscriptions }));
  } catch (failure) {
    const error = toOrvelError(failure, ErrorTypes.TRAVEL_ALERTS_REALTIME_ERROR, ErrorCategories.UNKNOWN);
    yield* put(realtimeSubscriptionsFailure(error));
  }
}
