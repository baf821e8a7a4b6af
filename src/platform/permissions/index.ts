import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { getPermissionsAsync, requestPermissionsAsync } from 'expo-notifications';
import type { PermissionName, PermissionStatus, Permissions } from './types';

type Question = () => Promise<{ granted: boolean; canAskAgain: boolean }>;

const questions: Partial<Record<PermissionName, Record<keyof Permissions, Question>>> = {
  location: { check: getForegroundPermissionsAsync, request: requestForegroundPermissionsAsync },
  notifications: {
    check: getPermissionsAsync,
    request: () => requestPermissionsAsync({ ios: { allowAlert: true, allowSound: true, allowBadge: true } }),
  },
};

async function statusOf(question: Question | undefined): Promise<PermissionStatus> {
  if (!question) return 'unavailable';
  const { granted, canAskAgain } = await question();
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

/** An iPhone's. No screen needs the contacts, so the app has no package for them. */
const permissions: Permissions = {
  check: (name) => statusOf(questions[name]?.check),
  request: (name) => statusOf(questions[name]?.request),
};
export const { check, request } = permissions;
