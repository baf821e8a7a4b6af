import type { PayloadAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { sayOnlyInBrowser } from '@/designSystem/alerts/sayOnlyInBrowser';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';
import {
  requestContactsPermission,
  requestLocationPermission,
  requestNotificationPermission,
} from '@/services/permissions';
import {
  type KnownStatus,
  setContactsStatus,
  setLocationStatus,
  setNotificationsStatus,
  type toggleNotificationsPermission,
} from '@/store/app/actions';
import { getContactsStatus, getLocationStatus, getNotificationStatus } from '@/store/app/selectors';

type Toggle = {
  status: KnownStatus;
  request: () => Promise<KnownStatus>;
  store: (status: KnownStatus) => PayloadAction<KnownStatus>;
  openSettings: () => Generator;
};

/** The phone asks only once: while it may still ask, it does; afterwards only its settings can help. */
function* toggle({ status, request, store, openSettings }: Toggle) {
  if (status === 'blocked' || status === 'granted') yield* openSettings();
  if (status !== 'denied') return;
  try {
    yield* put(store(yield* call(request)));
  } catch {
    yield* openSettings();
  }
}

function* openSettings() {
  yield* call(links.openSettings);
}

export function* toggleLocationPermissionSaga() {
  const status = yield* select(getLocationStatus);
  yield* toggle({ status, request: requestLocationPermission, store: setLocationStatus, openSettings });
}

export function* toggleContactsPermissionSage() {
  const status = yield* select(getContactsStatus);
  yield* toggle({ status, request: requestContactsPermission, store: setContactsStatus, openSettings });
}

export function* toggleNotificationPermissionSaga({
  payload,
}: ReturnType<typeof toggleNotificationsPermission>) {
  const status = yield* select(getNotificationStatus);

  function* askThenOpenSettings() {
    const title = payload?.customAlertTitle ?? translate('global.notificationPermission.title');
    if (!links.canOpenSettings) return sayOnlyInBrowser(title);
    const answer = yield* call(
      AlertPromise,
      title,
      payload?.customAlertMessage ?? translate('global.notificationPermission.description'),
      [
        { text: translate('global.buttons.cancel'), value: 'cancel' },
        { text: translate('global.notificationPermission.btnPermission'), value: 'continue' },
      ],
      { cancelable: false },
    );
    if (answer === 'continue') yield* openSettings();
  }

  yield* toggle({
    status,
    request: requestNotificationPermission,
    store: setNotificationsStatus,
    openSettings: askThenOpenSettings,
  });
}
