import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { TintedImage, useTheme } from '@/designSystem';
import type { Trip } from '@/features/RoutePlanner/records';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { planningFor } from '../rules/subscriptions';
import { createFavoriteTrip, deleteTripAlert } from '../state/actions';
import { getSubscriptionIdForTrip } from '../state/selectors';

type Props = {
  trip: Trip;
  /** "star" stands in a header, "star-border" on a card. */
  icon?: 'star' | 'star-border';
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Says whether a trip is a favourite, and asks to make it one or to let it go. */
export function TravelAlertButton({ trip, icon = 'star', onPress, containerStyle }: Props) {
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  const id = useAppSelector((state) => getSubscriptionIdForTrip(state, trip));
  const spoken =
    `routeplanner.accessibility.tripItem.actions.${id ? 'unmarkFavorite' : 'markFavorite'}` as const;
  const isOutline = !id && icon === 'star-border';
  const usualColor = isOutline ? colors.text_01 : colors.inverse_01;

  const toggle = () => {
    triggerHaptic(HapticEvents.TA_OPEN_ALERT_PREFERENCES);
    const params = { weekPlanning: planningFor(trip), isRecurrent: false, isEnabled: true };
    dispatch(id ? deleteTripAlert(id) : createFavoriteTrip({ trip, params }));
    onPress?.();
  };

  return (
    <Pressable
      style={[styles.button, containerStyle]}
      onPress={toggle}
      accessibilityRole="button"
      accessibilityLabel={translate(spoken)}
      accessibilityHint={translate(`${spoken}Label`)}
    >
      <TintedImage
        source={
          isOutline
            ? require('@/assets/icons/star-round-outline.png')
            : require('@/assets/icons/favorite.png')
        }
        size={24}
        color={id ? colors.favourite_selected_01 : usualColor}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
