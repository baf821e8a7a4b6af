import { isPaymentCancellable, isPaymentPending, meaningOf } from './paymentStatus';

const payment = (status: string, statusCategory?: string) => ({
  id: '1',
  status,
  statusOutput: { statusCategory },
});

test.each([
  ['PAID', 'COMPLETED', 'paid'],
  ['CAPTURED', 'COMPLETED', 'paid'],
  ['CHARGEBACK_NOTIFICATION', 'COMPLETED', 'paid'],
  ['CHARGEDBACK', 'REVERSED', 'refunded'],
  ['REJECTED_CAPTURE', 'UNSUCCESSFUL', 'rejected'],
  ['CANCELLED', 'UNSUCCESSFUL', 'cancelled'],
  ['PENDING_COMPLETION', 'PENDING_MERCHANT', 'waiting'],
  ['PENDING_PAYMENT', 'PENDING_PAYMENT', 'waiting'],
  ['PENDING_PAYMENT', 'PENDING_MERCHANT', 'open'],
  ['CREATED', 'CREATED', 'waiting'],
  ['ACCOUNT_VERIFIED', 'ACCOUNT_VERIFIED', 'open'],
  ['UNHEARD_OF', undefined, 'open'],
])('%s in the category %s means "%s"', (status, statusCategory, meaning) => {
  expect(meaningOf(payment(status, statusCategory))).toBe(meaning);
});

test('a payment is cancellable by its category, and pending by its status', () => {
  const inBank = payment('PENDING_PAYMENT', 'PENDING_MERCHANT');
  expect([isPaymentCancellable(inBank), isPaymentPending(inBank)]).toEqual([false, true]);
  const onPage = payment('UNHEARD_OF', 'PENDING_PAYMENT');
  expect([isPaymentCancellable(onPage), isPaymentPending(onPage)]).toEqual([true, false]);
});
