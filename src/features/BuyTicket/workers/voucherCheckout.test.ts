import {
  alerts,
  choose,
  logInAs,
  network,
  openCheckout as openTicketCheckout,
  products,
  routeOf,
  send,
  startApp,
} from '@catalogue/paymentKit';
import { pass, type Tab } from '@catalogue/sessionKit';
import { Alert } from 'react-native';
import { logout } from '@/features/MyOrvel/state/profile/actions';
import { returnMacOf } from '@/features/Payments/rules/addresses';
import {
  initPayment,
  leavePaymentWindow,
  processIngenicoWebviewPayment,
  setPaymentRedirectURL,
  togglePaymentRedirectModal,
} from '@/features/Payments/state/actions';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { fetchTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherActions';
import { getTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherSelectors';
import type { TecStop } from '@/features/Sales/records/products';
import { quotedDays } from '@/features/Trivo/rules/quotedDays';
import {
  getSelectedTrivoQuote,
  resetTrivoVoucherBasket,
  updateTrivoVoucherBasket,
} from '@/features/Trivo/state/actions';
import {
  getSelectedTrivoQuoteSelector,
  getTrivoVoucherBasket,
  isBuyingWithVouchers,
} from '@/features/Trivo/state/selectors';
import { back, handleDeeplink, navigate, reset } from '@/navigation/actions';
import { getOpenRoute } from '@/navigation/selectors';
import { links } from '@/platform/links';
import { setAppState } from '@/store/app/actions';
import { controlSandbox } from '../../../../e2e/sandbox';
import { answer } from '../../../../sandbox/answer';
import { allPayments } from '../../../../sandbox/payments/ledger';
import { travellers } from '../../../../sandbox/profile/travellers';
import { allOrders } from '../../../../sandbox/sales/orderBook';
import { type Situations, setSituations } from '../../../../sandbox/situations';
import { checkout } from '../state/actions';

const sandbox = controlSandbox('http://localhost', (url, options) => answer(new Request(url, options)));

let tab: Tab;

/** Puts one use into the basket, as the panel of the offer does. */
async function addUse(productId: string, selectedDate = '2031-04-09', [departure, arrival]: TecStop[] = []) {
  for (const voucher of getTrivoIVouchers(tab.getState())) {
    const offer = voucher.offers.find(({ product }) => product.id === productId);
    if (!offer) continue;
    const { voucherCode, beneficary } = voucher;
    const stops = { tecDeparture: departure, tecDestination: arrival };
    await send(tab, getSelectedTrivoQuote({ offer, voucherCode, selectedDate, ...stops }), 1500);
    const quote = getSelectedTrivoQuoteSelector(tab.getState());
    if (!quote) throw new Error('No price');
    const item = { quote, offer, beneficary, voucherDetails: voucher };
    tab.dispatch(updateTrivoVoucherBasket({ ...item, departure, arrival }));
    return;
  }
  throw new Error(`No offer of ${productId}`);
}

async function openCheckout(...use: Parameters<typeof addUse>) {
  await send(tab, fetchTrivoIVouchers());
  await addUse(...use);
  tab.dispatch(reset([{ routeName: 'App' }]));
  tab.dispatch(navigate('Checkout'));
  await send(tab, initPayment());
  choose(tab, products.card);
}

beforeEach(async () => {
  tab = await logInAs(await startApp(), travellers.withVouchers);
  // Her travel cards come some seconds after the login.
  await pass(4000);
});

/** All but the subscription that she has had from the start. */
const orders = () => allOrders().slice(1);
const payments = () => allPayments().map(({ status }) => status);

type WayBack = Parameters<typeof processIngenicoWebviewPayment>[0];

async function leavePage(way: WayBack, ms: number) {
  tab.dispatch(back(getOpenRoute(tab.getState(), 'PaymentWebView')?.key));
  await send(tab, processIngenicoWebviewPayment(way), ms);
}
/** By the traveller, who may have paid there. */
const closed: WayBack = { isCancelled: true, mayBePaid: true };

/** Presses a button of the provider's page, which then leads back as its screen does. */
async function returnFromPage(button: 'confirm' | 'cancel', ms = 200_000) {
  const id = returnMacOf(await sandbox.pressOnPaymentPage(button));
  await leavePage({ id, isCancelled: button === 'cancel' || undefined }, ms);
}

/** On its status, and with nothing left that could be paid again. */
function expectOrdered(params: { freeTicket: boolean }, isCarriedOut = true) {
  expect(routeOf(tab)).toMatchObject({
    routeName: 'TrivoVPurchaseStatus',
    params: { ...params, basket: [{ offer: {} }] },
  });
  expect(Boolean(routeOf(tab).params?.purchaseOrder)).toBe(isCarriedOut);
  expect(isBuyingWithVouchers(tab.getState())).toBe(false);
  expect(tab.getState().purchase).toMatchObject({ isLoadingCheckout: false, isPurchaseActive: false });
  expect([orders().length, alerts()]).toEqual([1, []]);
}

/** On the checkout, whose basket is as it was. */
function expectToTryAgain(told: string[]) {
  expect([routeOf(tab).routeName, isBuyingWithVouchers(tab.getState())]).toEqual(['Checkout', true]);
  expect(tab.getState().purchase.isLoadingCheckout).toBe(false);
  expect(alerts()).toEqual(told);
}

describe('a free basket', () => {
  beforeEach(() => openCheckout('TRIVO-FLEX'));

  test.each<[string, Partial<Situations>, boolean]>([
    ['that is carried out', {}, true],
    ['whose agreements never come', { order: 'staysPending' }, false],
  ])('%s is ordered once', async (_, situations, isCarriedOut) => {
    setSituations(situations);
    tab.dispatch(checkout());
    for (let second = 0; second < 20; second++) await send(tab, checkout(), 1000);
    await pass(120_000);
    expectOrdered({ freeTicket: true }, isCarriedOut);
  });

  test.each<Partial<Situations>>([
    { change: 'answerLost' },
    { change: 'answeredLate' },
    { change: 'answerLost', productOfUse: 'byIdAlone' },
    { change: 'answerLost', productOfUse: 'missing' },
  ])('that is carried out, but without an answer in time, is ordered once: %j', async (situations) => {
    setSituations(situations);
    await send(tab, checkout(), 40_000);
    expectOrdered({ freeTicket: true });
  });

  test('whose answer and order stay unknown can be tried again after half a minute, and that finds them', async () => {
    setSituations({ change: 'answerLost', orderSeconds: 45 });
    await send(tab, checkout(), 29_000);
    expect([routeOf(tab).routeName, ...alerts()]).toEqual(['PaymentProcessing']);
    await pass(2000);
    expectToTryAgain(['Order failed']);

    setSituations({ orderSeconds: 45 });
    await send(tab, checkout(), 2000);
    expectToTryAgain(['Order failed', 'Order failed']);

    await pass(15_000);
    jest.mocked(Alert.alert).mockClear();
    await send(tab, checkout(), 10_000);
    expectOrdered({ freeTicket: true });
  });

  const freeTicket = '097';
  async function buyTicket(situations: Partial<Situations>) {
    await openTicketCheckout(tab, freeTicket);
    setSituations(situations);
    await send(tab, checkout(), 40_000);
  }

  test('whose answer is lost is found after a ticket was bought in between, and after a restart', async () => {
    setSituations({ change: 'answerLost', orderSeconds: 45 });
    await send(tab, checkout(), 31_000);
    expectToTryAgain(['Order failed']);
    await buyTicket({});
    tab = await startApp();
    await openCheckout('TRIVO-FLEX');
    await send(tab, checkout(), 10_000);
    expect(routeOf(tab).routeName).toBe('TrivoVPurchaseStatus');
    expect(orders().map(({ items }) => items[0]?.offer.product.id)).toEqual(['TRIVO-FLEX', freeTicket]);
  });

  test('whose answer is lost is found by a phone whose clock is hours ahead', async () => {
    await sandbox.setOrderClock(Date.now() - 3 * 3_600_000);
    setSituations({ change: 'answerLost' });
    await send(tab, checkout(), 40_000);
    expectOrdered({ freeTicket: true });
  });

  test('need not wait for a ticket whose order is lost', async () => {
    await buyTicket({ change: 'requestLost' });
    setSituations();
    await openCheckout('TRIVO-FLEX');
    jest.mocked(Alert.alert).mockClear();
    await send(tab, checkout(), 20_000);
    expectOrdered({ freeTicket: true });
  });

  test('that never arrived is ordered anew two minutes later', async () => {
    setSituations({ change: 'requestLost' });
    await send(tab, checkout(), 120_000);
    expectToTryAgain(['Order failed']);
    expect(orders()).toEqual([]);

    jest.mocked(Alert.alert).mockClear();
    setSituations();
    await send(tab, checkout(), 20_000);
    expectOrdered({ freeTicket: true });
  });

  const errors = [{ message: 'The offer has not as many uses left.' }];
  test.each([200, 400, 401])('that the service refuses with %i can be ordered again', async (status) => {
    network.intercept = ({ body }) =>
      body.includes('createTrivoOrder')
        ? Promise.resolve(Response.json({ data: null, errors }, { status }))
        : undefined;
    await send(tab, checkout(), 10_000);
    expectToTryAgain(['Order failed']);
    expect(orders()).toEqual([]);
  });

  test('whose traveller is signed out meanwhile leads to a login from which the way goes to the vouchers', async () => {
    network.intercept = ({ body }) => void (body.includes('createTrivoOrder') && tab.dispatch(logout()));
    await send(tab, checkout(), 10_000);
    expect(routeOf(tab)).toMatchObject({ routeName: 'AccountLogin', params: { from: 'PurchasesOverview' } });
  });
});

describe('a basket that costs money', () => {
  beforeEach(async () => {
    await openCheckout('CITYNET');
    await send(tab, checkout(), 1000);
    expect(routeOf(tab).routeName).toBe('PaymentWebView');
  });

  test.each<[string, Partial<Situations>, { freeTicket: boolean }, boolean]>([
    ['accepted', {}, { freeTicket: true }, true],
    ['accepted, while nobody tells so', { paymentStatus: 'answerLost' }, { freeTicket: true }, true],
    ['accepted, while its status is refused', { paymentStatus: 'refused' }, { freeTicket: true }, true],
    ['accepted, but never carried out', { order: 'staysPending' }, { freeTicket: true }, false],
    ['never final', { payment: 'neverFinal' }, { freeTicket: false }, false],
    [
      'never final, though its order is listed',
      { payment: 'neverFinal', voucherOrder: 'listedAtOnce' },
      { freeTicket: false },
      false,
    ],
  ])('and whose payment is %s ends on its status', async (_, situations, status, isCarriedOut) => {
    setSituations(situations);
    await returnFromPage('confirm');
    expectOrdered(status, isCarriedOut);
    expect(payments()).toHaveLength(1);
  });

  test('is left open when its page returns without a word, and the order is not carried out', async () => {
    await leavePage({}, 125_000);
    expectOrdered({ freeTicket: false }, false);
  });

  test.each(['', ', and a restart'])(
    'is not paid again when its page was closed after the payment, and its order takes longer%s',
    async (andRestart) => {
      setSituations({ orderSeconds: 20 });
      await sandbox.pressOnPaymentPage('confirm');
      await leavePage(closed, 10_000);
      expectToTryAgain([]);
      if (andRestart) {
        tab = await startApp();
        await openCheckout('CITYNET');
      }
      await pass(15_000);
      await send(tab, checkout(), 5000);
      expectOrdered({ freeTicket: true });
      expect(payments()).toEqual(['CAPTURED']);
    },
  );

  test.each<['confirm' | 'cancel', Partial<Situations>, string, string[]]>([
    ['confirm', { payment: 'refused' }, 'REJECTED', ['Payment failure']],
    ['cancel', {}, 'CANCELLED', []],
    ['cancel', { voucherOrder: 'listedAtOnce' }, 'CANCELLED', []],
  ])('can be paid again after "%s" in the situation %j', async (button, situations, ended, told) => {
    setSituations(situations);
    await returnFromPage(button, 10_000);
    expectToTryAgain(told);

    setSituations();
    await send(tab, checkout(), 1000);
    await returnFromPage('confirm', 20_000);
    expect(routeOf(tab).routeName).toBe('TrivoVPurchaseStatus');
    expect(payments()).toEqual([ended, 'CAPTURED']);
  });

  const failToList = () => {
    network.intercept = ({ body }) =>
      body.includes('usageAgreementsByParty')
        ? Promise.reject(new TypeError('Network request failed'))
        : undefined;
  };

  test('is forgotten once it was cancelled on its page: nobody asks about it, or waits for a list', async () => {
    await returnFromPage('cancel', 10_000);
    network.sent = [];
    await pass(30 * 60_000);
    expect(network.sent).toEqual([]);
    failToList();
    await send(tab, checkout(), 5000);
    expect(routeOf(tab).routeName).toBe('PaymentWebView');
  });

  test('may have been paid on a page that was closed, so without a list it can be paid again after two minutes', async () => {
    await leavePage(closed, 10_000);
    failToList();
    await send(tab, checkout(), 5000);
    expectToTryAgain(['Order failed']);
    await pass(2 * 60_000);
    await send(tab, checkout(), 5000);
    expect(routeOf(tab).routeName).toBe('PaymentWebView');
  });

  test.each([
    ['opens over its page', true, 'PaymentWebView', []],
    ['is missing, which costs the order', false, 'Checkout', ['Payment redirect error']],
  ])('can be confirmed in a bank app, which %s', async (_, canOpen, routeName, told) => {
    jest.spyOn(links, 'canOpen').mockResolvedValue(canOpen);
    const open = jest.spyOn(links, 'open').mockResolvedValue();
    choose(tab, products.bankApp);
    const url = 'sandboxpay://confirm/1';
    tab.dispatch(setPaymentRedirectURL({ url }));
    tab.dispatch(togglePaymentRedirectModal({ isVisible: true }));
    await send(tab, handleDeeplink({ url }), 1000);
    expect([routeOf(tab).routeName, alerts()]).toEqual([routeName, told]);
    expect(open).toHaveBeenCalledTimes(canOpen ? 1 : 0);
    expect(isBuyingWithVouchers(tab.getState())).toBe(true);
  });

  test.each<[string, boolean]>([
    ['at once', true],
    ['without a connection', false],
  ])('is not offered again when the page was closed after it had been paid, %s', async (_, isConnected) => {
    await sandbox.pressOnPaymentPage('confirm');
    if (!isConnected) network.intercept = () => Promise.reject(new TypeError('Network request failed'));
    await leavePage(closed, 10_000);
    expectOrdered({ freeTicket: isConnected }, isConnected);
  });

  test("is found by itself when its page's own window was closed, as soon as it is paid", async () => {
    setSituations({ voucherOrder: 'listedAtOnce' });
    await send(tab, leavePaymentWindow(), 60_000);
    expect([routeOf(tab).routeName, isBuyingWithVouchers(tab.getState())]).toEqual(['PaymentWebView', true]);
    await sandbox.pressOnPaymentPage('confirm');
    await pass(15_000);
    expectOrdered({ freeTicket: true });
  });

  test("has a way out when its page's own window was closed, and another tab has signed the traveller out", async () => {
    await send(tab, leavePaymentWindow(), 6000);
    await send(tab, logout(), 7000);
    await returnFromPage('confirm', 20_000);
    expect(routeOf(tab).routeName).toBe('TrivoVPurchaseStatus');
  });

  test("is not offered again when its page's own window was closed, and its paid order fails", async () => {
    setSituations({ voucherOrder: 'listedAtOnce', order: 'failsAfterPayment' });
    await sandbox.pressOnPaymentPage('confirm');
    await send(tab, leavePaymentWindow(), 30_000);
    expectOrdered({ freeTicket: true });
  });

  test('is left open when its page is closed, and its order is listed as pending', async () => {
    setSituations({ voucherOrder: 'listedAtOnce' });
    await leavePage(closed, 10_000);
    expectOrdered({ freeTicket: false }, false);
  });

  test('goes with a page that a link leads away from, and the next checkout is heard', async () => {
    await sandbox.pressOnPaymentPage('confirm');
    await send(tab, navigate('PurchasesOverview'));
    expect([routeOf(tab).routeName, isBuyingWithVouchers(tab.getState())]).toEqual([
      'PurchasesOverview',
      false,
    ]);
    await openTicketCheckout(tab, '097');
    await send(tab, checkout(), 5000);
    expect(routeOf(tab).routeName).toBe('PurchaseStatus');
  });

  test.each([0, 90])(
    'is there after the next start, should the app be closed on its page, and its order take %i seconds',
    async (orderSeconds) => {
      setSituations({ orderSeconds });
      await sandbox.pressOnPaymentPage('confirm');
      tab = await startApp();
      tab.dispatch(setAppState('active'));
      await send(tab, navigate('PurchasesOverview'), 6000);
      expect(isBuyingWithVouchers(tab.getState())).toBe(false);
      const held = () => getReceivables(tab.getState()).map(({ trivoProduct }) => trivoProduct?.id);
      expect(held().includes('CITYNET')).toBe(orderSeconds === 0);
      await pass(2 * 60_000);
      expect(held()).toContain('CITYNET');
      network.sent = [];
      await pass(10 * 60_000);
      expect(network.sent).toEqual([]);
    },
  );
});

describe('a use that an earlier press has ordered after all', () => {
  const orderedUses = () =>
    orders().map(({ items }) => items.map(({ offer }) => `${offer.product.id} ${offer.travelDate}`).join());

  async function payAndClosePage(orderSeconds = 20) {
    setSituations({ orderSeconds });
    await send(tab, checkout(), 1000);
    await sandbox.pressOnPaymentPage('confirm');
    await leavePage(closed, 30_000);
  }
  async function loseAnswer() {
    setSituations({ change: 'answerLost', orderSeconds: 45 });
    await send(tab, checkout(), 60_000);
  }
  type Use = [productId: string, day: string];

  test.each<[string, typeof payAndClosePage, Use, Use]>([
    ['paid', payAndClosePage, ['CITYNET', '2031-04-09'], ['HORIZON', '2031-04-09']],
    ['free', loseAnswer, ['TRIVO-FLEX', '2031-04-09'], ['CITYNET', '2031-04-09']],
    ['free, for another day', loseAnswer, ['TRIVO-FLEX', '2031-04-09'], ['TRIVO-FLEX', '2031-04-20']],
  ])(
    'leaves a basket that has grown since, and is neither paid nor spent again: %s',
    async (_, order, first, second) => {
      await openCheckout(...first);
      await order();
      expectToTryAgain(order === loseAnswer ? ['Order failed'] : []);
      setSituations();
      jest.mocked(Alert.alert).mockClear();
      await openCheckout(...second);
      await send(tab, checkout(), 5000);
      expect(alerts()).toEqual([
        expect.stringMatching(/^Your earlier order has been carried out after all: .+ \(09\/04\/2031\)\. /),
      ]);
      expect(routeOf(tab).routeName).toBe('Checkout');
      expect(getTrivoVoucherBasket(tab.getState())).toMatchObject([
        { offer: { product: { id: second[0] } } },
      ]);

      await send(tab, checkout(), 10_000);
      expect(orderedUses()).toEqual([first.join(' '), second.join(' ')]);
    },
  );

  test('is found by itself, even half an hour later, and so is the rest of its order', async () => {
    await send(tab, fetchTrivoIVouchers());
    await addUse('CITYNET');
    await openCheckout('HORIZON');
    await payAndClosePage();
    await pass(30 * 60_000);
    for (const productId of ['CITYNET', 'HORIZON']) {
      tab.dispatch(resetTrivoVoucherBasket());
      await openCheckout(productId);
      await send(tab, checkout(), 5000);
      expectOrdered({ freeTicket: true });
    }
  });

  test('is no longer asked about once its pass is here, though one of an hour ago was never paid', async () => {
    await openCheckout('CITYNET');
    await send(tab, checkout(), 1000);
    await leavePage(closed, 60 * 60_000);
    tab.dispatch(resetTrivoVoucherBasket());
    await openCheckout('HORIZON');
    await payAndClosePage();
    tab.dispatch(setAppState('active'));
    await send(tab, navigate('PurchasesOverview'), 60_000);
    network.sent = [];
    await pass(20 * 60_000);
    expect(network.sent).toEqual([]);
  });

  test('brings its pass as soon as it is carried out, though that of another comes first', async () => {
    await openCheckout('CITYNET');
    await payAndClosePage(120);
    tab.dispatch(resetTrivoVoucherBasket());
    await openCheckout('HORIZON');
    await payAndClosePage(120);
    tab.dispatch(setAppState('active'));
    await send(tab, navigate('PurchasesOverview'), 3 * 60_000);
    const held = getReceivables(tab.getState()).map(({ trivoProduct }) => trivoProduct?.id);
    expect(held).toEqual(expect.arrayContaining(['CITYNET', 'HORIZON']));
  });
});

describe('a use whose order takes minutes', () => {
  const payAndReturn = (ms: number) => async () => {
    await send(tab, checkout(), 1000);
    await returnFromPage('confirm', ms);
  };
  const orderFree = () => send(tab, checkout(), 130_000);

  /** After a kill: what the last run hears from now on is not saved. */
  async function orderAgain(productId: string) {
    tab.restoreAndKeepSaving().stop();
    tab = await startApp();
    await openCheckout(productId);
    await send(tab, checkout(), 5000);
  }

  test.each([
    ['paid, and the app ends', 'CITYNET', payAndReturn(3000)],
    ['paid, and the app ends before it hears so', 'CITYNET', payAndReturn(1000)],
    ['free', 'TRIVO-FLEX', orderFree],
  ])('is not ordered again, but found: %s', async (_, productId, order) => {
    await openCheckout(productId);
    setSituations({ orderSeconds: 400 });
    await order();
    for (const isCarriedOut of [false, false, true]) {
      await orderAgain(productId);
      expectOrdered({ freeTicket: true }, isCarriedOut);
      await pass(200_000);
    }
  });

  test.each<[string, Partial<Situations>, string[]]>([
    ['pending', { order: 'staysPending', voucherOrder: 'listedAtOnce' }, []],
    ['failed', { order: 'failsAfterPayment' }, ['REDIRECTED', 'REDIRECTED']],
  ])('can be paid again at once only when it has failed: listed as %s', async (_, situations, more) => {
    await openCheckout('CITYNET');
    setSituations(situations);
    await payAndReturn(3000)();
    for (let press = 0; press < 2; press++) await orderAgain('CITYNET');
    expect(payments()).toEqual(['CAPTURED', ...more]);
  });

  test('is not paid again for ten as long as nobody tells whether it is paid', async () => {
    await openCheckout('CITYNET');
    setSituations({ orderSeconds: 3000, paymentStatus: 'answerLost' });
    await payAndReturn(1000)();
    await orderAgain('CITYNET');
    expectToTryAgain(['Payment in progress']);
    expect(payments()).toHaveLength(1);
    await pass(600_000);
    await orderAgain('CITYNET');
    expect(payments()).toHaveLength(2);
  });

  test('is nothing for the next traveller, though its payment is told after a logout', async () => {
    await openCheckout('CITYNET');
    network.intercept = ({ path }) => void (path.endsWith('/direct/info') && tab.dispatch(logout()));
    await payAndReturn(10_000)();
    expect(network.sent.filter(({ path }) => path.endsWith('/direct/info'))).toHaveLength(1);
    expect(tab.getState().purchases.unansweredUses).toEqual([]);
  });

  test('keeps the rest of a basket waiting', async () => {
    await openCheckout('CITYNET');
    setSituations({ orderSeconds: 300 });
    await payAndReturn(130_000)();
    await openCheckout('CITYNET');
    await addUse('HORIZON');
    await send(tab, checkout(), 5000);
    expectToTryAgain(['Generating your order']);
    expect([getTrivoVoucherBasket(tab.getState()).length, orders().length]).toEqual([2, 1]);
  });

  test.each([
    ['paid', 'CITYNET', payAndReturn(3000)],
    ['free', 'TRIVO-FLEX', orderFree],
  ])('can be ordered again when nothing has come of it in ten: %s', async (_, productId, order) => {
    await openCheckout(productId);
    setSituations({ order: 'staysPending' });
    await order();
    await pass(450_000);
    await orderAgain(productId);
    expect(orders()).toHaveLength(1);
    await pass(150_000);
    await orderAgain(productId);
    expect(orders()).toHaveLength(2);
  });
});

test('an order with a price, but without a page to pay on, fails at once', async () => {
  await openCheckout('CITYNET');
  setSituations({ nextStep: 'missing' });
  await send(tab, checkout(), 1000);
  expectToTryAgain(['Order failed']);
});

test('whoever a link leads away from the order is not fetched to its page, and can pay later', async () => {
  await openCheckout('CITYNET');
  setSituations({ services: { sales: 'slow' } });
  await send(tab, checkout(), 1000);
  await send(tab, navigate('PurchasesOverview'), 5000);
  expect(routeOf(tab).routeName).toBe('PurchasesOverview');

  tab.dispatch(navigate('Checkout'));
  expectToTryAgain([]);
  // The slow service is first asked whether the last one was paid.
  await send(tab, checkout(), 8000);
  await returnFromPage('confirm');
  expect([routeOf(tab).routeName, payments()]).toEqual(['TrivoVPurchaseStatus', ['REDIRECTED', 'CAPTURED']]);
});

test('a use that is paid long after its order was left open is off the offers at the next look', async () => {
  const usesLeft = () =>
    getTrivoIVouchers(tab.getState())
      .flatMap(({ offers }) => offers)
      .find(({ product }) => product.id === 'HORIZON')?.quantity?.value;
  await openCheckout('HORIZON');
  await send(tab, checkout(), 1000);
  await leavePage({}, 125_000);
  expect([routeOf(tab).routeName, usesLeft()]).toEqual(['TrivoVPurchaseStatus', 2]);
  await sandbox.pressOnPaymentPage('confirm');
  // Until the order is carried out.
  await pass(4000);
  tab.dispatch(setAppState('active'));
  await send(tab, navigate('PurchasesOverview'), 1000);
  expect(usesLeft()).toBe(1);
});

const stops = [301, 402].map((id) => ({ id, name: `Stop ${id}`, zone: Math.floor(id / 100) })) as [
  TecStop,
  TecStop,
];

test('two uses are ordered with a day and two stops each', async () => {
  await send(tab, fetchTrivoIVouchers());
  const [near, far] = stops;
  await addUse('NEXT', '2031-04-10', [near, far]);
  await openCheckout('NEXT', '2031-04-11', [far, near]);
  await send(tab, checkout(), 1000);
  const uses = orders()[0]?.items.map(({ offer }) => [offer.travelDate, offer.subscription?.zones]);
  expect(uses).toEqual([
    ['2031-04-10', [3, 4]],
    ['2031-04-11', [4, 3]],
  ]);
});

test('a use that was paid late is not taken for the one between other stops', async () => {
  const [near, far] = stops;
  await openCheckout('NEXT', '2031-04-09', [near, far]);
  await send(tab, checkout(), 1000);
  await leavePage({}, 125_000);
  await sandbox.pressOnPaymentPage('confirm');
  await pass(10_000);
  await openCheckout('NEXT', '2031-04-09', [far, near]);
  for (let press = 0; press < 2; press++) {
    await send(tab, checkout(), 5000);
    expect(routeOf(tab).routeName).toBe('PaymentWebView');
    await leavePage(closed, 10_000);
    expectToTryAgain([]);
  }
});

test('nobody pays after midnight for a use of the day before, nor for the rest without having seen it', async () => {
  await openCheckout('CITYNET', '2031-04-10');
  await addUse('CITYNET', '2031-04-09');
  jest.setSystemTime(new Date(2031, 3, 10, 0, 1));
  await send(tab, checkout(), 5000);
  expectToTryAgain([]);
  expect(orders()).toEqual([]);
  await send(tab, checkout(), 5000);
  expect(orders()[0]?.items.map(({ offer }) => offer.travelDate)).toEqual(['2031-04-10']);
});

test("a partner's product leaves at midnight with the subscription that covers it", async () => {
  await openCheckout('TRIVO-YEAR');
  await addUse('CITYNET', '2031-05-10');
  await addUse('CITYNET', '2031-04-20');
  jest.setSystemTime(new Date(2031, 3, 10, 0, 1));
  await send(tab, checkout(), 5000);
  expectToTryAgain([]);
  // She has had another subscription from the start, until the first of May.
  expect(getTrivoVoucherBasket(tab.getState()).map(({ quote }) => quotedDays(quote).first)).toEqual([
    '2031-04-20',
  ]);
});

test('a filled voucher basket does not turn the next ticket into a voucher order', async () => {
  await openCheckout('CITYNET');
  await openTicketCheckout(tab, '097');
  await send(tab, checkout(), 5000);
  expect(orders()).toMatchObject([{ items: [{ offer: { product: { id: '097' } } }] }]);
});
