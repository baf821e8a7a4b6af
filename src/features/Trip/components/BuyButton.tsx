/*
 * Shows the button that starts buying a trip, or nothing when there is no offer or the store says
 * the user cannot buy. The offer supplies the text, the disabled state and the international flag,
 * which together pick the button's look. A press hands the whole trip to the buy function from the
 * hook.
 */
import { StyleSheet } from 'react-native';
import { FloatingButton, fonts, H15, useTheme } from '@/designSystem';
import { canBuyTickets } from '@/features/MyOrvel/state/profile/selectors';
import { useBuyTrip } from '@/features/RoutePlanner/hooks/useBuyTrip';
import type { Trip } from '@/features/RoutePlanner/records';
import { getBuyOffer } from '@/features/RoutePlanner/rules/buyOffer';
import { useTime } from '@/services/clock';
import { useAppSelector } from '@/store/hooks';

export function BuyButton({ trip }: { trip: Trip }) {
  const { colors } = useTheme();
  const canBuy = useAppSelector(canBuyTickets);
  const buy = useBuyTrip();
  const offer = getBuyOffer(trip, useTime('day'));
  // Keep this below the hooks, since an early return above any of them would change their order
  // between renders.
  if (!offer || !canBuy) return null;

  // The day from which tickets are sold has to be read: a disabled button's own label is too faint for that.
  const isNotice = offer.isDisabled && !offer.isInternational;
  // A notice passes its text as a child and leaves the label undefined, so it is not shown twice.
  // A disabled international offer keeps the ordinary label.
  return (
    <FloatingButton
      type={offer.isInternational ? 'secondary' : 'primary'}
      text={isNotice ? undefined : offer.text}
      disabled={offer.isDisabled}
      onPress={() => buy(trip)}
      includeSafeArea={false}
      doesNetworkRequest
    >
      {isNotice && (
        <H15 fontFamily={fonts.bold} color={colors.text_02} style={styles.notice}>
          {offer.text}
        </H15>
      )}
    </FloatingButton>
  );
}

const styles = StyleSheet.create({ notice: { textAlign: 'center' } });
