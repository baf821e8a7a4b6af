import { order, orderedAt, orderItem, receivable } from '@catalogue/examples/orders';
import { euros } from '@catalogue/examples/quotes';
import { translate } from '@/i18n/translate';
import { describeOrderForAnalytics, filterOrderItemsByUserAndType } from './orderItems';
import { getVerdict, type KnownOfOrder } from './verdict';

beforeAll(() => jest.useFakeTimers({ now: orderedAt }));

/** All that the traveller is told and offered, as one line. */
function told(known: KnownOfOrder) {
  const verdict = getVerdict(known);
  if (!verdict) return undefined;
  const { icon, title, message, showsEmail, offersSupport, offersRetry } = verdict;
  const offers = [showsEmail && 'address', offersSupport && 'support', offersRetry && 'retry'];
  return [icon, translate(title), translate(message), ...offers].filter(Boolean).join(' | ');
}

const sent = "We've sent a confirmation email with your order details to | address";
const patience = 'Please give us 10 minutes to process your payment.';
const thanks = `Smile | Thank you for your purchase! | ${sent}`;
const generating = `Loading | Generating your order | ${sent}`;
const inProgress = `Loading | Payment in progress | ${patience}`;
const unconfirmed =
  'Loading | Payment not confirmed yet | If you have paid, your order will be ready soon. If not, you can finish your payment on the device where you began.';
const awaiting =
  'Loading | Awaiting payment | If you have paid, your order will be ready soon. If not, you can finish your payment among your purchases.';
const refunded = 'Sad | Refund successful | Your ticket will be refunded in the shortest delays. | support';
const refused = 'Sad | Your payment failed | Something went wrong with your payment.';
const noTickets = 'Sad | Failed Order | Something went wrong with generating the following ticket(s).';
const failedOrder = `${noTickets} You will be reimbursed within 48h. | support`;
const perhapsUnpaid = `${noTickets} If you were charged, you will be reimbursed within 48h. | support`;

test.each<[string, string | undefined, string]>([
  ['READY', 'CAPTURED', thanks],
  ['FULFILLED', undefined, thanks],
  ['READY', 'REDIRECTED', thanks],
  ['READY', 'REJECTED', thanks],
  ['PENDING', 'CAPTURED', generating],
  ['PENDING', 'PENDING_APPROVAL', inProgress],
  ['PENDING', undefined, unconfirmed],
  ['PRETIMEDOUT', 'REDIRECTED', awaiting],
  ['PENDING', 'PENDING_COMPLETION', inProgress],
  ['PENDING', 'CREATED', inProgress],
  ['UNHEARD_OF', 'ACCOUNT_VERIFIED', inProgress],
  ['PENDING', 'REFUNDED', refunded],
  ['FAILED', 'REFUNDED', refunded],
  ['PENDING', 'REJECTED', `${refused} | address | retry`],
  ['PENDING', 'CANCELLED', `${refused} | address | retry`],
  ['CANCELED', 'REDIRECTED', `${refused} | address | retry`],
  ['CANCELED', 'CAPTURE_REQUESTED', perhapsUnpaid],
  ['CANCELED', undefined, perhapsUnpaid],
  ['TIMEDOUT', 'REJECTED_CAPTURE', `${refused} | support | retry`],
  ['REIMBURSE', 'REJECTED', `${refused} | support`],
  ['TIMEDOUT', 'CAPTURED', failedOrder],
  ['CANCELED', 'CAPTURED', failedOrder],
  ['FAILED', undefined, perhapsUnpaid],
  ['REIMBURSE', undefined, failedOrder],
  ['TIMEDOUT', undefined, perhapsUnpaid],
  ['TIMEDOUT', 'REDIRECTED', perhapsUnpaid],
  ['FAILED', 'CAPTURE_REQUESTED', perhapsUnpaid],
  ['CLOSED', 'CREATED', perhapsUnpaid],
  ['CLOSED', 'CAPTURED', failedOrder],
  ['REIMBURSE', 'PENDING_CAPTURE', failedOrder],
])('an order that is %s, with a payment that is %s', (status, paymentStatus, expected) => {
  const payment = paymentStatus ? { id: 'p', status: paymentStatus } : undefined;
  expect(told({ order: order('a', { status }), payment })).toBe(expected);
});

const ready = order('a', { status: 'READY' });

test.each<[string, KnownOfOrder, string | undefined]>([
  ['no order', {}, undefined],
  ['an order without items', { order: { ...ready, items: [] } }, undefined],
  ['an order made here, whose payment was not answered', { order: order('a', { orderedAt }) }, inProgress],
  ['a free order', { order: order('a'), freeTicket: true }, generating],
  ['one that only its price calls free', { order: order('a', { price: euros(0) }) }, generating],
  ['a cancelled free one', { order: order('a', { status: 'CANCELED' }), freeTicket: true }, perhapsUnpaid],
  [
    'tickets still being made',
    { order: ready, receivables: [receivable('r', 'a', { status: 'PENDING' })] },
    generating,
  ],
  ['tickets that are there', { order: ready, receivables: [receivable('r', 'a')] }, thanks],
  [
    'a failed order whose ticket is there all the same',
    { order: order('a', { status: 'FAILED' }), receivables: [receivable('r', 'a')] },
    thanks,
  ],
])('%s', (_, known, expected) => {
  expect(told(known)).toBe(expected);
});

test('a payment counts neither as a success nor as a failure while it is unknown', () => {
  const outcomeAt = (status: string) => getVerdict({ order: order('a', { status }) })?.paymentOutcome;
  expect(['PENDING', 'TIMEDOUT', 'READY', 'CANCELED'].map(outcomeAt)).toEqual([
    undefined,
    undefined,
    'succeeded',
    undefined,
  ]);
});

test('items share a line when product, route and traveller are the same', () => {
  const other = orderItem({ traveler: { firstname: 'Ada', lastname: 'Orst' } });
  const elsewhere = orderItem({ destination: { extId: '7', name: 'Oskavell' } });
  const bicycle = orderItem({ product: { id: 'B', name: 'Bicycle' } });
  expect(filterOrderItemsByUserAndType([orderItem(), other, orderItem(), elsewhere, bicycle])).toEqual([
    { orderItem: bicycle, amount: 1 },
    { orderItem: orderItem(), amount: 2 },
    { orderItem: other, amount: 1 },
    { orderItem: elsewhere, amount: 1 },
  ]);
});

test('analytics hears of a return journey with both its days', () => {
  expect(
    describeOrderForAnalytics(order('a', { items: [orderItem({ returnDate: '2031-04-11' })] })),
  ).toMatchObject({
    'OneWay/Return': 'Return',
    'Departure Date': '09/04/2031',
    'Return Date': '11/04/2031',
    'Total Price': '17.00',
  });
});
