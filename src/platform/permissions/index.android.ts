import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { PermissionName, Permissions } from './types';

const { ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION, POST_NOTIFICATIONS, READ_CONTACTS } =
  PermissionsAndroid.PERMISSIONS;

const names: Record<PermissionName, Permission> = {
  location: ACCESS_FINE_LOCATION,
  notifications: POST_NOTIFICATIONS,
  contacts: READ_CONTACTS,
};

/** Before Android 13 an app may notify without asking. */
const isGivenUnasked = (name: PermissionName) => name === 'notifications' && Number(Platform.Version) < 33;

const permissions: Permissions = {
  check: async (name) =>
    isGivenUnasked(name) || (await PermissionsAndroid.check(names[name])) ? 'granted' : 'denied',
  request: async (name) => {
    if (isGivenUnasked(name)) return 'granted';
    // Android ignores a question for the exact position alone.
    const asked = name === 'location' ? [names[name], ACCESS_COARSE_LOCATION] : [names[name]];
    const answer = (await PermissionsAndroid.requestMultiple(asked))[names[name]];
    return answer === 'never_ask_again' ? 'blocked' : answer;
  },
};
export const { check, request } = permissions;
