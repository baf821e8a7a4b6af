import {
  choose,
  logInAs,
  openCheckout,
  products,
  routeOf,
  send,
  startApp,
  typedCard,
} from '@catalogue/paymentKit';
import { pass, type Tab } from '@catalogue/sessionKit';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { checkout } from '@/features/BuyTicket/state/actions';
import { getVerdict } from '@/features/Purchases/rules/verdict';
import {
  getOrderByOrderId,
  getPurchasesById,
  getReceivablesByOrderId,
} from '@/features/Purchases/state/purchases/selectors';
import { translate } from '@/i18n/translate';
import { navigate, reset } from '@/navigation/actions';
import { links } from '@/platform/links';
import { setAppState } from '@/store/app/actions';
import { minute } from '../../../../sandbox/clock';
import { allPayments, endPayment, type Payment } from '../../../../sandbox/payments/ledger';
import { allStatuses } from '../../../../sandbox/payments/statuses';
import { allOrders, orderClock, setOrderClock } from '../../../../sandbox/sales/orderBook';
import { type Situations, setSituations } from '../../../../sandbox/situations';
import * as actions from '../state/actions';
import { getPaymentsById } from '../state/selectors';

/* What the provider says is one thing, and what has been taken another: the two ledgers beside the screen. */

let tab: Tab;

const latest = () => allPayments().at(-1) as Payment;

/** The status screen's own words, else the screen's name. */
function screen() {
  const { routeName, params } = routeOf(tab);
  if (routeName !== 'PurchaseStatus') return routeName;
  const state = tab.getState();
  const orderId = String(params?.purchaseId);
  const verdict = getVerdict({
    order: getOrderByOrderId(state, orderId),
    receivables: getReceivablesByOrderId(state)[orderId],
    payment: getPaymentsById(state)[getPurchasesById(state)[orderId]?.paymentId ?? ''],
  });
  return verdict && translate(verdict.title);
}

/** All orders and payments, and what the traveller sees of them. */
const seen = () => [
  screen(),
  ...allOrders().map(({ status, cancellations }) => `${status}, cancelled ${cancellations} times`),
  ...allPayments().map(({ paidAt }) => (paidAt ? 'paid' : 'unpaid')),
];

const thanks = 'Thank you for your purchase!';
const awaiting = 'Awaiting payment';
const ready = 'READY, cancelled 0 times';
const pending = 'PENDING, cancelled 0 times';
const timedOut = 'TIMEDOUT, cancelled 0 times';

beforeEach(async () => {
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  jest.spyOn(links, 'open').mockResolvedValue();
  tab = await logInAs(await startApp());
  await openCheckout(tab);
});

async function pay(productId: number, situations: Partial<Situations> = {}, ms = 1000) {
  choose(tab, productId);
  setSituations(situations);
  const cardDetails = productId === products.card ? typedCard() : undefined;
  await send(tab, checkout({ cardDetails }), ms);
}

/** As the page does at the return link, and at the provider's cancel page. */
async function returnFromPage(ms: number, isCancelled = false) {
  tab.dispatch(navigate('PaymentProcessing'));
  await send(tab, actions.processPayment({ id: latest().id, isNewsDue: !isCancelled }), ms);
}

describe.each(['usual', 'always'] as const)('a card is charged, with its next step "%s",', (nextStep) => {
  test.each(allStatuses)('and called %s', async (paidStatus) => {
    await pay(products.card, { paidStatus, nextStep });
    if (screen() === 'PaymentWebView') await returnFromPage(0);
    await pass(40_000);
    expect(seen()).toEqual([thanks, ready, 'paid']);
  });
});

test.each(allStatuses)('a page that is paid on, and then called %s', async (paidStatus) => {
  await pay(products.redirect, { paidStatus });
  endPayment(latest(), 'CAPTURED');
  await returnFromPage(40_000);
  expect(seen()).toEqual([thanks, ready, 'paid']);
});

describe.each([
  ['REDIRECTED', awaiting],
  ['PENDING_PAYMENT', awaiting],
  ['CREATED', 'Payment in progress'],
  ['PENDING_COMPLETION', 'Payment in progress'],
] as const)('a payment that waits for the traveller as %s', (waitingStatus, leftOpen) => {
  test.each([
    ['with a page opens it', products.redirect, 'usual', 'PaymentWebView'],
    ['without its page fails', products.redirect, 'missing', 'Checkout'],
    ['in a bank app is awaited there', products.bankApp, 'usual', 'PaymentProcessing'],
    ['without a bank app is left open', products.bankApp, 'missing', leftOpen],
  ] as const)('%s', async (_, productId, nextStep, shown) => {
    await pay(productId, { waitingStatus, nextStep });
    expect(seen()).toEqual([shown, pending, 'unpaid']);
  });
});

test('an order that begins as "SUCCESS" is paid on its page like any other', async () => {
  await pay(products.redirect, { newOrder: 'success' });
  expect(screen()).toBe('PaymentWebView');
  endPayment(latest(), 'CAPTURED');
  await returnFromPage(40_000);
  expect(seen()).toEqual([thanks, ready, 'paid']);
});

test.each([
  ['to the page of a payment that waits', products.redirect, 'PaymentWebView', 'unpaid'],
  ['to the status of a card that has no page', products.card, awaiting, 'paid'],
])('"Continue payment" leads %s', async (_, productId, shown, isPaid) => {
  const called = 'PENDING_PAYMENT';
  await pay(productId, { waitingStatus: called, paidStatus: called, order: 'staysPending' });
  tab.dispatch(reset([{ routeName: 'App' }]));
  await send(
    tab,
    actions.continuePayment({ paymentId: latest().id, orderId: allOrders()[0]?.id ?? '' }),
    1000,
  );
  expect(seen()).toEqual([shown, pending, isPaid]);
});

test('"Continue payment" of one that was made elsewhere covers the screen until its status is there', async () => {
  await pay(products.redirect);
  tab.dispatch(reset([{ routeName: 'App' }]));
  endPayment(latest(), 'CAPTURED');
  await send(
    tab,
    actions.continuePayment({ paymentId: latest().id, orderId: allOrders()[0]?.id ?? '' }),
    4000,
  );
  expect([screen(), runningWork.get().count]).toEqual(['Home', 1]);
  await pass(4000);
  expect([...seen(), runningWork.get().count]).toEqual([thanks, ready, 'paid', 0]);
});

describe('a provider that tells of a payment seconds late', () => {
  beforeEach(() => setSituations({ paymentNews: 'late' }));

  test.each([
    ['on its page', products.redirect, () => returnFromPage(40_000)],
    ['in a bank app', products.bankApp, () => send(tab, setAppState('active'), 40_000)],
  ])('is waited for by whoever has paid %s', async (_, productId, comeBack) => {
    // The sales service is later still.
    await pay(productId, { paymentNews: 'late', orderSeconds: 12 });
    endPayment(latest(), 'CAPTURED');
    await comeBack();
    expect(seen()).toEqual([thanks, ready, 'paid']);
  });

  test.each([
    ['the return link leaves the order open', () => returnFromPage(31_000), awaiting],
    ['the cancel page leads back to the page at once', () => returnFromPage(100, true), 'PaymentWebView'],
  ])('for a payment that nobody made, %s', async (_, comeBack, shown) => {
    await pay(products.redirect);
    await comeBack();
    expect(seen()).toEqual([shown, pending, 'unpaid']);
  });

  test.each([
    ['an order that is ready', products.redirect, 0],
    ['one whose card is charged', products.card, 4],
  ])('does not make the app cancel %s', async (_, productId, orderSeconds) => {
    await pay(productId, { paymentNews: 'late', orderSeconds });
    endPayment(latest(), 'CAPTURED');
    await send(
      tab,
      actions.cancelPayment({ paymentId: latest().id, orderId: allOrders()[0]?.id ?? '' }),
      9000,
    );
    expect(seen()).toEqual([thanks, ready, 'paid']);
  });
});

describe.each([
  ['payment page', products.redirect, 'PaymentWebView'],
  ['panel of a bank app', products.bankApp, 'PaymentProcessing'],
])('the %s', (_, productId, open) => {
  const occasions = [
    ['within half a minute', () => pass(30_000)],
    ['when the app becomes active', () => send(tab, setAppState('active'), 4000)],
    ['before the bank app is opened again', () => send(tab, actions.openPaymentAppAgain())],
  ] as const;

  test.each(occasions)('closes with an order that has timed out, %s', async (_, occasion) => {
    await pay(productId);
    setOrderClock(orderClock() + 21 * minute);
    await occasion();
    expect(seen()).toEqual(['Failed Order', timedOut, 'unpaid']);
    expect(links.open).toHaveBeenCalledTimes(productId === products.bankApp ? 1 : 0);
  });

  test.each(occasions)('stays while the order waits or nobody answers, %s', async (_, occasion) => {
    await pay(productId);
    await occasion();
    setSituations({ services: { sales: 'unreachable' } });
    await occasion();
    expect([screen(), allOrders()[0]?.status]).toEqual([open, 'PENDING']);
  });
});
