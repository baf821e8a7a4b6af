import { LineDetail, LineFrame, LinePlaceholder } from '@/features/BuyTicket/components/orderLine/LineFrame';
import { LineStops } from '@/features/BuyTicket/components/orderLine/LineStops';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { priceText } from '@/i18n/price';
import { describeUse } from '../rules/useLine';

type Props = {
  trivoBasket: TrivoVoucherBasketItem;
  amount: number;
  showItemDetails?: boolean;
  isLoading?: boolean;
};

/** The line of an order for uses of an offer. */
export function TrivoOrderLine({ trivoBasket, amount, showItemDetails = true, isLoading }: Props) {
  if (isLoading) return <LinePlaceholder />;
  const { name, price, traveller, classAndDays, hasUnitPrice, ...stops } = describeUse(trivoBasket);
  const total = { ...price, amount: price.amount * amount };
  return (
    <LineFrame name={name} amount={amount} total={total} traveller={showItemDetails ? traveller : undefined}>
      <LineDetail text={classAndDays} />
      {showItemDetails && (
        <>
          <LineDetail text={hasUnitPrice && priceText(price)} />
          <LineStops {...stops} />
        </>
      )}
    </LineFrame>
  );
}
