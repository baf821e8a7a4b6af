/*
 * Checks which passes count as covering a purchase, at a fixed moment instead of the real clock.
 * One list holds a pass for each reason to be kept or dropped, with the reason as its id, so a
 * failing case names itself.
 */
import { orderedAt as now, passReceivable } from '@catalogue/examples/orders';
import { passQuote } from '@catalogue/examples/quotes';
import type { Receivable } from '@/features/Sales/records/orders';
import { filterActivePassesMatchingQuotes } from './activePasses';

const pass = (id: string, changes?: Partial<Receivable>) => passReceivable(id, 'order', changes);

/**
 * 'just ended' ends exactly at now and is dropped, because the end must lie after it.
 */
const receivables = [
  pass('unlimited', {
    productId: 'DP7',
    product: { id: 'DP7', name: 'Month', hasUnlimitedConsumptions: true },
    amountOfActivationsLeft: undefined,
  }),
  pass('last ride', { amountOfActivationsLeft: 1 }),
  pass('not begun', { beginValidityDateTime: now + 1000 }),
  pass('used up', { amountOfActivationsLeft: 0 }),
  pass('just ended', { endValidityDateTime: now }),
  pass('without an end', { endValidityDateTime: undefined }),
  pass('pending', { status: 'PENDING' }),
  pass('a ride', { type: 'PASS_TICKET' }),
];

test('in the night after its last day, a pass covers no trip, not even one that has left before midnight', () => {
  // Twenty minutes past midnight on 10 April, as months count from 0. The pass ended at 23:59:59
  // the evening before.
  const night = new Date(2031, 3, 10, 0, 20).getTime();
  const ofYesterday = pass('until yesterday', {
    endValidityDateTime: new Date(2031, 3, 9, 23, 59, 59).getTime(),
  });
  expect(filterActivePassesMatchingQuotes([ofYesterday], null, night)).toEqual([]);
});

// No list at all means no filter by product, while an empty list lets nothing through. With DP1
// and DP9 on sale, the unlimited pass drops out because its product is DP7.
test.each([
  [undefined, ['unlimited', 'last ride', 'not begun', 'without an end']],
  [
    ['DP1', 'DP9'],
    ['last ride', 'not begun', 'without an end'],
  ],
  [[], []],
])('where %j is sold, a purchase is covered by %j', (sold, covering) => {
  const quotes = sold?.map((id) => passQuote(id));
  expect(filterActivePassesMatchingQuotes(receivables, quotes, now).map(({ id }) => id)).toEqual(covering);
});
