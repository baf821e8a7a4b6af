/*
 * Pins down the basket rules: setting amounts, grouping items into lines, moving to the other
 * class, buying again and matching locations. The cases share one small set of quotes and mostly
 * compare the quotes of the resulting basket, in order, so both the choice and the position of
 * items are tested.
 */
import { basketItem, carParkQuote, passQuote, ticketQuote } from '@catalogue/examples/quotes';
import type { BasketItem } from '@/features/Sales/records/products';
import {
  basketFromRebuy,
  changeItemsInBasket,
  checkLocationMatch,
  filterBasketByUserAndType,
  getBasketAfterUpdate,
  getProductAmount,
  updateBasket,
} from './basket';

const second = ticketQuote('000', 1000);
const first = ticketQuote('000', 1500, { travelClass: 'FIRST' });
/**
 * Has no counterpart in first class, which is what rules out a change of class below.
 */
const secondOnly = ticketQuote('001', 700);
const upgrade = ticketQuote('S02', 500, { travelClass: 'CLASS_UPGRADE' });
/**
 * Costs 300 in both classes, so it can move without changing the total.
 */
const pet = ticketQuote('089', 300);
const petInFirst = ticketQuote('089', 300, { travelClass: 'FIRST' });
const parking = carParkQuote();
const quotes = [second, first, secondOnly, upgrade, pet, petInFirst];

const quotesOf = (basket: readonly BasketItem[] | null | undefined) => basket?.map(({ quote }) => quote);

// The items of the product are taken out and put back at the end, which is why secondOnly comes
// first in the results. A negative amount acts like 0, and a product not yet held is simply added.
test.each([
  [3, second, [secondOnly, second, second, second]],
  [1, first, [secondOnly, first]],
  [0, second, [secondOnly]],
  [-1, pet, [second, secondOnly]],
  [2, pet, [second, secondOnly, pet, pet]],
])('an amount of %i replaces the items of its product (%#)', (amount, quote, expected) => {
  const basket = updateBasket([basketItem(second), basketItem(secondOnly)], quote, amount);
  expect(quotesOf(basket)).toEqual(expected);
  // Each item needs an id of its own, even where several share one quote.
  expect(new Set(basket.map(({ id }) => id)).size).toBe(expected.length);
});

// Tickets stay from the front: an amount of 2 drops Ilo, and 4 keeps all three and adds one
// without a name. The quote passed in is the first class one of the same product, so the held
// tickets change class too.
test.each([
  [1, ['Ada']],
  [2, ['Ada', null]],
  [4, ['Ada', null, 'Ilo', null]],
])('with an amount of %i, the tickets that stay keep their traveller and get the quote', (amount, names) => {
  const held = ['Ada', null, 'Ilo'].map((firstname) => ({ ...basketItem(second), firstname }));
  const basket = updateBasket(held, first, amount);
  expect(basket.map(({ firstname }) => firstname)).toEqual(names);
  expect(new Set(quotesOf(basket))).toEqual(new Set([first]));
});

// The spread makes an equal quote that is another object, and it counts 0.
test('a row counts the items of its own quote, not those of an equal one', () => {
  const basket = updateBasket([], second, 2);
  expect([getProductAmount(basket, second), getProductAmount(basket, { ...second })]).toEqual([2, 0]);
});

test('items share a line until one gets a name of its own', () => {
  const [one, other] = [basketItem(second), basketItem(second)];
  const basket = [basketItem(secondOnly), one, other];
  const linesOf = (items: BasketItem[]) =>
    filterBasketByUserAndType(items).map(({ basketItem: item, amount }) => [
      item.quote.product.id,
      item.firstname,
      amount,
    ]);
  // The lines do not follow the basket, where 001 was put in first.
  expect(linesOf(basket)).toEqual([
    ['000', null, 2],
    ['001', null, 1],
  ]);
  expect(linesOf(changeItemsInBasket(basket, [{ ...other, firstname: 'Ilo' }]))).toEqual([
    ['000', null, 1],
    ['000', 'Ilo', 1],
    ['001', null, 1],
  ]);
});

describe('the offer of the other class', () => {
  // Two tickets going from 1000 to 1500 make 1000; the pet adds nothing, and the car park stays as
  // it is. An empty basket still gets an offer, with a difference of 0.
  test.each([
    ['SECOND', [second, second, parking, pet], 'UPGRADE', 1000, [first, first, parking, petInFirst]],
    ['FIRST', [first], 'DOWNGRADE', 500, [second]],
    ['SECOND', [], 'UPGRADE', 0, []],
  ] as const)('from %s moves every item (%#)', (travelClass, held, changeOption, priceDifference, moved) => {
    const basket = held.map((quote) => basketItem(quote));
    const offer = getBasketAfterUpdate(quotes, basket, travelClass);
    // The ids must survive the move, as the items stay the same and only their quotes are
    // exchanged.
    expect(offer).toMatchObject({ changeOption, priceDifference, basket: basket.map(({ id }) => ({ id })) });
    expect(quotesOf(offer?.basket)).toEqual(moved);
  });

  // One item without a counterpart is enough to prevent the offer for the whole basket.
  test.each([
    ['an item exists in one class only', [second, secondOnly]],
    ['there is only a car park', [parking]],
    ['the class means nothing to the products', [pet, pet]],
  ])('is not made when %s', (_, held) => {
    const basket = held.map((quote) => basketItem(quote));
    expect(getBasketAfterUpdate(quotes, basket, 'SECOND')).toBeNull();
  });
});

// The order of the ids is kept, a repeated id gives two items, and an unknown one is skipped. S02
// is found for FIRST although its own class is CLASS_UPGRADE. If nothing is found, there is no
// basket at all, not an empty one.
test.each([
  [['001', 'gone', '000', '001'], 'SECOND', [secondOnly, second, secondOnly]],
  [['000', 'S02'], 'FIRST', [first, upgrade]],
  [['001'], 'FIRST', undefined],
  [[], 'SECOND', undefined],
] as const)('%j is bought again in %s as far as it is on offer', (ids, travelClass, expected) => {
  expect(quotesOf(basketFromRebuy(ids, quotes, travelClass))).toEqual(expected);
});

// The direction counts: with the ends swapped, the ticket no longer matches. The pass has no ends
// to compare, so it matches any route.
test('only the ends that an item has must match', () => {
  const back = ['id of Zevrany', 'id of Quelmar'] as const;
  expect(checkLocationMatch(basketItem(second), 'id of Quelmar', 'id of Zevrany')).toBe(true);
  expect(checkLocationMatch(basketItem(second), ...back)).toBe(false);
  expect(checkLocationMatch(basketItem(passQuote('DP1')), ...back)).toBe(true);
});
