import type { PermissionStatus, Permissions } from './types';

const statuses: Record<PermissionState, PermissionStatus> = {
  granted: 'granted',
  prompt: 'denied',
  denied: 'blocked',
};

async function statusOf(name: PermissionName): Promise<PermissionStatus> {
  return statuses[(await navigator.permissions.query({ name })).state];
}

/** Up to its version 18, Safari goes on telling "prompt" after a yes. The yes holds for as long as the page lives. */
let isLocationGiven = false;

/** The question comes with the first use, whatever becomes of the position. */
const askForLocation = () =>
  new Promise<boolean>((resolve) => {
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      // Safari asks nothing for a use that may take no time at all.
      { maximumAge: Number.POSITIVE_INFINITY, timeout: 1 },
    );
  });

const permissions: Permissions = {
  check: async (name) => {
    if (name === 'location' && navigator.geolocation) {
      const status = await statusOf('geolocation');
      return status === 'denied' && isLocationGiven ? 'granted' : status;
    }
    if (name === 'notifications' && 'Notification' in window) return statusOf('notifications');
    return 'unavailable';
  },
  request: async (name) => {
    const status = await permissions.check(name);
    if (status !== 'denied') return status;
    if (name === 'location') isLocationGiven = await askForLocation();
    else await Notification.requestPermission();
    return permissions.check(name);
  },
};
export const { check, request } = permissions;
