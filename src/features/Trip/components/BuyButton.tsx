import { StyleSheet } from 'react-native';
import { isTicketingEnabled } from '@/config/settings';
import { FloatingButton, fonts, H15, useTheme } from '@/designSystem';
import { useBuyTrip } from '@/features/RoutePlanner/hooks/useBuyTrip';
import type { Trip } from '@/features/RoutePlanner/records';
import { getBuyOffer } from '@/features/RoutePlanner/rules/buyOffer';

export function BuyButton({ trip }: { trip: Trip }) {
  const { colors } = useTheme();
  const buy = useBuyTrip();
  const offer = getBuyOffer(trip);
  if (!offer || !isTicketingEnabled()) return null;

  // The day from which tickets are sold has to be read: a disabled button's own label is too faint for that.
  const isNotice = offer.isDisabled && !offer.isInternational;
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
