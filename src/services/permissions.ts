import { isAndroid } from '@/platform/device';
import { check, request } from '@/platform/permissions';
import type { PermissionStatus } from '@/platform/permissions/types';

/*
 * What the traveller allows. A question that the phone can't answer gives nothing: callers store that as
 * "not known".
 */
type Answer = Promise<PermissionStatus | undefined>;

const answerOf = (question: () => Promise<PermissionStatus>): Answer => question().catch(() => undefined);

export const checkLocationPermission = () => answerOf(() => check('location'));
export const checkNotificationPermission = () => answerOf(() => check('notifications'));
export const checkContactsPermission = () => answerOf(() => check('contacts'));
export const requestNotificationPermission = () => answerOf(() => request('notifications'));
export const requestContactsPermission = () => answerOf(() => request('contacts'));

/** On Android the settings page leaves it to the phone's own to tell whether notifications are on. */
export const showsNotificationStatus = !isAndroid;

/** Once refused, Android asks no more: from then on only its settings can change the answer. */
export const requestLocationPermission = async (): Answer => {
  const status = await answerOf(() => request('location'));
  return status === 'denied' && isAndroid ? 'blocked' : status;
};
