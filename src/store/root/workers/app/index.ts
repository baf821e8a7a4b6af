import * as actions from '@/store/app/actions';
import { catchUp, restore } from '@/store/restore';
import { ofType, takeEvery } from '@/store/watch';
import {
  toggleContactsPermissionSage,
  toggleLocationPermissionSaga,
  toggleNotificationPermissionSaga,
} from './permissionToggles';
import { getPermissionSaga, updateFontMultiplierSaga } from './refreshOnReturn';
import { showToastSaga } from './showToast';
import { followSavedLanguageSaga, updateLanguageSaga } from './updateLanguage';

export function* appSaga() {
  yield* takeEvery(actions.showToast, showToastSaga);
  yield* takeEvery(actions.setCurrentLanguage, updateLanguageSaga);
  yield* takeEvery(ofType(restore.type, catchUp.type, actions.setNetworkState.type), followSavedLanguageSaga);
  yield* takeEvery(actions.setAppState, getPermissionSaga);
  yield* takeEvery(actions.setAppState, updateFontMultiplierSaga);
  yield* takeEvery(actions.toggleContactsPermission, toggleContactsPermissionSage);
  yield* takeEvery(actions.toggleLocationPermission, toggleLocationPermissionSaga);
  yield* takeEvery(actions.toggleNotificationsPermission, toggleNotificationPermissionSaga);
}
