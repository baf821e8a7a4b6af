import { FloatingButton } from '@/designSystem';
import type { Price } from '@/features/Sales/records/products';
import { priceText } from '@/i18n/price';
import { translate } from '@/i18n/translate';

type Props = {
  onPress: () => void;
  /** True while a quote is selected, and so while the button can be pressed. */
  disableButton: boolean;
  parkingPrice?: Price;
};

export function AddStalloToBasketButton({ onPress, disableButton: isSelected, parkingPrice }: Props) {
  const text = translate('purchases.parking.addToBasket');
  // Large texts take two lines: the price moves down as a whole.
  const price = isSelected && parkingPrice && priceText(parkingPrice).replace(' ', '\u00a0');
  return (
    <FloatingButton
      type="primary"
      text={price ? `${text} (${price})` : text}
      disabled={!isSelected}
      doesNetworkRequest
      onPress={onPress}
    />
  );
}
