import type { Traveler } from '@/features/Sales/records/orders';
import type {
  BasketClassChange,
  BasketItem,
  BasketItemGroup,
  ChosenClass,
  Quote,
  TravelClass,
} from '@/features/Sales/records/products';
import { randomId } from '@/utils/randomId';
import {
  byProductName,
  filterByTravelClass,
  filterQuotesByClass,
  findQuoteOfProduct,
  isCarPark,
  noClassRelatedIds,
} from './quotes';

type Basket = readonly BasketItem[];

/** For whoever buys it, unless somebody else is named. */
const newItem = (quote: Quote, traveller?: Traveler): BasketItem => ({
  id: randomId(),
  quote,
  firstname: traveller?.firstname ?? null,
  lastname: traveller?.lastname ?? null,
});

/** In cents. */
const totalOf = (basket: Basket) => basket.reduce((total, { quote }) => total + quote.price.amount, 0);

/** Counts the items of this very record: an equal one may be another day's. */
export const getProductAmount = (basket: Basket, quote: object) =>
  basket.filter((item) => item.quote === quote).length;

/** The basket with exactly so many items of the quote's product, at its end. Those that stay keep their traveller. */
export function updateBasket(basket: Basket, quote: Quote, amount: number): BasketItem[] {
  const isAlike = (item: BasketItem) => item.quote.product.id === quote.product.id;
  const held = basket.filter(isAlike).map((item) => ({ ...item, quote }));
  return [
    ...basket.filter((item) => !isAlike(item)),
    ...Array.from({ length: amount }, (_, position) => held[position] ?? newItem(quote)),
  ];
}

export const changeItemsInBasket = (basket: Basket, editedItems: Basket) =>
  basket.map((item) => ({ ...(editedItems.find(({ id }) => id === item.id) ?? item) }));

/** What is for sale in a class. In the first, an upgrade serves where there is no other. */
const offeredIn = (travelClass: TravelClass, quotes: readonly Quote[]) => [
  ...filterQuotesByClass(quotes, travelClass),
  ...(travelClass === 'FIRST' ? filterQuotesByClass(quotes, 'CLASS_UPGRADE') : []),
];

/** An item for each id that has a quote in that class; null when none has. */
export function basketFromRebuy(
  productIds: readonly string[],
  quotes: readonly Quote[],
  travelClass: TravelClass,
  traveller?: Traveler,
) {
  const offered = offeredIn(travelClass, quotes);
  const found = productIds.flatMap((id) => findQuoteOfProduct(offered, id) ?? []);
  const items = found.map((quote) => newItem(quote, traveller));
  return items.length > 0 ? items : null;
}

/** The item with the first of these quotes for its product; without one, as it is. */
export function getBasketItem(quotes: readonly Quote[], item: BasketItem): BasketItem {
  const quote = findQuoteOfProduct(quotes, item.quote.product.id);
  return quote && quote !== item.quote ? { ...item, quote } : item;
}

/** Every item with its product's quote in the class. */
export function bindBasket(basket: Basket, quotes: readonly Quote[], travelClass: ChosenClass) {
  const offered = offeredIn(travelClass, quotes);
  return basket.map((item) => getBasketItem(offered, item));
}

/** With what that car park costs by now. One that is full, or no longer sold, leaves the basket. */
export function withCarParkRenewed(basket: Basket, carPark: Quote, quotes: readonly Quote[]): BasketItem[] {
  const fresh = findQuoteOfProduct(quotes, carPark.product.id);
  const isFree = fresh && (fresh.stalloAvailableSpots ?? 0) > 0;
  // The car park's own name and id were added when it was chosen.
  const quote = isFree && { ...fresh, departureId: carPark.departureId, departure: carPark.departure };
  return basket.flatMap((item) => {
    if (item.quote !== carPark) return item;
    return quote ? { ...item, quote } : [];
  });
}

export const isBasketItemQuoted = (
  { quote }: BasketItem,
  quotes: readonly Quote[],
  stalloQuotes: readonly Quote[],
) => findQuoteOfProduct([...quotes, ...stalloQuotes], quote.product.id) !== undefined;

/** A car park goes with either class. */
export function filterTravelClassByBasketItem({ quote }: BasketItem, travelClass: TravelClass) {
  if (isCarPark(quote)) return quote.travelClass === 'NONE';
  return (travelClass === 'FIRST' || travelClass === 'SECOND') && filterByTravelClass(quote, travelClass);
}

export const filterBasketItemsByClass = filterTravelClassByBasketItem;

const areAlike = (one: BasketItem, other: BasketItem) =>
  one.quote === other.quote && one.firstname === other.firstname && one.lastname === other.lastname;

/** Items that are alike, as one line. Each is compared with the first of a line. */
export function linesOf<Item>(basket: readonly Item[], areAlike: (first: Item, item: Item) => boolean) {
  const lines: { basketItem: Item; amount: number }[] = [];
  for (const basketItem of basket) {
    const line = lines.find((known) => areAlike(known.basketItem, basketItem));
    if (line) line.amount += 1;
    else lines.push({ basketItem, amount: 1 });
  }
  return lines;
}

/** A line for each quote and traveller, by the product's name. */
export const filterBasketByUserAndType = (basket: Basket): BasketItemGroup[] =>
  linesOf(basket, areAlike).sort((one, other) => byProductName(one.basketItem.quote, other.basketItem.quote));

/** The basket in the other class. Null when an item does not exist there, or the class changes nothing. */
export function getBasketAfterUpdate(
  quotes: readonly Quote[],
  basket: Basket,
  travelClass: ChosenClass,
): BasketClassChange | null {
  const isUpgrade = travelClass !== 'FIRST';
  const offered = filterQuotesByClass(quotes, isUpgrade ? 'FIRST' : 'SECOND');
  const moved = basket.flatMap((item) => {
    if (isCarPark(item.quote)) return item;
    const quote = findQuoteOfProduct(offered, item.quote.product.id);
    return quote ? { ...item, quote } : [];
  });
  const isClassless =
    (moved.length === 1 && moved.every(({ quote }) => isCarPark(quote))) ||
    moved.every(({ quote }) => noClassRelatedIds.includes(quote.product.id));
  if ((isClassless ? 0 : moved.length) !== basket.length) return null;

  const [first, second] = isUpgrade ? [moved, basket] : [basket, moved];
  return {
    basket: moved,
    changeOption: isUpgrade ? 'UPGRADE' : 'DOWNGRADE',
    priceDifference: totalOf(first) - totalOf(second),
  };
}

/** Whether the ends that the item has are these. */
export const checkLocationMatch = (
  { quote: { departure, destination } }: BasketItem,
  departureId: string,
  destinationId: string,
) => (!departure || departure.id === departureId) && (!destination || destination.id === destinationId);

export const checkDateMatch = (
  { quote }: { quote: Quote & { validationRange?: { from: string } } },
  date: string,
) => quote.validationRange?.from === date;
