import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { PermissionName, Permissions } from './types';

const { ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION, POST_NOTIFICATIONS, READ_CONTACTS } =
  PermissionsAndroid.PERMISSIONS;

const names: Record<PermissionName, Permission> = {
  // Whoever shares the exact position also shares an approximate one; some share only that.
  location: ACCESS_COARSE_LOCATION,
  notifications: POST_NOTIFICATIONS,
  contacts: READ_CONTACTS,
};

/** Before Android 13 an app may notify without asking. */
const isGivenUnasked = (name: PermissionName) => name === 'notifications' && Number(Platform.Version) < 33;

/** Android tells that it will never ask again only in its answer to a request; a check just says no. */
const neverAskedAgain = new Set<PermissionName>();

const permissions: Permissions = {
  check: async (name) => {
    if (isGivenUnasked(name) || (await PermissionsAndroid.check(names[name]))) return 'granted';
    return neverAskedAgain.has(name) ? 'blocked' : 'denied';
  },
  request: async (name) => {
    // Even a request that shows no question pauses the app, and its return wakes the workers.
    if ((await permissions.check(name)) === 'granted') return 'granted';
    const asked = name === 'location' ? [names[name], ACCESS_FINE_LOCATION] : [names[name]];
    const answer = (await PermissionsAndroid.requestMultiple(asked))[names[name]];
    if (answer === 'never_ask_again') {
      neverAskedAgain.add(name);
      return 'blocked';
    }
    // It may ask again once the traveller has told it so in the settings.
    neverAskedAgain.delete(name);
    return answer;
  },
};
export const { check, request } = permissions;
