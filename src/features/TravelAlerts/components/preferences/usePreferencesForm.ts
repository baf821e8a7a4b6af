import { useState } from 'react';
import type { Trip } from '@/features/RoutePlanner/records';
import type { TravelAlertSubscription } from '../../records';
import { planningFor } from '../../rules/preferences';

/** What the traveller has chosen so far. Without the permission, notifications are off. */
export function usePreferencesForm(
  trip: Trip,
  subscription: TravelAlertSubscription | undefined,
  isGranted: boolean,
) {
  const [weekPlanning, setWeekPlanning] = useState(() => subscription?.weekPlanning ?? planningFor(trip));
  const [isRecurrent, setRecurrent] = useState(subscription?.isRecurrent ?? false);
  const [notificationsChoice, chooseNotifications] = useState<boolean>();

  // The choice lapses with what it was made on, but not when the same favourite is fetched again.
  const ground = [isGranted, subscription?.id, subscription?.isEnabled].join();
  const [lastGround, setLastGround] = useState(ground);
  if (ground !== lastGround) {
    setLastGround(ground);
    chooseNotifications(undefined);
  }

  const isEnabled = isGranted && (notificationsChoice ?? subscription?.isEnabled ?? true);
  return {
    preferences: { weekPlanning, isRecurrent, isEnabled },
    notificationsTouched: notificationsChoice !== undefined,
    setWeekPlanning,
    setRecurrent,
    chooseNotifications,
  };
}
