import { StyleSheet } from 'react-native';
import { isTicketingEnabled } from '@/config/settings';
import { FloatingButton, fonts, H15, useTheme } from '@/designSystem';
import type { Trip } from '@/features/RoutePlanner/records';
import { useBuyTrip } from '../hooks/useBuyTrip';
import { getBuyOffer } from '../rules/buyOffer';

type Props = { trip: Trip; navigateToNewPurchase: () => void };

export function BuyButton({ trip, navigateToNewPurchase }: Props) {
  const { colors } = useTheme();
  const { buyHere, buyAbroad } = useBuyTrip(trip, navigateToNewPurchase);
  const offer = getBuyOffer(trip);
  if (!offer || !isTicketingEnabled()) return null;

  // The day from which tickets are sold has to be read: a disabled button's own label is too faint for that.
  const isNotice = offer.isDisabled && !offer.isInternational;
  return (
    <FloatingButton
      type={offer.isInternational ? 'secondary' : 'primary'}
      text={isNotice ? undefined : offer.text}
      disabled={offer.isDisabled}
      onPress={offer.isInternational ? buyAbroad : buyHere}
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
