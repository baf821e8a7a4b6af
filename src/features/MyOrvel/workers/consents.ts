import { call, put, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { logOrvelError } from '@/errors/actions';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { toggleOptInPromo } from '@/services/analytics/analytics';
import { showToast } from '@/store/app/actions';
import {
  toggleUserAnalyticsPermission,
  toggleUserAnalyticsPermissionSuccess,
  toggleUserPromoPermission,
  toggleUserPromoPermissionSuccess,
} from '../state/profile/actions';
import { isOptInAnalytics, isOptInPromo } from '../state/profile/selectors';

/*
 * Promotions need analytics: withdrawing analytics withdraws them, and wanting them asks for analytics.
 */

function* agreesTo(change: 'enable' | 'disable') {
  const answer = yield* call(
    AlertPromise,
    translate(`settings.${change}AnalyticsAlertTitle`),
    translate(`settings.${change}AnalyticsAlertDescription`),
    [
      { text: translate('global.buttons.cancel'), style: 'cancel' as const, value: 'cancel' },
      { text: translate(`settings.${change}AnalyticsBtnOk`), value: 'continue' },
    ],
    { cancelable: false },
  );
  return answer === 'continue';
}

export function* toggleAnalyticsPermissionSaga({
  payload,
}: ReturnType<typeof toggleUserAnalyticsPermission>) {
  try {
    let isOn = payload.isOptInAnalytics;
    if (!isOn && payload.requestValidation) isOn = !(yield* agreesTo('disable'));
    if (!isOn && (yield* select(isOptInPromo)))
      yield* put(toggleUserPromoPermission({ isOptInPromo: false, skipAnalyticsRequest: true }));
    yield* put(toggleUserAnalyticsPermissionSuccess({ isOptInAnalytics: isOn }));
  } catch (failure) {
    yield* put(logOrvelError(toOrvelError(failure, ErrorTypes.MYORVEL_TOGGLE_ANALYTICS_ERROR)));
  }
}

export function* togglePromoPermissionSaga({ payload }: ReturnType<typeof toggleUserPromoPermission>) {
  try {
    let isOn = payload.isOptInPromo;
    if (isOn && !(yield* select(isOptInAnalytics))) {
      isOn = !payload.skipAnalyticsRequest && (yield* agreesTo('enable'));
      if (isOn)
        yield* put(toggleUserAnalyticsPermission({ isOptInAnalytics: true, requestValidation: false }));
    }
    toggleOptInPromo(isOn);
    yield* put(toggleUserPromoPermissionSuccess({ isOptInPromo: isOn }));
    const text = translate(`settings.commercialNotifications${isOn ? 'Enabled' : 'Disabled'}`);
    yield* put(showToast({ text }));
  } catch (failure) {
    yield* put(logOrvelError(toOrvelError(failure, ErrorTypes.MYORVEL_TOGGLE_PROMO_ERROR)));
  }
}
