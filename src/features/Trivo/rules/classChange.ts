import type { BasketClassChange } from '@/features/Sales/records/products';
import type { TrivoQuote, TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';

type Basket = readonly TrivoVoucherBasketItem[];
type ChangeOption = BasketClassChange['changeOption'];

/** In cents: what the customer pays. */
export const totalOfTrivoBasket = (basket: Basket) =>
  basket.reduce((total, { quote }) => total + quote.price.b2c.amount, 0);

/**
 * To first class while an item is not there; nowhere for a basket that knows no classes. An item that exists in
 * one class only must not keep the others from coming back.
 */
function changeOptionOf(basket: Basket): ChangeOption | undefined {
  const changing = basket.filter(({ quote }) => quote.upgradeQuote);
  const classes = (changing.length > 0 ? changing : basket).flatMap(({ offer }) => offer.travelClass ?? []);
  if (classes.length === 0) return undefined;
  return classes.every((travelClass) => travelClass === 'FIRST') ? 'DOWNGRADE' : 'UPGRADE';
}

/** Which class the basket can be changed to, and its total. */
export const getTrivoBasketAfterUpdate = (basket: Basket | null | undefined) =>
  basket?.length
    ? { basket, changeOption: changeOptionOf(basket), priceDifference: totalOfTrivoBasket(basket) }
    : null;

/** The customer alone pays for first class. */
function inFirstClass(quote: TrivoQuote, first: NonNullable<TrivoQuote['upgradeQuote']>): TrivoQuote {
  const { price } = quote;
  const amount = first.price.b2c.amount + (first.upgradeprice?.b2c.amount ?? 0);
  return {
    ...quote,
    productConfiguration: first.productConfiguration,
    signature: first.signature,
    price: { ...price, b2c: { ...price.b2c, amount } },
  };
}

function upgraded(item: TrivoVoucherBasketItem): TrivoVoucherBasketItem {
  const { offer, quote, quoteBeforeUpgrade } = item;
  if (quoteBeforeUpgrade || !quote.upgradeQuote) return item;
  return {
    ...item,
    offer: { ...offer, travelClass: 'FIRST' },
    quote: inFirstClass(quote, quote.upgradeQuote),
    quoteBeforeUpgrade: quote,
  };
}

function downgraded({ quoteBeforeUpgrade, ...item }: TrivoVoucherBasketItem): TrivoVoucherBasketItem {
  if (!quoteBeforeUpgrade) return item;
  return { ...item, offer: { ...item.offer, travelClass: 'SECOND' }, quote: quoteBeforeUpgrade };
}

/** The basket in the other class. Each item changes by its own quote, and so keeps its day; none is dropped. */
export const upgradeTrivoBasket = (basket: Basket, changeOption: ChangeOption) =>
  basket.map(changeOption === 'UPGRADE' ? upgraded : downgraded);
