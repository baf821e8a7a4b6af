import { receivable } from '@catalogue/examples/orders';
import { trivoBasketItem, trivoOffer } from '@catalogue/examples/vouchers';
import type { Receivable } from '@/features/Sales/records/orders';
import { hasAlreadyActiveOnDate, isAlreadyUsedPTO, isAlreadyUsedTecNext } from './takenDays';

/** Bought for three days, from the very first moment of the first. */
const held = (productId: string, first: number, changes?: Partial<Receivable>) =>
  receivable(`${productId} ${first}`, 'A', {
    product: undefined,
    trivoProduct: { id: productId, name: productId },
    beginValidityDateTime: new Date(2031, 3, first).getTime(),
    endValidityDateTime: new Date(2031, 3, first + 2, 23, 59, 59).getTime(),
    ...changes,
  });

const chosen = (productId: string, day: string) => trivoBasketItem(day, { offer: trivoOffer({ productId }) });

const twice = [held('EXPRESS', 1), held('EXPRESS', 10)];

test.each([
  ['the first day of one that is held', 'HORIZON', '2031-04-01', twice, true],
  ['its last day', 'NEXT', '2031-04-03', twice, true],
  ['the day after it', 'HORIZON', '2031-04-04', twice, false],
  ['a day of another that is held', 'EXPRESS', '2031-04-12', twice, true],
  ['a product of another partner', 'CITYNET', '2031-04-01', twice, false],
  ['a product of no partner', 'TRIVO_FLEX', '2031-04-01', [held('TRIVO_FLEX', 1)], false],
  ['one whose payment failed', 'EXPRESS', '2031-04-01', [held('EXPRESS', 1, { status: 'FAILED' })], false],
  ['one that was paid back', 'EXPRESS', '2031-04-01', [held('EXPRESS', 1, { status: 'REIMBURSE' })], false],
  ['one that is still pending', 'EXPRESS', '2031-04-01', [held('EXPRESS', 1, { status: 'PENDING' })], true],
])('%s: for %s on %s', (_, productId, day, receivables, isUsed) => {
  expect(isAlreadyUsedPTO(day, trivoOffer({ productId }), receivables, [])).toBe(isUsed);
});

test.each([
  ['unknown', undefined, false],
  ['before the next one begins', '2031-04-09', false],
  ['on its first day', '2031-04-10', true],
  ['after it has ended', '2031-05-08', true],
])('between two that are held, a last day that is %s', (_, lastDay, isUsed) => {
  const offer = trivoOffer({ productId: 'EXPRESS' });
  expect(isAlreadyUsedPTO('2031-04-08', offer, twice, [], lastDay)).toBe(isUsed);
});

test('a day that is in the basket is taken, whichever use it belongs to', () => {
  const basket = [
    {
      ...chosen('CITYNET', '2031-04-01'),
      quote: { ...trivoBasketItem('').quote, productConfiguration: 'odd' },
    },
    chosen('CITYNET', '2031-04-02'),
    chosen('CITYNET', '2031-04-05'),
  ];
  const offer = trivoOffer({ productId: 'CITYNET' });
  const isUsed = (day: string) => isAlreadyUsedPTO(day, offer, [], basket);
  expect(['2031-04-01', '2031-04-02', '2031-04-05', '2031-04-06'].map(isUsed)).toEqual([
    false,
    true,
    true,
    false,
  ]);
});

test('the product between two zones leaves the day free for other zones, and for none with a whole network', () => {
  const stop = (zone: number) => ({ id: zone * 100, name: `Stop in ${zone}`, zone });
  const zones = { fromTecZone: { id: '3', label: '' }, toTecZone: { id: '4', label: '' } };
  const isUsed = (
    from: number,
    to: number,
    receivables: Receivable[],
    basket = [chosen('NEXT', '2031-04-20')],
  ) =>
    isAlreadyUsedTecNext(
      '2031-04-01',
      trivoOffer({ productId: 'NEXT' }),
      receivables,
      basket,
      stop(from),
      stop(to),
    );
  expect(isUsed(3, 4, [held('NEXT', 1, zones)])).toBe(true);
  expect(isUsed(3, 5, [held('NEXT', 1, zones)])).toBe(false);
  expect(isUsed(3, 5, [held('NEXT', 1, zones), held('HORIZON', 1)])).toBe(true);

  const inBasket = { ...chosen('NEXT', '2031-04-01'), departure: stop(3), arrival: stop(4) };
  expect([isUsed(3, 4, [], [inBasket]), isUsed(4, 3, [], [inBasket])]).toEqual([true, false]);
});

test('a period told only by its days runs from the first moment of one to the last of the other', () => {
  const days = { beginValidityDate: '2031-04-01', endValidityDate: '2031-04-02' };
  const at = (hour: number) => hasAlreadyActiveOnDate([days], new Date(2031, 3, 1, hour));
  expect([-1, 1, 47, 49].map(at)).toEqual([false, true, true, false]);
});
