import type { PermissionStatus, Permissions } from './types';

const statuses: Record<PermissionState, PermissionStatus> = {
  granted: 'granted',
  prompt: 'denied',
  denied: 'blocked',
};

async function statusOf(name: PermissionName): Promise<PermissionStatus> {
  return statuses[(await navigator.permissions.query({ name })).state];
}

/** The question comes with the first use, whatever becomes of the position. */
const askForLocation = () =>
  new Promise<void>((resolve) => {
    const done = () => resolve();
    navigator.geolocation.getCurrentPosition(done, done, {
      maximumAge: Number.POSITIVE_INFINITY,
      timeout: 0,
    });
  });

const permissions: Permissions = {
  check: async (name) => {
    if (name === 'location' && navigator.geolocation) return statusOf('geolocation');
    if (name === 'notifications' && 'Notification' in window) return statusOf('notifications');
    return 'unavailable';
  },
  request: async (name) => {
    const status = await permissions.check(name);
    if (status !== 'denied') return status;
    if (name === 'location') await askForLocation();
    else await Notification.requestPermission();
    return permissions.check(name);
  },
};
export const { check, request } = permissions;
