/*
 * Merges an order's items into counted lines, and flattens an order into the fields that analytics
 * gets. Both leave the order itself as it is.
 */
import type { Order, OrderItem } from '@/features/Sales/records/orders';
import { priceToString } from '@/i18n/price';
import { toDateStringForShare } from '@/utils/dates/format';
import { byText } from '@/utils/text';

type OrderItemGroup = { orderItem: OrderItem; amount: number };

/**
 * Two missing values are equal too, so items without a traveller or a station can share a line.
 * Dates and class are not compared.
 */
const areAlike = (one: OrderItem, other: OrderItem) =>
  one.product.name === other.product.name &&
  one.departure?.extId === other.departure?.extId &&
  one.destination?.extId === other.destination?.extId &&
  one.traveler?.firstname === other.traveler?.firstname &&
  one.traveler?.lastname === other.traveler?.lastname;

/** A line for each product, route and traveller, by the product's name. */
export function filterOrderItemsByUserAndType(items: readonly OrderItem[]): OrderItemGroup[] {
  const groups: OrderItemGroup[] = [];
  for (const item of items) {
    // The first item of its kind stands for the line: A, B, A gives A with 2 and B with 1.
    const group = groups.find(({ orderItem }) => areAlike(orderItem, item));
    if (group) group.amount += 1;
    else groups.push({ orderItem: item, amount: 1 });
  }
  return groups.sort(byText(({ orderItem }) => orderItem.product.name));
}

/**
 * An absent or empty day gives null and does not reach the formatter.
 */
const dayOrNull = (day?: string) => (day ? toDateStringForShare(day) : null);

/** For the analytics service, the first item stands for the order. */
export const describeOrderForAnalytics = ({ items: [first], price }: Order) => ({
  from: first?.departure?.extId,
  to: first?.destination?.extId,
  class: first?.travelClass,
  'OneWay/Return': first?.returnDate ? 'Return' : 'OneWay',
  'Departure Date': dayOrNull(first?.travelDate),
  'Return Date': dayOrNull(first?.returnDate),
  'Total Price': price && priceToString(price.amount, price.currency),
});
