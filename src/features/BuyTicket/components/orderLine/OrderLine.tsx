import { priceText } from '@/i18n/price';
import { describeLine, type LineItem } from '../../rules/orderLine';
import { LineDetail, LineFrame, LinePlaceholder } from './LineFrame';
import { LineStops } from './LineStops';

export type OrderLineProps = {
  item: LineItem;
  /** How many of the item the line stands for. */
  amount: number;
  isLoading?: boolean;
  showItemDetails?: boolean;
};

/** A line of a basket or of an order, for the brand's colour. Whoever lists the lines sets their side margins. */
export function OrderLine({ item, amount, isLoading, showItemDetails = true }: OrderLineProps) {
  if (isLoading) return <LinePlaceholder />;
  const { traveller, classAndTrip, unitPrice, departure, destination, ...line } = describeLine(item, amount);
  if (!showItemDetails) return <LineFrame {...line} amount={amount} />;
  return (
    <LineFrame {...line} amount={amount} traveller={traveller}>
      <LineDetail text={classAndTrip} />
      <LineDetail text={unitPrice && priceText(unitPrice)} />
      <LineStops departure={departure} destination={destination} />
    </LineFrame>
  );
}
