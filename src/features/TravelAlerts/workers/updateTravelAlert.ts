import type { Action } from '@reduxjs/toolkit';
import { put, select, take } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { showToast } from '@/store/app/actions';
import { updateSubscription } from '../api/subscriptions';
import * as actions from '../state/actions';
import { getTogglingTrips } from '../state/selectors';
import { askService } from './askService';

const type = ErrorTypes.TRAVEL_ALERTS_UPDATE_ERROR;

export function* updateTravelAlert({ payload }: ReturnType<typeof actions.updateTravelAlert>) {
  const { id } = payload.subscription;
  yield* put(actions.updateTravelAlertPending({ id, isLoadersVisible: false }));
  try {
    const subscription = yield* whileLoading(
      askService(type, () => updateSubscription(payload.subscription)),
    );
    triggerHaptic(HapticEvents.TA_UPDATE_ALERT_PREFERENCES);
    yield* put(actions.updateTravelAlertSuccess({ id, subscription }));
  } catch (failure) {
    yield* put(showToast({ text: translate('travelAlerts.errors.updateFailed') }));
    yield* put(actions.updateTravelAlertFailure(toOrvelError(failure, type), id));
  }
}

const endsUpdateOf = (id: string) => (action: Action) =>
  (actions.updateTravelAlertSuccess.match(action) && action.payload.id === id) ||
  (actions.updateTravelAlertFailure.match(action) && action.meta.id === id);

export function* toggleMuteTravelAlertSaga({ payload }: ReturnType<typeof actions.toggleMuteTravelAlert>) {
  const { id, isEnabled } = payload.subscription;
  try {
    // A second press only waits for the answer to the first.
    if (!(yield* select(getTogglingTrips)).includes(id)) {
      yield* put(
        actions.updateTravelAlert({ subscription: { ...payload.subscription, isEnabled: !isEnabled } }),
      );
      eventTracking(isEnabled ? Events.TravelAlertsOverviewMute : Events.TravelAlertsOverviewUnmute);
    }
    const end = yield* take(endsUpdateOf(id));
    if (!actions.updateTravelAlertSuccess.match(end)) return;
    const status = end.payload.subscription.isEnabled ? 'subscribed' : 'muted';
    yield* put(showToast({ text: translate(`travelAlerts.pushNotificationStatus.${status}`) }));
  } catch (failure) {
    yield* put(actions.updateTravelAlertFailure(toOrvelError(failure, type), id));
  }
}
