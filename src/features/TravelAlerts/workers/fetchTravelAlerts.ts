import type { Action } from '@reduxjs/toolkit';
import { actionChannel, flush, put, select } from 'typed-redux-saga';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { uniqueId } from '@/platform/device';
import { setAppState, showToast } from '@/store/app/actions';
import { readDate, startOfToday } from '@/utils/dates/date';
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
  setAwaitedNews,
} from '../state/actions';
import {
  getSubscriptionsById,
  getTravelAlertReducer,
  getTripsBySubscriptionId,
  isLoading,
  lastFetchedTimestamp,
} from '../state/selectors';
import { askService } from './askService';

const type = ErrorTypes.TRAVEL_ALERTS_FETCH_ERROR;

/** What the service lists, and whether that is an empty list which may be its own fault. */
async function listSubscriptions(held: readonly TravelAlertSubscription[], isEmptyListTrue: boolean) {
  const askedId = await uniqueId();
  const listed = await getAllSubscriptions(askedId);
  // A run that can't read the phone's id goes by another, and the list of one id says nothing about the other's.
  const ofOtherIds = held.filter(({ deviceId }) => deviceId && deviceId !== askedId);
  const missed = held.filter((one) => one.isRecurrent && !ofOtherIds.includes(one));
  const isDoubtful = listed.length === 0 && missed.length > 0 && !isEmptyListTrue;
  return { listed: [...ofOtherIds, ...(isDoubtful ? missed : listed)], isDoubtful };
}

/** The active subscriptions of this phone. What has changed here since the question is newer than the answer. */
function* askForList(isEmptyListTrue: boolean) {
  const before = yield* select(getSubscriptionsById);
  // One that comes and goes meanwhile leaves no trace in the state.
  const deletions = yield* actionChannel<ReturnType<typeof deleteTripAlertSuccess>>(
    deleteTripAlertSuccess.match,
  );
  try {
    const { listed, isDoubtful } = yield* askService(type, () =>
      listSubscriptions(Object.values(before), isEmptyListTrue),
    );
    const active = filterActiveSubscriptions(
      listed,
      yield* select(getTripsBySubscriptionId),
      getRealtimeWindow(),
    );

    const held = yield* select(getSubscriptionsById);
    const deleted = (yield* flush(deletions)).map(({ payload }) => payload.id);
    const hasChanged = (id: string) => deleted.includes(id) || !isSame(before[id], held[id]);
    const subscriptions = [
      ...active.filter(({ id }) => !hasChanged(id)),
      ...Object.values(held).filter(({ id }) => hasChanged(id)),
    ];
    return { subscriptions, isDoubtful };
  } finally {
    deletions.close();
  }
}

function* isDueToday() {
  const fetchedAt = yield* select(lastFetchedTimestamp);
  return (
    !(yield* select(isLoading)) && (fetchedAt === null || !readDate(fetchedAt).isSame(Date.now(), 'day'))
  );
}

/**
 * Once a day by itself, and whenever the traveller asks. What repeats outlasts an empty list, until the next one, of a
 * later day or a pull, is empty too.
 */
export function* fetchTravelAlerts(action: Action) {
  const isPull = !setAppState.match(action);
  if (!isPull && !(yield* isDueToday())) return;
  const { emptyListAt } = yield* select(getTravelAlertReducer);
  yield* put(fetchTravelAlertsPending());
  if (isPull) yield* put(setAwaitedNews({ list: true }));
  try {
    const isEmptyListTrue = emptyListAt !== null && (isPull || emptyListAt < startOfToday());
    const { subscriptions, isDoubtful } = yield* askForList(isEmptyListTrue);
    const now = Date.now();
    yield* put(
      fetchTravelAlertsSuccess({
        subscriptions,
        lastFetchedTimestamp: now,
        emptyListAt: isDoubtful ? (emptyListAt ?? now) : null,
      }),
    );
  } catch (failure) {
    // Nobody waits for what the app asks by itself.
    if (isPull) yield* put(showToast({ text: translate('travelAlerts.errors.syncFailed') }));
    yield* put(fetchTravelAlertsFailure(toOrvelError(failure, type)));
  }
  if (isPull) yield* put(setAwaitedNews({ list: false }));
}
