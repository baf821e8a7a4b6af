import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H16, spacing, TintedImage, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { PriceAndTags } from '@/features/BuyTicket/components/quote/PriceAndTags';
import { TicketBadge } from '@/features/BuyTicket/components/quote/TicketBadge';
import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import type { Quote } from '@/features/Sales/records/products';
import { priceText, priceToString } from '@/i18n/price';
import { translate } from '@/i18n/translate';

export type StalloChoice = {
  /** Whether the product that was pressed last is still selected. */
  selectToggle: boolean;
  selectedParkingId: string | undefined;
  onSelect: (quote: Quote) => void;
};

export function StalloQuoteItem({
  quote,
  selectToggle,
  selectedParkingId,
  onSelect,
}: StalloChoice & { quote: Quote }) {
  const { product, price, labels, stalloAvailableSpots = 0 } = quote;
  const { text_01, text_03, primary_01 } = useTheme().colors;
  const isFull = stalloAvailableSpots <= 0;
  const isChecked = !isFull && selectToggle && product.id === selectedParkingId;
  const select = () => onSelect(quote);

  return (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      disabled={isFull}
      onPress={select}
      {...(!isFull && onKeys({ ' ': select }))}
      role="checkbox"
      aria-checked={isChecked}
      aria-label={
        isFull
          ? translate('purchases.parking.accessibility.parkingQuoteFull', { quote: product.name })
          : translate('purchases.parking.accessibility.parkingQuote', {
              quote: product.name,
              price: priceToString(price.amount),
            })
      }
      accessibilityHint={labels.map(({ value }) => value).join(', ')}
    >
      <TicketBadge icon={getTicketIcon(product.type)} isGreyed={isFull} />
      <View style={styles.texts}>
        <H16 fontFamily={fonts.bold} color={isFull ? text_03 : text_01}>
          {product.name}
        </H16>
        <PriceAndTags
          price={isFull ? translate('purchases.parking.parkingFull') : priceText(price)}
          labels={labels}
          isGreyed={isFull}
        />
      </View>
      <View style={styles.mark}>
        {isChecked && (
          <TintedImage source={require('@/assets/icons/check.png')} size={20} color={primary_01} />
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-04'],
  },
  pressed: { opacity: 0.8 },
  texts: { flex: 1 },
  mark: { width: 20 },
});
