import { order, orderedAt, receivable } from '@catalogue/examples/orders';
import type { Payment } from '@/features/Payments/records';
import { showReceiptAsPending } from './orderStatus';
import { getPaymentStatusForOrder, getPurchaseUIState } from './purchaseState';

afterEach(() => jest.useRealTimers());

test.each([
  ['READY', 'REJECTED', 0, 'TICKET_READY'],
  ['REIMBURSE', 'PAID', 0, 'TICKET_REIMBURSED'],
  ['CANCELED', 'PAID', 0, 'TRIP_CANCELED'],
  ['PENDING', 'PAID', 99, 'TICKET_PENDING'],
  ['PENDING', 'REFUNDED', 0, 'TICKET_REIMBURSED'],
  ['ARCHIVED', 'PAID', 0, 'TICKET_FAILED'],
  ['PENDING', 'REVERSED', 0, 'TICKET_REIMBURSED'],
  ['PENDING', 'CHARGEBACKED', 0, 'TICKET_FAILED'],
  ['PENDING', 'CANCELLED', 0, 'PAYMENT_FAILED'],
  ['PENDING', 'PENDING_CAPTURE', 99, 'PAYMENT_PROCESSING'],
  ['PENDING', 'REDIRECTED', 29, 'PAYMENT_PENDING'],
  ['PENDING', 'REDIRECTED', 30, 'TICKET_FAILED'],
  ['PENDING', 'CHARGEDBACK', 0, 'TICKET_FAILED'],
  ['PENDING', 'UNHEARD_OF', 29, 'PAYMENT_PROCESSING'],
  ['PENDING', 'UNHEARD_OF', 30, 'TICKET_FAILED'],
  ['PENDING', undefined, 29, 'PAYMENT_PROCESSING'],
  ['PENDING', undefined, 30, 'TICKET_FAILED'],
  ['FAILED', undefined, 0, 'TICKET_FAILED'],
])('a %s ticket whose payment is %s, after %d minutes: %s', (status, providerStatus, minutes, state) => {
  jest.useFakeTimers({ now: orderedAt + minutes * 60_000 });
  const payments: Record<string, Payment> = providerStatus ? { P: { id: 'P', status: providerStatus } } : {};
  const paymentStatus = getPaymentStatusForOrder('A', { A: { orderId: 'A', paymentId: 'P' } }, payments);
  expect(getPurchaseUIState(status, paymentStatus, orderedAt)).toBe(state);
});

test.each([
  [undefined, undefined, true],
  ['SUCCESS', ['READY'], true],
  ['READY', [], true],
  ['READY', ['READY', 'PENDING'], true],
  ['READY', ['READY'], false],
  ['READY', undefined, false],
])(
  'the receipt of an order that is %s, with the tickets %j, is pending: %s',
  (status, tickets, isPending) => {
    const receivables = tickets?.map((each) => receivable(each, 'A', { status: each }));
    expect(showReceiptAsPending(status ? order('A', { status }) : null, receivables)).toBe(isPending);
  },
);
