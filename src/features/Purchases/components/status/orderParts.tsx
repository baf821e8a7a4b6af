import { View } from 'react-native';
import { LineDetail, LineFrame } from '@/features/BuyTicket/components/orderLine/LineFrame';
import { LineStops } from '@/features/BuyTicket/components/orderLine/LineStops';

/* An order's line in parts, for the operation colour. Receipts draw the whole line, and no screen these. */

type Locations = { departureName?: string; destinationName?: string };

export const PurchaseStatusLocations = ({ departureName, destinationName }: Locations) => (
  <LineStops departure={departureName} destination={destinationName} />
);

/** Price and discount are in cents. What is free keeps its price. */
type Title = { productName: string; amount: number; currency: string; price: number; discount?: number };

export function PurchaseStatusOrderTitle({ productName, amount, currency, price, discount = 0 }: Title) {
  const isReduced = discount > 0 && discount !== price;
  return (
    <LineFrame
      name={productName}
      amount={amount}
      total={{ amount: price, currency }}
      remaining={isReduced ? { amount: price - discount, currency } : undefined}
    />
  );
}

export const PurchaseStatusOrderBody = ({ userName, details }: { userName: string; details: string }) => (
  <View>
    <LineDetail text={userName} />
    <LineDetail text={details} />
  </View>
);
