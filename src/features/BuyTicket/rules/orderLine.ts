import type { OrderItem } from '@/features/Sales/records/orders';
import type { BasketItem, OtherProductQuote, Price, ProductType } from '@/features/Sales/records/products';
import { travelClassAndTripTypeText } from './productTexts';
import { noClassRelatedIds } from './quotes';

/** A line stands for items that are still in the basket, or already in an order. */
export type LineItem = BasketItem | OrderItem;

export const isBasketItem = (item: LineItem): item is BasketItem => 'quote' in item;

const fullName = ({ firstname, lastname }: { firstname?: string | null; lastname?: string | null } = {}) =>
  `${firstname ?? ''} ${lastname ?? ''}`.trim();

const ofBasketItem = ({ quote, ...names }: BasketItem) => ({
  product: quote.product,
  traveller: fullName(names),
  departure: quote.displayDeparture?.name,
  destination: quote.displayDestination?.name,
  currency: quote.price.currency,
  paid: quote.price.amount,
  covered: 0,
  classAndTrip: noClassRelatedIds.includes(quote.product.id) ? null : travelClassAndTripTypeText(quote),
});

const ofOrderItem = (item: OrderItem) => ({
  product: item.product,
  traveller: fullName(item.traveler),
  departure: item.departure?.name || item.fromTecZone?.label,
  destination: item.destination?.name || item.toTecZone?.label,
  currency: item.price?.currency ?? '',
  paid: item.price?.amount,
  covered: item.priceCovered?.amount ?? 0,
  classAndTrip: travelClassAndTripTypeText(item),
});

/** What the line for so many of an item says. A price that the service did not name is left out. */
export function describeLine(item: LineItem, amount: number) {
  const { product, currency, paid, covered, ...line } = isBasketItem(item)
    ? ofBasketItem(item)
    : ofOrderItem(item);
  const price = (units: number, more: number): Price | undefined =>
    paid === undefined ? undefined : { amount: units * (paid + more), currency };
  const place = product.type === 'STALLO_TICKET' && line.departure;
  return {
    ...line,
    name: place ? `${place}, ${product.name}` : product.name,
    unitPrice: price(1, covered),
    total: price(amount, covered),
    /** What is left to pay, where something else covers a part. */
    remaining: covered > 0 ? price(amount, 0) : undefined,
  };
}

/** The names under which the tab of other products offers that type. */
export const getOtherProductName = (type: ProductType | undefined, quotes: readonly OtherProductQuote[]) =>
  quotes.flatMap(({ product }) => (product.type === type ? product.name : []));
