import type { PermissionStatus, Permissions } from './types';

const statuses: Record<PermissionState, PermissionStatus> = {
  granted: 'granted',
  prompt: 'denied',
  denied: 'blocked',
};

async function statusOf(name: PermissionName): Promise<PermissionStatus> {
  return statuses[(await navigator.permissions.query({ name })).state];
}

/**
 * Up to its version 18, Safari goes on telling "prompt" after a yes, which holds for as long as the page lives. The word
 * of others is true: a yes for this time ends while the traveller is elsewhere.
 */
let isGivenWithoutWord = false;

/** The question comes with the first use. Its answer counts at once, however long the position takes. */
async function askForLocation(): Promise<boolean> {
  const permission = await navigator.permissions.query({ name: 'geolocation' });
  // The time for a position runs from the yes on, but in Chromium while the traveller still reads the question. Safari
  // asks nothing for a use that may take no time at all.
  const timeout = 'userAgentData' in navigator ? Number.POSITIVE_INFINITY : 1;
  return new Promise((resolve) => {
    permission.onchange = () => resolve(permission.state === 'granted');
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      { maximumAge: Number.POSITIVE_INFINITY, timeout },
    );
  });
}

const permissions: Permissions = {
  check: async (name) => {
    if (name === 'location' && navigator.geolocation) {
      const status = await statusOf('geolocation');
      return status === 'denied' && isGivenWithoutWord ? 'granted' : status;
    }
    if (name === 'notifications' && 'Notification' in window) return statusOf('notifications');
    return 'unavailable';
  },
  request: async (name) => {
    const status = await permissions.check(name);
    if (status !== 'denied') return status;
    if (name === 'location')
      isGivenWithoutWord = (await askForLocation()) && (await statusOf('geolocation')) === 'denied';
    else await Notification.requestPermission();
    return permissions.check(name);
  },
};
export const { check, request } = permissions;
