/*
 * Draws one order line of amount 1 for each exchanged item, then a summary with the sum of their
 * prices, in which an item without a price counts as 0. The currency is that of the first line
 * alone.
 */
import { FadeInView } from '@/designSystem/status/FadeInView';
import { LinePlaceholder } from '@/features/BuyTicket/components/orderLine/LineFrame';
import { OrderLine } from '@/features/BuyTicket/components/orderLine/OrderLine';
import { PurchaseStatusSummary } from '@/features/Purchases/components/status/PurchaseStatusSummary';
import { type ExchangeItem, toOrderItem } from '../../rules/exchange';

type Props = { items?: readonly ExchangeItem[]; isLoading?: boolean; showItemDetails?: boolean };

/** What a voucher is exchanged for, and what it leaves to pay. */
export function PriceInfo({ items = [], isLoading, showItemDetails }: Props) {
  if (isLoading) return <LinePlaceholder />;
  // Keeps the order of the items, since each line takes its key from the item at the same
  // position.
  const lines = items.map(toOrderItem);
  return (
    <FadeInView>
      {lines.map((item, position) => (
        <OrderLine key={items[position]?.id} item={item} amount={1} showItemDetails={showItemDetails} />
      ))}
      <PurchaseStatusSummary
        currency={lines[0]?.price?.currency ?? ''}
        price={lines.reduce((total, { price }) => total + (price?.amount ?? 0), 0)}
      />
    </FadeInView>
  );
}
