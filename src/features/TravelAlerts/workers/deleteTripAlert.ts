import { put, select } from 'typed-redux-saga';
import { whileLoading } from '@/designSystem/overlays/loading/whileLoading';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { showToast } from '@/store/app/actions';
import { deleteSubscription } from '../api/subscriptions';
import * as actions from '../state/actions';
import { getSubscriptionsById } from '../state/selectors';
import { askService } from './askService';

const type = ErrorTypes.TRAVEL_ALERTS_DELETE_ERROR;

/** What the service no longer knows is as good as deleted. */
const goneStatuses = [204, 404];

function* fail(reason: unknown) {
  yield* put(showToast({ text: translate('travelAlerts.errors.deleteFailed') }));
  yield* put(actions.deleteTripAlertFailure(reason));
}

export function* deleteTripAlert({ payload: id }: ReturnType<typeof actions.deleteTripAlert>) {
  try {
    const subscription = (yield* select(getSubscriptionsById))[id];
    if (!subscription) throw new Error('There is no such favourite');
    yield* put(actions.deleteTripAlertPending({ id }));
    const { status, json } = yield* whileLoading(askService(type, () => deleteSubscription(subscription)));
    if (goneStatuses.includes(status)) yield* put(actions.deleteTripAlertSuccess({ id }));
    else yield* fail(json);
  } catch (failure) {
    yield* fail(toOrvelError(failure, type));
  }
}
