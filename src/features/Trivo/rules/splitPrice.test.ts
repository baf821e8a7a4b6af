import { splitPrice } from '@catalogue/examples/vouchers';
import { isOfferAvailable, priceAfterDiscount, totalPrice } from './splitPrice';

test.each([
  [splitPrice(500, 250, 250), '10.00', '2.50', true],
  [splitPrice(0, 1000, 0), '10.00', '10.00', false],
  [splitPrice(0, 0, 1000), '10.00', '0.00', true],
])('of %j the whole is %s and the customer pays %s', (price, whole, own, hasDiscount) => {
  expect([totalPrice(price), priceAfterDiscount(price), isOfferAvailable(price)]).toEqual([
    whole,
    own,
    hasDiscount,
  ]);
});
