import { orderedAt, passReceivable } from '@catalogue/examples/orders';
import { trivoOffer } from '@catalogue/examples/vouchers';
import { toDateString } from '@/utils/dates/format';
import { getActiveTrivosDates, getCurrentActiveTrivo } from './subscriptions';
import { isNotValidKolvoCard } from './travelCard';
import { getMaxEndValidityDate, getValidityDates } from './validityDates';

beforeEach(() => jest.useFakeTimers({ now: orderedAt }));
afterEach(() => jest.useRealTimers());

test.each([
  ['has begun', '2031-01-01', '2031-04-20', '2031-04-09', '2031-04-20'],
  ['begins later and ends in months', '2031-04-12', '2031-09-01', '2031-04-12', '2031-09-01'],
  ['tells no days', undefined, undefined, '2031-04-09', '2031-05-10'],
])('an offer that %s can be used from %3$s to %4$s', (_, beginValidityDate, endValidityDate, from, to) => {
  const { startValidityDate, endValidityDate: end } = getValidityDates(
    trivoOffer({ beginValidityDate, endValidityDate }),
  );
  expect([startValidityDate, end].map(toDateString)).toEqual([from, to]);
});

test('a date further ahead than a month counts as a month ahead', () => {
  const days = ['2031-04-20', '2031-09-01'].map((day) => toDateString(getMaxEndValidityDate(day)));
  expect(days).toEqual(['2031-04-20', '2031-05-10']);
});

test('a subscription that begins soon counts, but is not the present one', () => {
  const beginning = (day: number) =>
    passReceivable(`${day}`, 'A', {
      beginValidityDateTime: new Date(2031, 3, day).getTime(),
      endValidityDateTime: new Date(2031, 3, day + 1).getTime(),
    });
  const [later, now] = [beginning(20), beginning(9)];
  expect(getActiveTrivosDates([later, now, beginning(1), beginning(70)])).toEqual([
    ['2031-04-20', '2031-04-21'],
    ['2031-04-09', '2031-04-10'],
  ]);
  expect([getCurrentActiveTrivo([later, now]), getCurrentActiveTrivo([later])]).toEqual([now, undefined]);
});

test.each([
  ['CITYNET', '2031-04-30', true],
  ['CITYNET', '2031-05-01', false],
  ['CITYNET', '2031-04-01', false],
  ['TRIVO_FLEX', '2031-05-01', true],
])('with a card from 2 to 30 April, %s on %s: %s', (productId, day, canBeUsed) => {
  const card = { cardNumber: '1', issueDate: '2031-04-02T10:00:00', expireDate: '2031-04-30' };
  expect(isNotValidKolvoCard(day, [card], productId)).toBe(canBeUsed);
  expect(isNotValidKolvoCard(day, undefined, productId)).toBe(productId === 'TRIVO_FLEX');
});
