import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { isTicketingEnabled } from '@/config/settings';
import { FloatingButton, fonts, H15, useTheme } from '@/designSystem';
import { usePurchase } from '@/features/BuyTicket/usePurchase';
import { openBookingPage } from '@/features/RoutePlanner/bookAbroad';
import type { Trip } from '@/features/RoutePlanner/records';
import { getCurrentLanguage } from '@/store/app/selectors';
import { getBuyOffer, getSearchFor } from '../rules/buyOffer';

type Props = { trip: Trip; navigateToNewPurchase: () => void };

export function BuyButton({ trip, navigateToNewPurchase }: Props) {
  const { colors } = useTheme();
  const language = useSelector(getCurrentLanguage);
  const { startPurchase } = usePurchase(navigateToNewPurchase);
  const offer = getBuyOffer(trip);
  if (!offer || !isTicketingEnabled()) return null;

  const buy = () =>
    offer.isInternational ? openBookingPage(getSearchFor(trip), language, trip) : startPurchase(trip);
  // The day from which tickets are sold has to be read: a disabled button's own label is too faint for that.
  const isNotice = offer.isDisabled && !offer.isInternational;
  return (
    <FloatingButton
      type={offer.isInternational ? 'secondary' : 'primary'}
      text={isNotice ? undefined : offer.text}
      disabled={offer.isDisabled}
      onPress={buy}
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
