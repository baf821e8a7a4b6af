import type { Action } from '@reduxjs/toolkit';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import type { Payment } from '../records';
import * as actions from './actions';
import { initialState, MAX_PAYMENTS, paymentsReducer } from './reducer';

const after = (...all: Action[]) => all.reduce(paymentsReducer, initialState);

const secrets = { token: 'secret', card: { cardNumber: 'secret', expiryDate: '1299' } };
const paymentOutput = { cardPaymentMethodSpecificOutput: { paymentProductId: 1, ...secrets } };
const payment = (id: string): Payment => ({ id, status: 'REDIRECTED', paymentOutput });
const create = (id: string) =>
  actions.createPaymentSuccess({
    payment: payment(id),
    merchantAction: { actionType: 'REDIRECT' },
    orderId: 'o',
  });

test('a fetched payment keeps what the answer lacks, and never its token or card', () => {
  const state = after(
    create('a'),
    actions.syncPaymentPending({ id: 'a' }),
    actions.syncPaymentSuccess({ id: 'a', status: 'PAID' }),
    actions.syncPaymentSuccess(payment('b')),
  );
  expect(state.data.a).toMatchObject({ status: 'PAID', isLoading: false, paymentOutput: {} });
  expect(JSON.stringify(state)).not.toContain('secret');
});

test('a fetch that fails makes no record of an unknown payment', () => {
  const state = after(
    actions.syncPaymentPending({ id: 'a' }),
    actions.syncPaymentFailure({ id: 'a', error: '' }),
  );
  expect(state).toEqual(initialState);
});

test('the oldest payments make room, with their merchant actions', () => {
  const ids = Array.from({ length: MAX_PAYMENTS + 2 }, (_, nth) => `payment ${nth}`);
  const { data, merchantActions } = after(...ids.map(create));
  expect([Object.keys(data), Object.keys(merchantActions)]).toEqual([ids.slice(2), ids.slice(2)]);
});

test.each([
  initTicketPurchase({}),
  actions.initPayment(),
  actions.cancelPaymentPending(),
  actions.leaveOrderOpen({ orderId: 'o' }),
])('no bank app is awaited after $type', (action) => {
  const state = after(
    create('a'),
    actions.toggleShouldSyncPendingPaymentOnAppState({ shouldSync: true }),
    actions.togglePaymentRedirectModal({ isVisible: true }),
    action,
  );
  expect(state).toMatchObject({
    shouldSyncPendingPaymentOnAppState: false,
    redirection: { isVisible: false },
  });
});
