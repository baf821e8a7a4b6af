import { idTokenWith } from '@catalogue/examples/idTokens';
import { order, orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import type { Action } from '@reduxjs/toolkit';
import { checkoutSuccess } from '@/features/BuyTicket/state/actions';
import type { User } from '@/features/MyOrvel/records';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { loginSuccess, logoutPending } from '@/features/MyOrvel/state/profile/actions';
import type { Receivable } from '@/features/Sales/records/orders';
import { setCurrentLanguage } from '@/store/app/actions';
import { combinedReducer } from '@/store/root/rootReducer';
import * as actions from './actions';
import * as selectors from './selectors';
import { syncAcivationSuccess, syncTrivoIVouchersSuccess } from './voucherActions';
import { shouldAutoSyncTrivoIVouchers } from './voucherSelectors';

const user = formatUserFromJWT(idTokenWith()).user as User;
const signedIn = combinedReducer(undefined, loginSuccess({ user, auth: {}, loginToken: null, timestamp: 0 }));
const after = (...steps: Action[]) => steps.reduce(combinedReducer, signedIn);
const holding = (...receivables: Receivable[]) => after(actions.setReceivables({ receivables }));

const dayMs = 86_400_000;

beforeEach(() => jest.useFakeTimers({ now: orderedAt }));
afterEach(() => jest.useRealTimers());

test('an older word does not take an order back to pending', () => {
  const createdPayment = { payment: { id: 'P', status: 'CREATED' }, orderId: 'A' };
  const { purchases } = after(
    actions.syncOrderSuccess({
      order: order('A', { status: 'READY', lastUpdateDateTime: orderedAt + 1000 }),
    }),
    actions.syncOrdersSuccess({ orders: [order('A')] }),
    checkoutSuccess({ order: order('A'), createdPayment }),
  );
  expect(purchases.orders.A?.status).toBe('READY');
  expect(purchases.purchases).toEqual({ A: { orderId: 'A', paymentId: 'P' } });
});

test('the order of a voucher basket is stored as the first of its usage agreements', () => {
  const agreements = [order('A'), order('B')] as const;
  const ordered = after(actions.createOrderSuccess({ order: agreements }));
  expect([Object.keys(ordered.purchases.orders), ordered.purchase.orderId]).toEqual([['A'], null]);
  const { purchases } = after(checkoutSuccess({ order: agreements }));
  expect([Object.keys(purchases.orders), purchases.showBannerForPurchases]).toEqual([['A'], ['A']]);
});

test('the traveller is shown their own tickets that are dated and in force, the latest first', () => {
  const state = holding(
    receivable('today', 'A'),
    receivable('cancelled', 'A', { status: 'CANCELED' }),
    receivable('archived', 'A', { status: 'ARCHIVED' }),
    receivable('undated', 'A', { beginValidityDateTime: undefined }),
    receivable("somebody else's", 'A', { traveler: { id: 'bo' } }),
    receivable('tomorrow', 'B', { beginValidityDateTime: undefined, beginValidityDate: '2031-04-10' }),
    receivable("nobody's", 'B', { traveler: { firstname: 'Bo' }, beginValidityDateTime: orderedAt - dayMs }),
  );
  expect(selectors.getReceivables(state).map(({ id }) => id)).toEqual(['tomorrow', 'today', "nobody's"]);
  expect(selectors.getReceivablesByOrderId(state)).toMatchObject({
    A: [{ id: 'today' }],
    B: [{ id: 'tomorrow' }, { id: "nobody's" }],
  });
});

test('the recent products are three different ones, and a zone subscription is none of them', () => {
  const bought = ['a', 'b', 'c', 'd', 'd'].map((id, nth) =>
    receivable(`${nth}`, 'A', { productId: id, product: { id, name: id }, issuingDateTime: orderedAt + nth }),
  );
  const zones = { product: undefined, trivoProduct: { id: 'z', name: 'z' }, issuingDateTime: orderedAt + 9 };
  const state = holding(...bought, receivable('zones', 'B', zones));
  expect(selectors.getMostRecentPurchasesByProductId(state)).toEqual(['d', 'c', 'b']);
});

test('the badge counts the tickets that hold now, also pending ones and those on a pass', () => {
  const state = holding(
    receivable('ready', 'A'),
    receivable('pending', 'A', { status: 'PENDING' }),
    receivable('over', 'A', { endValidityDateTime: orderedAt - 1 }),
    receivable('car park', 'A', { type: 'STALLO_TICKET' }),
    passReceivable('pass', 'B', { passTickets: [receivable('ride', 'B', { type: 'PASS_TICKET' })] }),
  );
  expect(selectors.getNumberForPurchasesDot(state)).toBe(3);
});

test.each([
  [new Date(2031, 3, 8, 23, 59), true],
  [new Date(2031, 3, 9, 0, 1), false],
])('after a fetch at %s another is due: %s', (at, isDue) => {
  const state = after(
    actions.syncReceivablesSuccess({ receivables: [], timestampLastReceivableSync: at.getTime() }),
  );
  expect(selectors.shouldAutoSyncReceivables(state)).toBe(isDue);
});

test('the vouchers are due when a pass has come that has used one up, and in another language', () => {
  const vouchers = syncTrivoIVouchersSuccess({
    vouchersTrivoI: [],
    timestampLastTrivoIVouchersSync: orderedAt,
  });
  const store = (status: string) =>
    actions.setReceivables({
      receivables: [receivable('zones', 'B', { status, trivoProduct: { id: 'z', name: 'z' } })],
    });
  const [pending, ready] = [store('PENDING'), store('READY')];
  const areDue = (...steps: Action[]) => shouldAutoSyncTrivoIVouchers(after(...steps));
  expect([
    areDue(vouchers, ready),
    areDue(pending, vouchers, ready),
    areDue(vouchers, setCurrentLanguage('fr')),
    areDue(vouchers, pending),
    areDue(ready, vouchers, ready),
  ]).toEqual([true, true, true, false, false]);
});

test('an activated day is remembered for a day, and by its ticket alone', () => {
  const activate = (id: string, timestampLastActivation: number) =>
    syncAcivationSuccess({ timestampLastActivation, receivable: [receivable(id, 'A')] });
  const steps = [activate('old', orderedAt), activate('late', orderedAt + dayMs / 2)];
  const remembered = (...more: Action[]) => after(...steps, ...more).purchases.lastActivationReceivable;
  expect(remembered(activate('new', orderedAt + dayMs))).toEqual({
    late: orderedAt + dayMs / 2,
    new: orderedAt + dayMs,
  });
  expect(remembered(logoutPending())).toEqual({});
});
