import { use } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Trip } from '@/features/RoutePlanner/records';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { getSubscriptionIdForTrip, isLoadingTripsList } from '../state/selectors';
import { OpenPreferences, PreferencePanelHost } from './preferences/PreferencePanelHost';
import { type TravelAlertIcon, TravelAlertToggle } from './TravelAlertToggle';

type Props = {
  trip: Trip;
  /** The favourite that it stands beside; without one it looks for the trip's. */
  subscriptionId?: string;
  icon?: TravelAlertIcon;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Says whether a trip is a favourite, and opens the panel that makes, changes or removes it. */
export function TravelAlertButton(props: Props) {
  const { trip, subscriptionId, icon = 'star', onPress, containerStyle } = props;
  const openPreferences = use(OpenPreferences);
  const id = useAppSelector((state) => subscriptionId ?? getSubscriptionIdForTrip(state, trip));
  const isTurning = useAppSelector(
    (state) => id !== undefined && isLoadingTripsList(state).includes(id) && !isScreenReaderEnabled(state),
  );

  // A star that stands alone brings its own panel.
  if (!openPreferences) {
    return (
      <PreferencePanelHost>
        <TravelAlertButton {...props} />
      </PreferencePanelHost>
    );
  }

  const open = () => {
    triggerHaptic(HapticEvents.TA_OPEN_ALERT_PREFERENCES);
    openPreferences({ trip, subscriptionId });
    onPress?.();
  };

  return (
    <TravelAlertToggle
      icon={icon}
      isFavourite={id !== undefined}
      isTurning={isTurning}
      onPress={open}
      containerStyle={containerStyle}
    />
  );
}
