import {
  getForegroundPermissionsAsync,
  type LocationPermissionResponse,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import type { PermissionStatus, Permissions } from './types';

const statusOf = ({ granted, canAskAgain }: LocationPermissionResponse): PermissionStatus => {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
};

/** An iPhone's. Its notifications need a package that the app doesn't have yet. */
const permissions: Permissions = {
  check: async (name) =>
    name === 'location' ? statusOf(await getForegroundPermissionsAsync()) : 'unavailable',
  request: async (name) =>
    name === 'location' ? statusOf(await requestForegroundPermissionsAsync()) : 'unavailable',
};
export const { check, request } = permissions;
