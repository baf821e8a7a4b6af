import { takeEvery } from 'typed-redux-saga';
import { AppActionTypes } from '@/store/app/constants';
import {
  toggleContactsPermissionSage,
  toggleLocationPermissionSaga,
  toggleNotificationPermissionSaga,
} from './permissionToggles';
import { getPermissionSaga, updateFontMultiplierSaga } from './refreshOnReturn';
import { showToastSaga } from './showToast';
import { updateAppLanguage } from './updateLanguage';

export function* appSaga() {
  yield* takeEvery(AppActionTypes.SHOW_TOAST, showToastSaga);
  yield* takeEvery(AppActionTypes.SET_CURRENT_LANGUAGE, updateAppLanguage);
  yield* takeEvery(AppActionTypes.SET_APP_STATE, getPermissionSaga);
  yield* takeEvery(AppActionTypes.SET_APP_STATE, updateFontMultiplierSaga);
  yield* takeEvery(AppActionTypes.TOGGLE_CONTACTS_PERMISSION, toggleContactsPermissionSage);
  yield* takeEvery(AppActionTypes.TOGGLE_LOCATIONS_PERMISSION, toggleLocationPermissionSaga);
  yield* takeEvery(AppActionTypes.TOGGLE_NOTIFICATIONS_PERMISSION, toggleNotificationPermissionSaga);
}
