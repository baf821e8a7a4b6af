import { createReducer } from '@reduxjs/toolkit';
import { getBestAvailableLanguage, type LanguageCode } from '@/i18n/languages';
import type { AppStatus } from '@/platform/appState/types';
import type { NetworkReport } from '@/platform/network/types';
import { restore } from '../restore';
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
  permissionModalShowed: boolean;
  isUpdatingLocationPermission: boolean;
  isUpdatingContactsPermission: boolean;
  isUpdatingNotificationsPermission: boolean;
  fontMultiplier: number;
  screenReaderEnabled: boolean;
};

const deviceLanguage = getBestAvailableLanguage();

const noToggleUnderWay = {
  isUpdatingLocationPermission: false,
  isUpdatingContactsPermission: false,
  isUpdatingNotificationsPermission: false,
};

export const initialState: AppSliceState = {
  language: deviceLanguage,
  useNativeLanguage: true,
  locationStatus: null,
  notificationStatus: null,
  contactsStatus: null,
  comNotifications: true,
  appState: null,
  networkState: null,
  permissionModalShowed: false,
  ...noToggleUnderWay,
  fontMultiplier: 0,
  screenReaderEnabled: false,
};

function restoredLanguage(saved: Partial<AppSliceState> | undefined): LanguageCode | null {
  if (!saved) return null;
  return saved.useNativeLanguage ? deviceLanguage : (saved.language ?? null);
}

/** What the phone and the traveller last said about the app as a whole. */
export const reducer = createReducer(initialState, (builder) =>
  builder
    .addCase(restore, (_, { payload }) => ({
      ...initialState,
      ...payload?.app,
      language: restoredLanguage(payload?.app),
      ...noToggleUnderWay,
    }))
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
    .addCase(actions.setNetworkState, (state, { payload }) => {
      state.networkState = payload;
    })
    .addCase(actions.togglePermissionsModalShowed, (state, { payload }) => {
      state.permissionModalShowed = payload;
    })
    .addCase(actions.toggleContactsPermission, (state) => {
      state.isUpdatingContactsPermission = true;
    })
    .addCase(actions.toggleLocationPermission, (state) => {
      state.isUpdatingLocationPermission = true;
    })
    .addCase(actions.toggleNotificationsPermission, (state) => {
      state.isUpdatingNotificationsPermission = true;
    })
    .addCase(actions.setFontMultiplier, (state, { payload }) => {
      state.fontMultiplier = payload.multiplier;
    })
    .addCase(actions.setScreenReaderStatus, (state, { payload }) => {
      state.screenReaderEnabled = payload;
    }),
);
