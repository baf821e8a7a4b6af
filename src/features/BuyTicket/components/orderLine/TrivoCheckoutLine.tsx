/*
 * Shows voucher uses as an order line with a bin at its end. describeUse turns the basket item
 * into texts, price and stops, LineFrame lays them out, and a press on the bin hands the untouched
 * item back to the owner of the basket.
 */
import { Pressable, StyleSheet } from 'react-native';
import { HeaderDeleteButton } from '@/designSystem';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { describeUse } from '@/features/Trivo/rules/useLine';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import { LineDetail, LineFrame } from './LineFrame';
import { LineStops } from './LineStops';

type Props = {
  trivoVoucherBasket: TrivoVoucherBasketItem;
  amount: number;
  /** Takes one use away. */
  removeFromTheBasket?: (item: TrivoVoucherBasketItem) => void;
  /**
   * When false, the traveller, the details and the stops are dropped, but the bin stays.
   */
  showItemDetails?: boolean;
};

/** The line of uses of a voucher's offer. Its price is that of one. */
export function TrivoCheckoutLine(props: Props) {
  const { trivoVoucherBasket: item, amount, removeFromTheBasket, showItemDetails = true } = props;
  const { name, price, traveller, classAndDays, departure, destination } = describeUse(item);
  // The label is the same on every line, so the hint adds the name of what would be removed.
  // Without a callback the bin is still drawn, and pressing it does nothing.
  const bin = (
    <Pressable
      role="button"
      aria-label={translate('checkout.accessibility.remove')}
      accessibilityHint={name}
      onPress={() => removeFromTheBasket?.(item)}
      style={styles.bin}
    >
      <HeaderDeleteButton />
    </Pressable>
  );
  if (!showItemDetails) return <LineFrame name={name} amount={amount} total={price} action={bin} />;
  return (
    <LineFrame name={name} amount={amount} total={price} traveller={traveller} action={bin}>
      <LineDetail text={classAndDays} />
      <LineDetail text={priceText(price)} />
      <LineStops departure={departure} destination={destination} />
    </LineFrame>
  );
}

/**
 * The margins of -12 above and below let the 44 high bin take up only 20 of the row's height.
 */
const styles = StyleSheet.create({
  // As large as a finger, without making the line any higher.
  bin: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center', marginVertical: -12 },
});
