import { operatorTexts } from '@/config/operator';
import type { OtherProductQuote } from '@/features/Sales/records/products';
import { priceText } from '@/i18n/price';
import { toUIDate } from '@/utils/dates/format';
import { toCamelCase } from '@/utils/text';
import { describeLine, getOtherProductName, isBasketItem } from '../../rules/orderLine';
import { LineDetail, LineFrame, LinePlaceholder } from './LineFrame';
import type { OrderLineProps } from './OrderLine';

type Props = OrderLineProps & {
  quotesFotOtherProducts: readonly OtherProductQuote[];
  /** The number of the card that opens the car park. */
  travelerCard?: string;
};

/** The line of a car park's ticket. */
export function StalloOrderLine(props: Props) {
  const { item, amount, quotesFotOtherProducts, travelerCard, isLoading, showItemDetails = true } = props;
  if (isLoading) return <LinePlaceholder />;
  const { traveller, unitPrice, total } = describeLine(item, amount);
  const { product, departure, travelDate } = isBasketItem(item) ? item.quote : item;
  // The list of other products may be gone; what is charged still has a name.
  const name = getOtherProductName(product.type, quotesFotOtherProducts).join(' ') || product.name;
  if (!showItemDetails) return <LineFrame name={name} amount={amount} total={total} />;

  const ticket = [toCamelCase(departure?.name), product.name].filter(Boolean).join(',');
  return (
    <LineFrame name={name} amount={amount} total={total} traveller={traveller}>
      <LineDetail text={travelDate ? `${ticket}, ${toUIDate(travelDate, '/')}` : ticket} />
      <LineDetail text={travelerCard && `${operatorTexts.travelCard} ${travelerCard}`} />
      <LineDetail text={unitPrice && priceText(unitPrice)} />
    </LineFrame>
  );
}
