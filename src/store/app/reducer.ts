import { createReducer } from '@reduxjs/toolkit';
import { getBestAvailableLanguage, type LanguageCode, SUPPORTED_LANGUAGES } from '@/i18n/languages';
import type { AppStatus } from '@/platform/appState/types';
import type { NetworkReport } from '@/platform/network/types';
import { PERMISSION_STATUSES } from '@/platform/permissions/types';
import { isFlag, isOneOf, orNull } from '@/utils/checks';
import type { Instant } from '@/utils/dates/date';
import { type Kept, whole } from '../kept';
import { restore } from '../restore';
import { setterOf } from '../setter';
import * as actions from './actions';

export type AppSliceState = {
  language: LanguageCode | null;
  /** The language follows the phone until the traveller chooses one. */
  useNativeLanguage: boolean;
  locationStatus: actions.KnownStatus;
  notificationStatus: actions.KnownStatus;
  contactsStatus: actions.KnownStatus;
  comNotifications: boolean;
  appState: AppStatus | null;
  networkState: NetworkReport | null;
  /** When the connection last came, at the start or back. */
  onlineSince: Instant | null;
  permissionModalShowed: boolean;
  isUpdatingLocationPermission: boolean;
  isUpdatingContactsPermission: boolean;
  isUpdatingNotificationsPermission: boolean;
  fontMultiplier: number;
  screenReaderEnabled: boolean;
  /** The saved state is there. Until then the app may be in use, but does not know the traveller. */
  isRestored: boolean;
};

const deviceLanguage = getBestAvailableLanguage();

export const initialState: AppSliceState = {
  language: deviceLanguage,
  useNativeLanguage: true,
  locationStatus: null,
  notificationStatus: null,
  contactsStatus: null,
  comNotifications: true,
  appState: null,
  networkState: null,
  onlineSince: null,
  permissionModalShowed: false,
  isUpdatingLocationPermission: false,
  isUpdatingContactsPermission: false,
  isUpdatingNotificationsPermission: false,
  fontMultiplier: 0,
  screenReaderEnabled: false,
  isRestored: false,
};

const isStatus = isOneOf([...PERMISSION_STATUSES, null]);

/** Not what the phone reports anew at every start: the last run's word on that, or another tab's, is wrong. */
export const keptOfApp: Kept<AppSliceState> = {
  language: whole(orNull(isOneOf(SUPPORTED_LANGUAGES))),
  useNativeLanguage: whole(isFlag),
  locationStatus: whole(isStatus),
  notificationStatus: whole(isStatus),
  contactsStatus: whole(isStatus),
  comNotifications: whole(isFlag),
  permissionModalShowed: whole(isFlag),
};

const set = setterOf<AppSliceState>();

/** What the phone and the traveller last said about the app as a whole. */
export const reducer = createReducer(initialState, (builder) =>
  builder
    .addCase(restore, (state, { payload }) => {
      state.isRestored = true;
      if (state.useNativeLanguage) state.language = payload?.app ? deviceLanguage : null;
    })
    .addCase(actions.setCurrentLanguage, (state, { payload }) => {
      state.language = payload;
      state.useNativeLanguage = false;
    })
    .addCase(actions.setLocationStatus, (state, { payload }) => {
      state.locationStatus = payload;
      state.isUpdatingLocationPermission = false;
    })
    .addCase(actions.setNotificationsStatus, (state, { payload }) => {
      state.notificationStatus = payload;
      state.isUpdatingNotificationsPermission = false;
    })
    .addCase(actions.setContactsStatus, (state, { payload }) => {
      state.contactsStatus = payload;
      state.isUpdatingContactsPermission = false;
    })
    .addCase(actions.setComNotificationsStatus, (state, { payload }) => {
      state.comNotifications = payload;
    })
    .addCase(actions.setAppState, (state, { payload }) => {
      state.appState = payload;
    })
    .addCase(actions.setNetworkState, (state, { payload, meta }) => {
      if (payload.isInternetReachable && !state.networkState?.isInternetReachable)
        state.onlineSince = meta.now;
      state.networkState = payload;
    })
    .addCase(actions.togglePermissionsModalShowed, (state, { payload }) => {
      state.permissionModalShowed = payload;
    })
    .addCase(actions.toggleContactsPermission, set({ isUpdatingContactsPermission: true }))
    .addCase(actions.toggleLocationPermission, set({ isUpdatingLocationPermission: true }))
    .addCase(actions.toggleNotificationsPermission, set({ isUpdatingNotificationsPermission: true }))
    .addCase(actions.setFontMultiplier, (state, { payload }) => {
      state.fontMultiplier = payload.multiplier;
    })
    .addCase(actions.setScreenReaderStatus, (state, { payload }) => {
      state.screenReaderEnabled = payload;
    }),
);
