/*
 * Checks a basket of voucher uses from three sides: the order made from it, the change between the
 * classes, and the lines it is grouped into. The tests share three uses: first and second, each
 * with two stops, and plain, which has neither stops nor a quote for the upgrade. The same basket
 * is ordered before and after a change of class, to show that the change reaches the signed
 * pricing.
 */
import { buyer } from '@catalogue/examples/orders';
import { splitPrice, trivoBasketItem, trivoOffer, trivoQuote } from '@catalogue/examples/vouchers';
import type { User } from '@/features/MyOrvel/records';
import { groupTrivoBasketByUser } from './basketLines';
import { getTrivoBasketAfterUpdate, upgradeTrivoBasket } from './classChange';
import { createOrderTrivoVoucherInput } from './orderInput';

/**
 * The order is expected to turn this language into the code nl.
 */
const user = { ...buyer, birthdate: '1990-02-03', language: 'DUTCH' } as User;
/**
 * The days of the three uses, in April 2031, lie well within this range.
 */
const lasting = { issueDate: '2030-01-01', expireDate: '2039-12-31' };
const cards = ['first', 'second'].map((cardNumber) => ({ cardNumber, ...lasting }));
/**
 * The default basket names constants that are declared further down. That works because a default
 * is read at the call, and the calls are all inside tests.
 */
const order = (basket = [first, second], cardNumber?: string) =>
  createOrderTrivoVoucherInput(basket, { user, travelCards: cards, cardNumber, paymentMethod: {} });

/**
 * The ids are numbers here, while the order is expected to carry them as text: 1 becomes '1'.
 */
const stop = (id: number) => ({ id, name: `Stop ${id}`, zone: id });
const first = trivoBasketItem('2031-04-09', { departure: stop(1), arrival: stop(2) });
const second = trivoBasketItem('2031-04-10', { departure: stop(3), arrival: stop(4) });
/**
 * With no quote to upgrade to, this use must come through a change of class as it was.
 */
const plain = trivoBasketItem('2031-04-11', {
  quote: trivoQuote('2031-04-11', { upgradeQuote: undefined }),
});

test('each use is ordered with its own day, price and stops, in the name of whoever pays', () => {
  const { items, ...others } = order();
  expect(others).toMatchObject({
    clientCode: 'ada',
    language: 'nl',
    payment: { returnUri: expect.any(String) },
  });
  // The list must have exactly these two items, though each may hold more than is named. No card
  // number was given, so the first card is expected.
  expect(items).toMatchObject([
    {
      voucher: { voucherCode: 'ZONE-1', offerId: first.offer.offerId, quantity: 1 },
      product: {
        productConfiguration: first.quote.productConfiguration,
        signedPricingData: first.quote.signature,
        paymentSplits: [first.quote.price],
        tecDeparture: '1',
        tecDestination: '2',
      },
      traveler: { id: 'ada', birthdate: '1990-02-03' },
      kolvoCardNumber: 'first',
    },
    { product: { signedPricingData: second.quote.signature, tecDeparture: '3', tecDestination: '4' } },
  ]);
  expect(order([plain], 'second').items[0]?.kolvoCardNumber).toBe('second');
});

test('the way to first class and back changes neither day nor price, and drops nothing', () => {
  const basket = [first, second, plain];
  expect(getTrivoBasketAfterUpdate(basket)).toMatchObject({ changeOption: 'UPGRADE', priceDifference: 750 });

  // Upgraded twice on purpose: the second time must change nothing, or the single downgrade below
  // would not lead back to the basket.
  const upgraded = upgradeTrivoBasket(upgradeTrivoBasket(basket, 'UPGRADE'), 'UPGRADE');
  // The way back differs by 1150 and not by 750: 200 more for each of the two uses that were
  // upgraded.
  expect(getTrivoBasketAfterUpdate(upgraded)).toMatchObject({
    changeOption: 'DOWNGRADE',
    priceDifference: 750 + 2 * 200,
  });
  // An upgraded use keeps its first price and adds the 200 as a second split, under the signature
  // for first class. The plain one still has its single split.
  expect(order(upgraded).items.map(({ product }) => product)).toMatchObject([
    {
      signedPricingData: 'signature for 2031-04-09 in FIRST',
      paymentSplits: [first.quote.price, splitPrice(0, 200, 0)],
    },
    { signedPricingData: 'signature for 2031-04-10 in FIRST' },
    { paymentSplits: [plain.quote.price] },
  ]);
  // Compares by content, so the downgrade may build new items as long as they hold the same.
  expect(upgradeTrivoBasket(upgraded, 'DOWNGRADE')).toEqual(basket);
});

test('a basket that knows no classes has nothing to change', () => {
  const classless = { ...plain, offer: trivoOffer({ travelClass: undefined }) };
  expect(getTrivoBasketAfterUpdate([])).toBeNull();
  expect(getTrivoBasketAfterUpdate([classless])?.changeOption).toBeUndefined();
});

// The two NEXT uses share quote and beneficiary and still stay apart. The copy of first has the
// very same quote object and joins it, which makes the 2. Another beneficiary, or a quote built
// anew for the same day, starts its own line. After an upgrade the quote from before it is
// compared, so the amounts stay as they were.
test('uses of one pricing for one beneficiary are one line, in either class', () => {
  const next = { ...first, offer: trivoOffer({ productId: 'NEXT' }) };
  const somebody = { ...first, beneficary: { firstName: 'Bo', lastName: 'Verlo' } };
  const samePrice = trivoBasketItem('2031-04-09');
  const basket = [next, next, first, { ...first }, somebody, samePrice];
  const amounts = groupTrivoBasketByUser(basket).map(({ amount }) => amount);
  expect(amounts).toEqual([1, 1, 2, 1, 1]);
  expect(groupTrivoBasketByUser(upgradeTrivoBasket(basket, 'UPGRADE')).map(({ amount }) => amount)).toEqual(
    amounts,
  );
});
