/*
 * Compares two ways to one answer. The page's way is getVerdict on an order and its payment. The
 * list's way, gathered in toldInList, fits the ticket to its order, derives a UI state from that
 * and the judged payment, and asks judgeInList. The first test runs both over many pairs of
 * statuses and expects equal titles, and the later ones pin down messages for chosen pairs. The
 * clock is faked around orderedAt, because the age of an order is an input too.
 */
import { order, orderedAt, receivable } from '@catalogue/examples/orders';
import { euros } from '@catalogue/examples/quotes';
import type { Payment } from '@/features/Payments/records';
import type { Order } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { allStatuses, type ToldStatus, writeStatus } from '../../../../sandbox/payments/statuses';
import { orderStatuses } from '../../../../sandbox/sales/orderBook';
import { getPurchaseCellAlertText } from './cell/alertText';
import { getQRImageData } from './cell/qrImage';
import { asOrdered } from './orderStatus';
import { getPurchaseUIState, judgePayment, PaymentStatusMap } from './purchaseState';
import { getVerdict, isPaidInVain, judgeInList } from './verdict';

/* What an order's status page says, and what the list says of its ticket while that is called pending. */

const ticket = receivable('r', 'a', { status: 'PENDING', base64: undefined });
const ordered = (status: string) => order('a', { status, orderedAt });

const isTold = (status: string): status is ToldStatus => allStatuses.some((told) => told === status);
/**
 * A status that the sandbox knows gets what writeStatus makes of it. Any other, such as
 * 'UNHEARD_OF', becomes a payment with just an id and that status.
 */
const paymentThatIs = (status: string): Payment => ({
  id: 'p',
  ...(isTold(status) ? writeStatus(status) : { status }),
});

/**
 * Undefined means that asOrdered left the ticket out of the list. Where judgeInList gives no
 * verdict, the cell's own texts are taken: that of the QR image as the title and the alert text as
 * the message.
 */
function toldInList(orderStatus: string, payment?: Payment, told = ticket, changes?: Partial<Order>) {
  const itsOrder = { ...ordered(orderStatus), ...changes };
  const listed = asOrdered(told, itsOrder);
  if (!listed) return undefined;
  const paymentStatus = judgePayment(itsOrder, payment);
  const state = getPurchaseUIState(listed.status, paymentStatus, orderedAt);
  const verdict = judgeInList(state, {
    paymentStatus,
    isPaidInVain: isPaidInVain(itsOrder, payment),
    orderedAt,
  });
  return {
    title: verdict ? translate(verdict.title) : getQRImageData(state, listed, true, 'light').text,
    message: verdict
      ? translate(verdict.message)
      : getPurchaseCellAlertText(state, listed.type, true, undefined, listed),
  };
}

const minute = 60_000;
beforeEach(() => void jest.useFakeTimers({ now: orderedAt + minute }));
afterEach(() => jest.useRealTimers());

/**
 * The two sources can share names, and the Set keeps each of them once.
 */
const payments = [...new Set([...allStatuses, ...Object.keys(PaymentStatusMap), 'UNHEARD_OF'])];

// CANCELED is left out because such an order takes its pending ticket off the list, so there would
// be no title to compare. The last test covers it.
test.each([...orderStatuses, 'UNHEARD_OF'].filter((status) => status !== 'CANCELED'))(
  'page and list agree on an order that is %s, whatever its payment, and also when that is over',
  (status) => {
    // Page and list may differ in capitals and in saying "your payment" or "payment": 'Your
    // payment failed' and 'Payment failed' both become 'payment failed'. A missing title becomes
    // the same text on both sides, so two silences agree.
    const inShort = (title = '') => title.toLowerCase().replace('your payment', 'payment');
    const told = (titleOf: (payment?: Payment) => string | undefined) =>
      [undefined, ...payments].map((called) => [
        called,
        inShort(titleOf(called === undefined ? undefined : paymentThatIs(called))),
      ]);
    // The clock is set before either side is worked out, so both judge an order of the same age,
    // first one minute old and then an hour.
    for (const minutes of [1, 60]) {
      jest.setSystemTime(orderedAt + minutes * minute);
      const onPage = told((payment) => {
        const verdict = getVerdict({ order: ordered(status), receivables: [ticket], payment });
        return verdict && translate(verdict.title);
      });
      expect(told((payment) => toldInList(status, payment)?.title)).toEqual(onPage);
    }
  },
);

const ifCharged =
  'Something went wrong with generating the following ticket(s). If you were charged, you will be reimbursed within 48h.';
const reimbursed =
  'Something went wrong with generating the following ticket(s). You will be reimbursed within 48h.';
const contact = 'The following ticket was not generated correctly. Please contact us for support.';
const notDebited =
  'Something went wrong during the payment process. Your account was not debited. Please try again.';

// The rows show how far the promise of money goes. A FAILED order whose payment is CAPTURED
// promises it outright, while CAPTURE_REQUESTED gives only "if you were charged". A REIMBURSE
// order promises it even with CAPTURE_REQUESTED. A ticket that is READY expects no message,
// although its order failed.
test.each([
  ['FAILED', 'CAPTURE_REQUESTED', 'PENDING', ifCharged],
  ['FAILED', 'CAPTURE_REQUESTED', 'FAILED', ifCharged],
  ['TIMEDOUT', 'REDIRECTED', 'FAILED', ifCharged],
  ['CLOSED', 'PENDING_MERCHANT', 'PENDING', ifCharged],
  ['FAILED', 'CAPTURED', 'PENDING', reimbursed],
  ['REIMBURSE', 'CAPTURE_REQUESTED', 'PENDING', reimbursed],
  ['READY', 'CAPTURED', 'FAILED', contact],
  ['CLOSED', 'REJECTED', 'PENDING', notDebited],
  ['FAILED', 'CAPTURE_REQUESTED', 'READY', undefined],
  ['UNHEARD_OF', 'CAPTURE_REQUESTED', 'PENDING', 'Please give us 10 minutes to process your payment.'],
])(
  'of an order that is %s, its payment %s and its ticket %s, the list says "%s"',
  (status, called, told, expected) => {
    expect(toldInList(status, paymentThatIs(called), { ...ticket, status: told })?.message).toBe(expected);
  },
);

// Neither a price of zero nor a REIMBURSE order without price and payment may promise money. A
// captured payment is enough for the promise, even when the price is unknown.
test.each([
  ['FAILED', euros(0), undefined, false],
  ['REIMBURSE', undefined, undefined, false],
  ['FAILED', undefined, 'CAPTURED', true],
])(
  'page and list promise the money for an order that is %s, with the price %j and its payment %s: %s',
  (status, price, called, isPromised) => {
    const payment = called === undefined ? undefined : paymentThatIs(called);
    const verdict = getVerdict({ order: { ...ordered(status), price }, payment });
    const inList = toldInList(status, payment, ticket, { price })?.message;
    // Each side is held against the expected flag. Comparing them only with each other would also
    // pass if both were wrong in the same way.
    expect([verdict && translate(verdict.message) === reimbursed, inList === reimbursed]).toEqual([
      isPromised,
      isPromised,
    ]);
  },
);

test('a cancelled order leaves nothing in the list but a ticket that is ready all the same', () => {
  const statuses = ['PENDING', 'FAILED', 'CANCELED', 'READY'];
  // A ticket that asOrdered drops comes back as undefined, which the filter takes as a no.
  const listed = statuses.filter((status) => asOrdered({ ...ticket, status }, ordered('CANCELED')));
  expect(listed).toEqual(['READY']);
});
