import type { PermissionStatus, Permissions } from './types';

const statuses: Record<PermissionState | NotificationPermission, PermissionStatus> = {
  granted: 'granted',
  prompt: 'denied',
  default: 'denied',
  denied: 'blocked',
};

async function checkLocation(): Promise<PermissionStatus> {
  if (!navigator.geolocation) return 'unavailable';
  return statuses[(await navigator.permissions.query({ name: 'geolocation' })).state];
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
    if (name === 'location') return checkLocation();
    return name === 'notifications' && 'Notification' in window
      ? statuses[Notification.permission]
      : 'unavailable';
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
