import type { PermissionStatus } from '@/platform/permissions/types';
import type {
  TravelAlertListSection,
  TravelAlertSubscription,
  TravelAlertSubscriptionStatus,
} from '../records';

/** Whether the list holds a favourite whose alerts the phone will not let through. */
export const showPushNotificationsAlert = (
  sections: readonly TravelAlertListSection[],
  subscriptions: Readonly<Record<string, TravelAlertSubscription>>,
  permission: PermissionStatus | null | undefined,
): boolean =>
  (permission === 'blocked' || permission === 'denied') &&
  sections.some(({ data }) =>
    data.some(({ items }) => items.some(({ subscriptionId }) => subscriptions[subscriptionId]?.isEnabled)),
  );

export function getTravelAlertSubscriptionStatus(
  permission: PermissionStatus | null | undefined,
  subscription: TravelAlertSubscription | undefined,
): TravelAlertSubscriptionStatus {
  if (!subscription?.isEnabled) return 'unsubscribed';
  return permission === 'granted' ? 'subscribed' : 'missing_permission';
}
