/*
 * Draws the pressable icon of a favourite and gives it its spoken label. It keeps no state:
 * whether the trip is a favourite and whether the icon turns come from the props, which choose the
 * picture, the colour and the words.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { DotsIcon, litStarInHeader, SpinningView, TintedImage, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';

/** "star" stands in a header, "star-border" on a card, "dots" beside a favourite. */
export type TravelAlertIcon = 'star' | 'star-border' | 'dots';

type Props = {
  icon: TravelAlertIcon;
  isFavourite: boolean;
  /**
   * Turns the icon only; the button can still be pressed meanwhile.
   */
  isTurning: boolean;
  onPress: () => void;
  /**
   * Applied after the button's own style, so it wins where both set the same property.
   */
  containerStyle?: StyleProp<ViewStyle>;
};

function Picture({ icon, isFavourite }: Pick<Props, 'icon' | 'isFavourite'>) {
  const { text_01, inverse_01, favourite_selected_01 } = useTheme().colors;
  // The dots look the same for a favourite or not, so this comes before the star's cases.
  if (icon === 'dots') return <DotsIcon />;
  // Only a card's star has an outline; once it is a favourite it falls through to the filled
  // picture.
  if (icon === 'star-border' && !isFavourite)
    return (
      <TintedImage source={require('@/assets/icons/star-round-outline.png')} size={24} color={text_01} />
    );
  // The lit colour depends on the place, the unlit one does not: `star` gives `litStarInHeader` or
  // `inverse_01`.
  const lit = icon === 'star' ? litStarInHeader : favourite_selected_01;
  const color = isFavourite ? lit : inverse_01;
  return <TintedImage source={require('@/assets/icons/favorite.png')} size={24} color={color} />;
}

function say(icon: TravelAlertIcon, isFavourite: boolean) {
  if (icon === 'dots') return { accessibilityLabel: translate('payments.accessibility.options') };
  // `as const` keeps the exact key, so that the hint's key can be built from it: `unmarkFavorite`
  // speaks the label, `unmarkFavoriteLabel` the hint.
  const action =
    `routeplanner.accessibility.tripItem.actions.${isFavourite ? 'unmarkFavorite' : 'markFavorite'}` as const;
  return { accessibilityLabel: translate(action), accessibilityHint: translate(`${action}Label`) };
}

export const TravelAlertToggle = ({ icon, isFavourite, isTurning, onPress, containerStyle }: Props) => (
  <Pressable
    style={[styles.button, containerStyle]}
    onPress={onPress}
    accessibilityRole="button"
    {...say(icon, isFavourite)}
  >
    <SpinningView isAnimated={isTurning}>
      <Picture icon={icon} isFavourite={isFavourite} />
    </SpinningView>
  </Pressable>
);

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
