import { orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import { trivoBasketItem, trivoOffer, trivoQuote } from '@catalogue/examples/vouchers';
import { coveredDays, coveredUses, usableDays } from './cover';

beforeEach(() => jest.useFakeTimers({ now: orderedAt }));
afterEach(() => jest.useRealTimers());

const held = (productId: string, first: number, last: number) =>
  passReceivable(productId, 'A', {
    trivoProduct: { id: productId, name: productId },
    beginValidityDateTime: new Date(2031, 3, first).getTime(),
    endValidityDateTime: new Date(2031, 3, last, 23, 59, 59).getTime(),
  });

const chosen = (productId: string, validityStartDate: string, validityEndDate?: string) =>
  trivoBasketItem('', {
    offer: trivoOffer({ productId }),
    quote: trivoQuote('', { productConfiguration: JSON.stringify({ validityStartDate, validityEndDate }) }),
  });

const subscription = held('TRIVO_FLEX', 12, 20);
const inBasket = chosen('TRIVO_FLEX', '2031-04-18', '2031-05-17');

test.each([
  ["a partner's product", 'nothing', 'HORIZON', [], [], []],
  ["a partner's product", 'a subscription', 'HORIZON', [subscription], [], [['2031-04-12', '2031-04-20']]],
  [
    "a partner's product",
    'one in the basket too',
    'HORIZON',
    [subscription],
    [inBasket],
    [
      ['2031-04-12', '2031-04-20'],
      ['2031-04-18', '2031-04-25'],
    ],
  ],
  [
    "a partner's product",
    "a ticket and another partner's product",
    'HORIZON',
    [receivable('1', 'A'), held('CITYNET', 1, 30)],
    [chosen('CITYNET', '2031-04-09', '2031-05-08')],
    [],
  ],
  [
    "a partner's product",
    'a subscription that begins after the offer has ended',
    'HORIZON',
    [held('TRIVO_FLEX', 26, 30)],
    [],
    [],
  ],
  ['the subscription itself', 'nothing', 'TRIVO_FLEX', [], [], [['2031-04-10', '2031-04-25']]],
])(
  '%s, for whoever has %s, can begin on the days that are covered',
  (_, __, productId, has, basket, days) => {
    const offer = trivoOffer({ productId, beginValidityDate: '2031-04-10', endValidityDate: '2031-04-25' });
    expect(usableDays(offer, coveredDays(has, basket))).toEqual(days);
  },
);

test("a partner's product stays in the basket as long as a subscription covers its first day", () => {
  const [early, late] = [chosen('HORIZON', '2031-04-15', '2031-05-14'), chosen('CITYNET', '2031-05-17')];
  const basket = [early, inBasket, late];
  expect(coveredUses(basket, [subscription])).toEqual(basket);
  expect(coveredUses(basket, [])).toEqual([inBasket, late]);
  expect(coveredUses([early, late], [subscription])).toEqual([early]);
});
