import { trivoBasketItem, trivoOffer, trivoVoucher } from '@catalogue/examples/vouchers';
import type { TrivoOffer, TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { getOfferMessages, getOfferState } from './offerState';
import { discountLabel } from './offerTexts';

const now = new Date(2031, 3, 9, 20).getTime();
const on = (day: number) => new Date(2031, 3, day, 12).getTime();

type Case = {
  offer?: TrivoOffer;
  voucher?: Partial<TrivoVoucherRecord>;
  uses?: number;
  /** On whose voucher they are, which may hold the same offer. */
  usesOf?: string;
  holder?: Partial<Parameters<typeof getOfferMessages>[3]>;
};

function see({ offer = trivoOffer(), voucher, uses = 0, usesOf = 'A', holder }: Case) {
  const granted = trivoVoucher('A', voucher);
  const basket = Array.from({ length: uses }, () =>
    trivoBasketItem('2031-04-10', { offer, voucherDetails: trivoVoucher(usesOf) }),
  );
  const state = getOfferState(offer, granted, basket, now);
  const known = { lacksTravelCard: false, hasSubscription: true, ...holder };
  const messages = getOfferMessages(offer, granted, state, known, now);
  return { ...state, messages: messages.map(({ description }) => description.slice(0, 26)) };
}

const ofPartner = trivoOffer({ productId: 'HORIZON' });
const forTheYoung = trivoOffer({ productId: 'BUZZYPAZZ' });
forTheYoung.product.ageLimitation = { from: 6, to: 24 };

test.each<[string, Case, object]>([
  [
    'has uses left beside those in the basket',
    { uses: 2 },
    { countLeft: 1, isExhausted: false, messages: [] },
  ],
  [
    'is used up by the basket',
    { uses: 3 },
    { countLeft: 0, isExhausted: true, messages: ['This voucher has been used'] },
  ],
  ['was used up on another voucher', { uses: 3, usesOf: 'B' }, { countLeft: 3, messages: [] }],
  [
    'has no limit',
    { offer: trivoOffer({ quantity: { type: 'UNLIMITED' } }), uses: 9 },
    { isExhausted: false, messages: [] },
  ],
  [
    'ends today',
    { voucher: { validity: { to: on(9) } } },
    { isExpired: false, isCloseToExpiry: true, messages: [] },
  ],
  [
    'ended yesterday',
    { voucher: { validity: { to: on(8) } } },
    { isExpired: true, messages: ['This voucher has expired.'] },
  ],
  ['begins in 31 days', { voucher: { validity: { from: on(40) } } }, { messages: [] }],
  [
    'begins in 32 days',
    { voucher: { validity: { from: on(41) } } },
    { messages: ["It's still too early to us"] },
  ],
  [
    'is revoked',
    { voucher: { status: 'REVOKED', validity: { to: on(8) } } },
    { isSpent: true, isExpired: false, messages: ['This voucher is temporaril'] },
  ],
  [
    'is for card holders and subscribers',
    { offer: ofPartner, holder: { lacksTravelCard: true, hasSubscription: false } },
    { messages: ['Your account must be linke', 'You need a valid Trivo to '] },
  ],
  ['is for the young', { offer: forTheYoung, holder: { age: 24 } }, { messages: [] }],
  [
    'is for the younger',
    { offer: forTheYoung, holder: { age: 25 } },
    { messages: ["You can't use this voucher"] },
  ],
])('an offer that %s', (_, given, expected) => {
  expect(see(given)).toMatchObject(expected);
});

test.each([
  [0, 'Free'],
  [1250, '-87.5%'],
  [2500, '-75%'],
  [10_000, ''],
  [undefined, ''],
])('a customer who bears %s of 10000 reads "%s"', (b2c, label) => {
  expect(discountLabel({ b2c })).toBe(label);
});
