import { type Action, createAction } from '@reduxjs/toolkit';
import type { LanguageCode } from '@/i18n/languages';
import type { AppStatus } from '@/platform/appState/types';
import type { NetworkReport } from '@/platform/network/types';
import type { PermissionStatus } from '@/platform/permissions/types';
import { AppActionTypes } from './constants';

/** A permission's status as the phone last reported it; empty when it could not say. */
export type KnownStatus = PermissionStatus | null | undefined;

export const setCurrentLanguage = createAction<LanguageCode>(AppActionTypes.SET_CURRENT_LANGUAGE);
export const setLocationStatus = createAction<KnownStatus>(AppActionTypes.SET_LOCATION_STATUS);
export const setNotificationsStatus = createAction<KnownStatus>(AppActionTypes.SET_NOTIFICATIONS_STATUS);
export const setComNotificationsStatus = createAction<boolean>(AppActionTypes.SET_COM_NOTIFICATIONS_STATUS);
export const setContactsStatus = createAction<KnownStatus>(AppActionTypes.SET_CONTACTS_STATUS);
export const setAppState = createAction<AppStatus>(AppActionTypes.SET_APP_STATE);
export const showToast = createAction<{ text: string }>(AppActionTypes.SHOW_TOAST);
export const setNetworkState = createAction(AppActionTypes.SET_NETWORK_STATE, (payload: NetworkReport) => ({
  payload,
  meta: { now: Date.now() },
}));
/** Says that there is a connection, be it new or another one. */
export const isOnline = (action: Action): action is Action =>
  setNetworkState.match(action) && action.payload.isInternetReachable === true;
export const togglePermissionsModalShowed = createAction<boolean>(
  AppActionTypes.TOGGLE_PERMISSION_MODAL_SHOWED,
);
export const toggleContactsPermission = createAction(AppActionTypes.TOGGLE_CONTACTS_PERMISSION);
export const toggleLocationPermission = createAction(AppActionTypes.TOGGLE_LOCATIONS_PERMISSION);
export const toggleNotificationsPermission = createAction<
  { customAlertTitle?: string; customAlertMessage?: string } | undefined
>(AppActionTypes.TOGGLE_NOTIFICATIONS_PERMISSION);
export const setFontMultiplier = createAction<{ multiplier: number }>(AppActionTypes.SET_FONT_MULTIPLIER);
export const setScreenReaderStatus = createAction<boolean>(AppActionTypes.SET_SCREEN_READER_STATUS);
