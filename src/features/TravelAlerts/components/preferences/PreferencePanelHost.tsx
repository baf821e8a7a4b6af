import { createContext, type PropsWithChildren, useCallback, useState } from 'react';
import type { Action } from 'redux';
import type { Trip } from '@/features/RoutePlanner/records';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { toggleNotificationsPermission } from '@/store/app/actions';
import { getNotificationStatus } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { AlertPreferences } from '../../records';
import { createFavoriteTrip, deleteTripAlert, updateTravelAlert } from '../../state/actions';
import { getSubscriptionIdForTrip, getSubscriptionsById } from '../../state/selectors';
import { TravelAlertPreferencePanel } from './TravelAlertPreferencePanel';

/** Without an id the panel is about the trip's favourite, if it has one. */
type Subject = { trip: Trip; subscriptionId?: string };

export const OpenPreferences = createContext<((subject: Subject) => void) | null>(null);

/** The one panel of all stars and dots inside it. It stays open whatever becomes of the row that asked for it. */
export function PreferencePanelHost({ children }: PropsWithChildren) {
  // Each opening is counted, to begin with a new form.
  const [opening, setOpening] = useState<Subject & { count: number }>();
  const open = useCallback(
    (subject: Subject) => setOpening((last) => ({ ...subject, count: (last?.count ?? 0) + 1 })),
    [],
  );
  return (
    <OpenPreferences value={open}>
      {children}
      {opening && <OpenedPanel key={opening.count} {...opening} />}
    </OpenPreferences>
  );
}

const describe = ({ isEnabled, isRecurrent, weekPlanning }: AlertPreferences) => ({
  notifications: isEnabled,
  recurrency: isRecurrent,
  ...weekPlanning,
});

function OpenedPanel({ trip, subscriptionId }: Subject) {
  const dispatch = useAppDispatch();
  const notificationPermission = useAppSelector(getNotificationStatus);
  const stored = useAppSelector((state) => {
    const id = subscriptionId ?? getSubscriptionIdForTrip(state, trip);
    return id === undefined ? undefined : getSubscriptionsById(state)[id];
  });
  const [isOpen, setOpen] = useState(true);
  const [subscription, setSubscription] = useState(stored);

  // It closes when its own favourite has gone, and slides away as it was.
  if (isOpen && subscriptionId && !stored) setOpen(false);
  else if (isOpen && stored !== subscription) setSubscription(stored);

  const finish = (action: Action, ...event: Parameters<typeof eventTracking>) => {
    // It can still be pressed while it slides away.
    if (!isOpen) return;
    eventTracking(...event);
    dispatch(action);
    setOpen(false);
  };

  return (
    <TravelAlertPreferencePanel
      isVisible={isOpen}
      trip={trip}
      subscription={subscription}
      notificationPermission={notificationPermission}
      togglePushNotificationsPermission={() => dispatch(toggleNotificationsPermission({}))}
      onNew={(payload) =>
        finish(
          createFavoriteTrip(payload),
          Events.TravelAlertsPreferencePanelCreate,
          describe(payload.params),
        )
      }
      onSave={(payload) =>
        finish(
          updateTravelAlert(payload),
          Events.TravelAlertsPreferencePanelEdit,
          describe(payload.subscription),
        )
      }
      onRemove={(id) => finish(deleteTripAlert(id), Events.TravelAlertsPreferencePanelDelete)}
      onClose={() => setOpen(false)}
    />
  );
}
