/*
 * Checks how an order whose answer never arrived is found again. One item and a quote for the same
 * journey are the base: the quote becomes an order input through the app's own reducer, and `find`
 * holds one order against it. A case changes one side, and the result is the id of the order
 * found, or undefined.
 */
import { buyer, order, orderedAt, orderItem } from '@catalogue/examples/orders';
import { basketItem, euros, ticketQuote } from '@catalogue/examples/quotes';
import { createOrderInputReducer } from '@/features/BuyTicket/rules/order';
import type { User } from '@/features/MyOrvel/records';
import type { Order } from '@/features/Sales/records/orders';
import type { Quote } from '@/features/Sales/records/products';
import { findLostOrder, itemsFor } from './lostOrder';

/**
 * Capitals and the accent differ from the "Ada Verlo" in the input, and the names match all the
 * same.
 */
const item = orderItem({ traveler: { firstname: 'ADA', lastname: 'Vérlo' } });
const quote = ticketQuote(item.product.id, 1700, {
  travelDate: item.travelDate,
  departure: { name: 'Quelmar', id: 'id of Quelmar' },
  destination: { name: 'Zevrany', id: 'id of Zevrany' },
});
const press = { orderedAt, knownIds: ['known'] };

const inputFor = (cents: number, changes?: Partial<Quote>) =>
  createOrderInputReducer(
    [basketItem({ ...quote, ...changes }, { firstname: 'Ada', lastname: 'Verlo' })],
    buyer as User,
    cents,
  );

const find = (changes: Partial<Order>, cents = 1700) =>
  findLostOrder([order('A', { items: [item], ...changes })], inputFor(cents), press)?.id;

/**
 * The limit is five minutes either way, the fifth included: 300,000 ms still fits, 360,000 does
 * not.
 */
const minutes = (count: number) => orderedAt + count * 60_000;

test.each<[string, Partial<Order>, string | undefined]>([
  ['made five minutes before, by its clock', { creationDateTime: minutes(-5) }, 'A'],
  ['made six minutes after', { creationDateTime: minutes(6) }, undefined],
  ['that the app knew', { id: 'known' }, undefined],
  ['that is paid', { status: 'READY' }, undefined],
  ['that has ended', { status: 'CANCELED' }, undefined],
  ['at another price', { price: euros(1600) }, undefined],
  [
    'for somebody else',
    { items: [{ ...item, traveler: { firstname: 'Bo', lastname: 'Verlo' } }] },
    undefined,
  ],
  ['for another day', { items: [{ ...item, travelDate: '2031-04-10' }] }, undefined],
  [
    'to another station',
    { items: [{ ...item, inputDestination: { id: 'id of Brask', name: '' } }] },
    undefined,
  ],
  ['silent on its stations', { items: [{ ...item, departure: undefined, destination: undefined }] }, 'A'],
  ['without its product', { items: [{ ...item, product: { id: '', name: '' } }] }, 'A'],
  ['with more in it', { items: [item, item] }, undefined],
])('an order %s', (_, changes, found) => {
  expect(find(changes)).toBe(found);
});

// SECOND contradicts FIRST, but an upgrade or NONE is not compared with the order's class at all.
test.each([
  ['FIRST', undefined],
  ['CLASS_UPGRADE', 'A'],
  ['NONE', 'A'],
] as const)('an order in second class, of what was offered as %s', (travelClass, found) => {
  const made = order('A', { items: [{ ...item, travelClass: 'SECOND' }] });
  expect(findLostOrder([made], inputFor(1700, { travelClass }), press)?.id).toBe(found);
});

test('of several that are to be paid, none can be told to be this one; a free one is as good as another', () => {
  // The two differ in nothing but their id, so both fit the input; the price decides whether a
  // second match rules out the first.
  const twins = (cents: number) => ['A', 'B'].map((id) => order(id, { items: [item], price: euros(cents) }));
  expect(findLostOrder(twins(1700), inputFor(1700), press)).toBeUndefined();
  expect(findLostOrder(twins(0), inputFor(0), press)?.id).toBe('A');
});

test('an item without its product is left for the one that no other can be', () => {
  const [first, second] = ['000', '097'].map((id) => ({ ...item, product: { id, name: '' } }));
  const unnamed = { ...item, product: { id: '', name: '' } };
  const wanted = [first, second].map((one) => ({ productId: one?.product.id ?? '' }));
  // Taken in the given order, the unnamed item would go to the first wish, and the second, 097,
  // would be left with 000, which does not fit. Items without a product id are therefore handed
  // out last.
  expect(itemsFor(wanted, [unnamed, ...(first ? [first] : [])])).toEqual([first, unnamed]);
});
