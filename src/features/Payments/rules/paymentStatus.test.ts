import * as classes from './paymentStatus';

test.each([
  ['CHARGEBACK_NOTIFICATION', 'COMPLETED', ['isPaymentCompleted']],
  ['CHARGEDBACK', 'REVERSED', ['isPaymentRefunded']],
  ['REDIRECTED', 'PENDING_PAYMENT', ['isPaymentCancellable', 'isPaymentPending', 'isWaitingForTraveller']],
  ['PENDING_PAYMENT', 'PENDING_MERCHANT', ['isPaymentPending']],
  ['REJECTED_CAPTURE', 'UNSUCCESSFUL', ['isPaymentFailed']],
  ['CANCELLED', 'UNSUCCESSFUL', ['isPaymentCanceled']],
  ['CREATED', undefined, []],
])('%s in the category %s is %j', (status, statusCategory, names) => {
  const payment = { id: '1', status, statusOutput: { statusCategory } };
  const found = Object.entries(classes).filter(([, isOfClass]) => isOfClass(payment));
  expect(found.map(([name]) => name).sort()).toEqual(names);
});
