import { createSelector } from '@reduxjs/toolkit';
import { getBestAvailableLanguage } from '@/i18n/languages';
import type { Instant } from '@/utils/dates/date';
import { pauseAfter } from '@/utils/freshness';
import type { RootState } from '../state';

export const getAppReducer = (state: RootState) => state.app;
export const getCurrentLanguage = createSelector(
  getAppReducer,
  ({ language }) => language || getBestAvailableLanguage(),
);
export const getLocationStatus = (state: RootState) => state.app.locationStatus;
export const getNotificationStatus = (state: RootState) => state.app.notificationStatus;
export const getContactsStatus = (state: RootState) => state.app.contactsStatus;
export const getAppState = (state: RootState) => state.app.appState;
export const getNetworkState = (state: RootState) => state.app.networkState;
/** When the connection last came, at the start or back. A time that lies ahead is of a clock that was set back since. */
export function getOnlineSince({ app: { onlineSince } }: RootState): Instant {
  return onlineSince !== null && onlineSince <= Date.now() ? onlineSince : 0;
}
/**
 * Whether a question that failed then counts as asked: not long ago, and the connection was no worse than now. Asked again
 * at each return, it would keep a service down that has too many of them.
 */
export const countsAsAsked = (state: RootState, failedAt: Instant): boolean =>
  Math.abs(Date.now() - failedAt) < pauseAfter(2) && failedAt >= getOnlineSince(state);
export const getPermissionModalShowed = (state: RootState) => state.app.permissionModalShowed;
export const isScreenReaderEnabled = (state: RootState) => state.app.screenReaderEnabled;
export const isUpdatingContactsPermission = (state: RootState) => state.app.isUpdatingContactsPermission;
export const isUpdatingLocationPermission = (state: RootState) => state.app.isUpdatingLocationPermission;
export const getFontMultiplier = (state: RootState) => state.app.fontMultiplier;
export const isRestored = (state: RootState) => state.app.isRestored;
