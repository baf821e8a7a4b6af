import { orderedAt, passReceivable } from '@catalogue/examples/orders';
import { trivoBasketItem, trivoOffer, trivoQuote } from '@catalogue/examples/vouchers';
import { toDateString } from '@/utils/dates/format';
import { quotedDays } from './quotedDays';
import { getActiveTrivosDates, getCurrentActiveTrivo } from './subscriptions';
import { cardNumberFor, cardsForUses, isNotValidKolvoCard } from './travelCard';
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

test.each([
  ['2031-04-09', '2031-04-09'],
  ['2031-04-09T00:00:00+14:00', '2031-04-09'],
  ['2031-04-09T23:59:59-1200', '2031-04-09'],
  ['2031-04-08T23:00:00Z', toDateString(Date.UTC(2031, 3, 8, 23))],
])('a quote from %s on is for %s', (validityStartDate, first) => {
  const productConfiguration = JSON.stringify({ validityStartDate });
  expect(quotedDays(trivoQuote('', { productConfiguration }))).toMatchObject({ first });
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
  const lasting = { ...card, expireDate: undefined };
  expect(isNotValidKolvoCard(day, [lasting], productId)).toBe(day !== '2031-04-01');
});

describe('of three cards, one that expires on 15 April, one that lasts and one from 20 April on', () => {
  const card = (cardNumber: string, issueDate: string, expireDate: string) => ({
    cardNumber,
    issueDate,
    expireDate,
  });
  const cards = [
    card('old', '2021-04-16', '2031-04-15'),
    card('lasting', '2030-01-01', '2039-12-31'),
    card('new', '2031-04-20', '2041-04-19'),
  ];
  const beginning = (day: string, isKolvoNeeded = true) => {
    const offer = trivoOffer({ productId: 'HORIZON' });
    return trivoBasketItem(day, { offer: { ...offer, product: { ...offer.product, isKolvoNeeded } } });
  };

  test.each([
    ['2031-04-15', 'old', 'old'],
    ['2031-04-16', 'old', 'lasting'],
    ['2031-04-19', 'new', 'lasting'],
    ['2031-04-20', 'new', 'new'],
    ['2031-04-20', undefined, 'lasting'],
    ['2020-04-20', 'old', undefined],
  ])('a use on %s for which %s is chosen goes onto %s', (day, chosen, cardNumber) => {
    expect(cardNumberFor(beginning(day), cards, chosen)).toBe(cardNumber);
  });

  test.each([
    [{ lasting: 'ACTIVE', new: 'BLOCKED' }, 'new', 'lasting'],
    [{ lasting: 'BLOCKED', new: 'ACTIVE' }, undefined, 'new'],
    // An active one that has expired is no better choice, and without one nothing is known to be.
    [{ old: 'ACTIVE', new: 'BLOCKED' }, 'new', 'new'],
  ])('of which %j are known, a use for which %s is chosen goes onto %s', (statuses, chosen, cardNumber) => {
    const known = new Map(Object.entries(statuses));
    const told = cards.map((one) => ({ ...one, status: known.get(one.cardNumber) }));
    const use = beginning('2031-04-20');
    expect(cardNumberFor(use, told, chosen)).toBe(cardNumber);
    expect(cardsForUses(told, [use]).map((one) => one.cardNumber)).toContain(cardNumber);
  });

  test('those can be chosen that hold on the day of a use that needs one', () => {
    const basket = [beginning('2031-04-09', false), beginning('2031-04-21')];
    expect(cardsForUses(cards, basket).map(({ cardNumber }) => cardNumber)).toEqual(['lasting', 'new']);
  });
});
