import type { OrderItem, Receivable } from '@/features/Sales/records/orders';
import type { BasketItem } from '@/features/Sales/records/products';

type Named = { id?: string; name: string };

const namesById = (all: readonly (Named | undefined)[]) =>
  new Map(all.flatMap((one) => (one?.id ? [[one.id, one.name] as const] : [])));

/**
 * A new order comes in the language of the account. Until it is asked for in the app's, its products and places keep
 * the names that they had in the basket.
 */
export function withNamesIn(basket: readonly BasketItem[]) {
  const quotes = basket.map(({ quote }) => quote);
  const products = namesById(quotes.map(({ product }) => product));
  const places = namesById(
    quotes.flatMap(({ departureId, ...quote }) => [
      quote.displayDeparture,
      quote.displayDestination,
      quote.departure && { ...quote.departure, id: quote.departure.id ?? departureId },
      quote.destination,
    ]),
  );
  const names = new Map([
    ['product', products],
    ['productType', products],
    ['departure', places],
    ['destination', places],
    ['inputDeparture', places],
    ['inputDestination', places],
  ]);
  return <Bought extends OrderItem | Receivable>(bought: Bought) =>
    Object.fromEntries(
      Object.entries(bought).map(([field, value]) => {
        const name = names.get(field)?.get(value?.id);
        return [field, name ? { ...value, name } : value];
      }),
    ) as Bought;
}
