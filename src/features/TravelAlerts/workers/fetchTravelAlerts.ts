import type { Action } from '@reduxjs/toolkit';
import { actionChannel, flush, put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { uniqueId } from '@/platform/device';
import { setAppState, showToast } from '@/store/app/actions';
import { readDate } from '@/utils/dates/date';
import { isSame } from '@/utils/value';
import { getAllSubscriptions } from '../api/subscriptions';
import type { TravelAlertSubscription } from '../records';
import { filterActiveSubscriptions } from '../rules/activeDays';
import { getRealtimeWindow } from '../rules/realtime';
import {
  deleteTripAlertSuccess,
  fetchTravelAlertsFailure,
  fetchTravelAlertsPending,
  fetchTravelAlertsSuccess,
} from '../state/actions';
import {
  getSubscriptionsById,
  getTripsBySubscriptionId,
  isLoading,
  lastFetchedTimestamp,
} from '../state/selectors';
import { askService } from './askService';

const type = ErrorTypes.TRAVEL_ALERTS_FETCH_ERROR;

/** A run that can't read the phone's id goes by another, and the list of one id says nothing about the other's. */
async function listSubscriptions(held: readonly TravelAlertSubscription[]) {
  const askedId = await uniqueId();
  const ofOtherIds = held.filter(({ deviceId }) => deviceId && deviceId !== askedId);
  return [...ofOtherIds, ...(await getAllSubscriptions(askedId))];
}

/** The active subscriptions of this phone. What has changed here since the question is newer than the answer. */
function* askForList() {
  const before = yield* select(getSubscriptionsById);
  // One that comes and goes meanwhile leaves no trace in the state.
  const deletions = yield* actionChannel<ReturnType<typeof deleteTripAlertSuccess>>(
    deleteTripAlertSuccess.match,
  );
  try {
    const listed = yield* askService(type, () => listSubscriptions(Object.values(before)));
    const active = filterActiveSubscriptions(
      listed,
      yield* select(getTripsBySubscriptionId),
      getRealtimeWindow(),
    );

    const held = yield* select(getSubscriptionsById);
    const deleted = (yield* flush(deletions)).map(({ payload }) => payload.id);
    const hasChanged = (id: string) => deleted.includes(id) || !isSame(before[id], held[id]);
    return [
      ...active.filter(({ id }) => !hasChanged(id)),
      ...Object.values(held).filter(({ id }) => hasChanged(id)),
    ];
  } finally {
    deletions.close();
  }
}

function* isDueToday() {
  const fetchedAt = yield* select(lastFetchedTimestamp);
  return (
    !(yield* select(isLoading)) && (fetchedAt === null || readDate(fetchedAt).isBefore(Date.now(), 'day'))
  );
}

/** Once a day by itself, and whenever the traveller asks. */
export function* fetchTravelAlerts(action: Action) {
  if (setAppState.match(action) && !(yield* isDueToday())) return;
  yield* put(fetchTravelAlertsPending());
  try {
    const subscriptions = yield* askForList();
    yield* put(fetchTravelAlertsSuccess({ subscriptions, lastFetchedTimestamp: Date.now() }));
  } catch (failure) {
    yield* put(showToast({ text: translate('travelAlerts.errors.syncFailed') }));
    yield* put(fetchTravelAlertsFailure(toOrvelError(failure, type)));
  }
}
