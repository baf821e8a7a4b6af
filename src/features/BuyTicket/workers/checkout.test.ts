/*
 * Drives the whole checkout against sandbox services for sales and payments. Before each test a
 * traveller logs in and opens the checkout; a test then prepares a way to pay, sets what goes
 * wrong, presses and lets fake time pass. It compares what the services hold with what the
 * traveller sees, so money taken and screens shown must agree. The helpers read the current tab,
 * so a test that starts a second one must keep the first itself. A new start also stands for an
 * app that was closed.
 */
import {
  alerts,
  choose,
  isCreation,
  logInAs,
  network,
  never,
  openCheckout,
  payByNewCard,
  products,
  routeOf,
  send,
  startApp,
  typedCard,
} from '@catalogue/paymentKit';
import { hourMs, pass, readSecrets, type Tab } from '@catalogue/sessionKit';
import { Alert } from 'react-native';
import { logout } from '@/features/MyOrvel/state/profile/actions';
import { getMySavedPaymentMethodTokens } from '@/features/Payments/state/methodSelectors';
import { getOrders, getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { navigate } from '@/navigation/actions';
import { storage } from '@/platform/storage';
import { setAppState, showToast } from '@/store/app/actions';
import { allPayments } from '../../../../sandbox/payments/ledger';
import { testCards } from '../../../../sandbox/payments/testCards';
import { travellers } from '../../../../sandbox/profile/travellers';
import { allOrders } from '../../../../sandbox/sales/orderBook';
import { type Situations, setSituations } from '../../../../sandbox/situations';
import { checkout, fetchQuotesStart, fetchQuotesSuccess, resetBasket, updateBasket } from '../state/actions';
import { getVisiblePurchaseCost, isBasketReadyToOrder } from '../state/basketSelectors';
import { getQuotes } from '../state/selectors';

let tab: Tab;

const route = () => routeOf(tab).routeName;
/**
 * The texts of the toasts that this tab has heard so far, in order.
 */
const toasts = () => tab.heard.filter(showToast.match).map(({ payload }) => payload.text);
/**
 * What storage holds at the moment of the call, which may lag behind the store; an empty object
 * before the first write.
 */
const savedRecord = async () => JSON.parse((await storage.get('root')) ?? '{}');

/** What the services hold of the last order. */
function atTheServices() {
  // Only the last order counts, since a test may have placed others before. Payments are matched
  // to it by the reference that both carry.
  const order = allOrders().at(-1);
  const payments = allPayments().filter(
    ({ merchantReference }) => merchantReference === order?.referenceForPayment,
  );
  return {
    order: order?.status,
    payments: payments.map(({ status }) => status),
    cancellations: order?.cancellations,
  };
}

/**
 * Each way makes its choices and returns the action of the last press without dispatching it. That
 * lets pay() set the trouble in between, so that it strikes the press and not the preparation.
 */
const ways = {
  'saved card': async () => {
    // A saved card comes from a real payment, so this way leaves a finished order behind before
    // the one under test.
    await payByNewCard(tab);
    await openCheckout(tab);
    return checkout();
  },
  'new card': async () => {
    choose(tab, products.card);
    return checkout({ cardDetails: typedCard() });
  },
  'bank app': async () => {
    choose(tab, products.bankApp);
    return checkout();
  },
  'redirect method': async () => {
    choose(tab, products.redirect);
    return checkout();
  },
};
type Way = keyof typeof ways;

beforeEach(async () => {
  tab = await logInAs(await startApp());
  await openCheckout(tab);
});

async function pay(way: Way, situations: Partial<Situations> = {}, ms = 40_000) {
  const press = await ways[way]();
  // The situations of an earlier call don't carry over: without any, the services behave as usual
  // again, which is how a second press succeeds.
  setSituations(situations);
  await send(tab, press, ms);
}

/**
 * A failed payment costs the order exactly one cancellation. Both loading flags must be down, or
 * the traveller could not press again.
 */
function expectFailure(payments: string[]) {
  expect(atTheServices()).toEqual({ order: 'CANCELED', payments, cancellations: 1 });
  expect(route()).toBe('Checkout');
  expect(tab.getState().purchase.isLoadingCheckout).toBe(false);
  expect(tab.getState().payments.isLoading).toBe(false);
}

describe.each(['saved card', 'new card'] as const)('a %s', (way) => {
  // Whatever happens to the answer, a card may have been charged, so the order is left standing.
  // With 'requestLost' no payment exists and the order stays PENDING, yet it isn't cancelled,
  // because the app can't tell the difference. 'sentTwice' must still give one payment.
  test.each([
    ['accepted', 'READY', ['CAPTURED']],
    ['neverFinal', 'PENDING', ['PENDING_APPROVAL']],
    ['answerLost', 'READY', ['CAPTURED']],
    ['gatewayError', 'READY', ['CAPTURED']],
    ['gatewayPage', 'READY', ['CAPTURED']],
    ['stalling', 'READY', ['CAPTURED']],
    ['requestLost', 'PENDING', []],
    ['sentTwice', 'READY', ['CAPTURED']],
  ] as const)(
    'in the situation %s ends on the status of its order, uncancelled',
    async (payment, order, payments) => {
      await pay(way, { payment });
      expect(atTheServices()).toEqual({ order, payments, cancellations: 0 });
      const purchaseId = allOrders().at(-1)?.id;
      expect(routeOf(tab)).toMatchObject({ routeName: 'PurchaseStatus', params: { purchaseId } });
      // The store must agree with the service about the status, not just show the right screen.
      expect(tab.getState().purchases.orders[purchaseId ?? '']?.status).toBe(order);
      expect(tab.getState().purchase).toMatchObject({ isLoadingCheckout: false, isPurchaseActive: false });
      expect([...alerts(), ...toasts()]).toEqual([]);
    },
  );

  test('that is charged before the payment proxy fails is paid, though its order learns of it late', async () => {
    // The order learns of the payment after 25 seconds, within the 40 that pay() lets pass. Until
    // then the reported refusal must not cancel it.
    await pay(way, { payment: 'falseRefusal', orderSeconds: 25 });
    expect(atTheServices()).toEqual({ order: 'READY', payments: ['CAPTURED'], cancellations: 0 });
    expect([route(), ...alerts(), ...toasts()]).toEqual(['PurchaseStatus']);
  });

  // The times are upper limits: one kind of refusal must be settled within a second, the other
  // within six.
  test.each([
    ['refused', 1000],
    ['refusedUnnamed', 6000],
  ] as const)('that is %s costs its order within %d ms, and the next press pays', async (payment, ms) => {
    await pay(way, { payment }, ms);
    expectFailure(['REJECTED']);
    expect(alerts()).toEqual(['Payment failure']);
    expect(toasts()).toEqual(['Unknown error occurred during payment', 'An undefined error showed up.']);

    await pay('new card');
    expect(atTheServices()).toEqual({ order: 'READY', payments: ['CAPTURED'], cancellations: 0 });
  });
});

// Two ways in five situations give ten cases. Unlike a card, these take money only after a
// redirect, so without an answer the order can be cancelled: at worst a payment stays REDIRECTED.
test.each(
  (['bank app', 'redirect method'] as const).flatMap((way) =>
    (['answerLost', 'requestLost', 'gatewayError', 'gatewayPage', 'stalling'] as const).map((payment) => ({
      way,
      payment,
    })),
  ),
)('a $way in the situation $payment has taken nothing, and fails', async ({ way, payment }) => {
  await pay(way, { payment });
  expectFailure(payment === 'requestLost' ? [] : ['REDIRECTED']);
  expect(alerts()).toEqual(['Payment failure']);
});

test.each([
  ['READY', 'PurchaseStatus'],
  ['TIMEDOUT', 'Checkout'],
] as const)('a refused card cancels no order that is %s by then', async (status, screen) => {
  // Runs as each request is sent. It returns nothing, so the request goes on, but by the time the
  // card is refused the order already has another status. Only an order that is still open may be
  // cancelled.
  network.intercept = (sent) => {
    const order = allOrders().at(-1);
    if (isCreation(sent) && order) order.status = status;
  };
  await pay('new card', { payment: 'refused' });
  expect([atTheServices(), route()]).toEqual([
    { order: status, payments: ['REJECTED'], cancellations: 0 },
    screen,
  ]);
});

test('a card that fails before its request is sent fails, and the order is cancelled', async () => {
  // A promise returned here takes the place of the answer, while undefined lets the request
  // through. The card product never arrives, so no payment is sent and the order can be cancelled.
  network.intercept = ({ path }) => (path.endsWith('/products/1') ? never() : undefined);
  await pay('new card');
  expectFailure([]);
  expect(toasts()[0]).toBe('Unknown error occurred during payment');
});

/** In cents; null where nothing is taken. */
test.each<[Situations['newOrder'], number | null, ReturnType<typeof atTheServices>, string]>([
  ['success', 0, { order: 'READY', payments: ['CAPTURED'], cancellations: 0 }, 'PurchaseStatus'],
  ['cheaper', -100, { order: 'READY', payments: ['CAPTURED'], cancellations: 0 }, 'PurchaseStatus'],
  ['free', null, { order: 'READY', payments: [], cancellations: 0 }, 'PurchaseStatus'],
  ['ready', null, { order: 'READY', payments: [], cancellations: 0 }, 'PurchaseStatus'],
  ['failed', null, { order: 'FAILED', payments: [], cancellations: 0 }, 'Checkout'],
  ['cancelled', null, { order: 'CANCELED', payments: [], cancellations: 0 }, 'Checkout'],
  ['dearer', null, { order: 'CANCELED', payments: [], cancellations: 1 }, 'Checkout'],
])('an order that comes back %s', async (newOrder, difference, ledger, screen) => {
  const price = getVisiblePurchaseCost(tab.getState());
  await pay('new card', { newOrder });
  expect(atTheServices()).toEqual(ledger);
  // The amount charged is that of the order, not of the basket: at a price of 500, an order that
  // is 100 cheaper charges 400.
  expect(allPayments().map(({ amount }) => amount)).toEqual(difference === null ? [] : [price + difference]);
  expect([route(), ...alerts()]).toEqual(screen === 'Checkout' ? [screen, 'Order failed'] : [screen]);

  // Orders that went through are done. After the others the basket must still be good for a second
  // press.
  if (screen === 'PurchaseStatus') return;
  await pay('new card');
  expect(atTheServices()).toEqual({ order: 'READY', payments: ['CAPTURED'], cancellations: 0 });
});

// These tests lose or delay the answer to the creation of an order, so the app can't know whether
// it exists. It remembers such an order and looks for it in the list of orders. A second order is
// risked only where it can do no harm, and a second payment not at all.
describe('an order without an answer', () => {
  /** What costs nothing, and what is paid by card. */
  const baskets = { free: '097', paid: '000' } as const;
  const payments = { free: [], paid: ['CAPTURED'] } as const;

  async function order(basket: keyof typeof baskets, ms = 45_000) {
    await openCheckout(tab, baskets[basket]);
    choose(tab, products.card);
    await send(tab, checkout({ cardDetails: typedCard() }), ms);
  }

  // One order, one payment at most, and no order left that the app still looks for.
  const expectOnce = (basket: keyof typeof baskets) => {
    expect(allOrders()).toHaveLength(1);
    expect(atTheServices()).toEqual({ order: 'READY', payments: payments[basket], cancellations: 0 });
    expect([route(), tab.getState().purchases.unansweredOrder]).toEqual(['PurchaseStatus', null]);
  };

  // Two baskets and two kinds of trouble give four cases.
  const cases = (['free', 'paid'] as const).flatMap((basket) =>
    (['answeredLate', 'answerLost'] as const).map((change) => ({ basket, change })),
  );

  test.each(cases)('that is $basket and $change is made once', async ({ basket, change }) => {
    setSituations({ change });
    await order(basket);
    expectOnce(basket);
    expect(alerts()).toEqual([]);
  });

  test.each(['oneRequestLost', 'oneAnswerLost', 'oneMadeAfterLoss'] as const)(
    'that is to be paid is made once in the situation %s, and paid within seconds',
    async (change) => {
      setSituations({ change, orderSeconds: 0 });
      // Eight seconds must pass without an alert. The 20 that follow give a late duplicate the
      // time to show up before the orders are counted.
      await order('paid', 8000);
      expect(alerts()).toEqual([]);
      await pass(20_000);
      expectOnce('paid');
    },
  );

  // Counts the requests, not the orders: a request that is lost on the way leaves no order but is
  // still counted.
  const creations = () => network.sent.filter(({ body }) => body.includes('createOrder')).length;

  // A second request needs both a list that answers, and so shows that the order is missing, and a
  // basket that is to be paid. If the list fails, or the ticket is free, one request is all.
  test.each([
    ['paid', 'answered', 2],
    ['paid', 'failing', 1],
    ['free', 'answered', 1],
  ] as const)('that is %s and never arrives, with a list that is %s, is sent %i times', async (...row) => {
    const [basket, orderList, times] = row;
    setSituations({ change: 'requestLost', orderList });
    await order(basket);
    expect([route(), ...alerts(), creations()]).toEqual(['Checkout', 'Order failed', times]);
  });

  /** Nobody learns of the order while this lasts. */
  const lost = { change: 'answerLost', orderList: 'failing' } as const;

  test.each(['free', 'paid'] as const)(
    'that is %s and stays unknown has failed, and is found at the next press, also after a kill',
    async (basket) => {
      setSituations(lost);
      await order(basket, 29_000);
      // At 29 seconds the app is still searching, and at 31 it has given up, so its patience ends
      // in between.
      expect([route(), ...alerts()]).toEqual(['PaymentProcessing']);
      await pass(2000);
      expect([route(), ...alerts()]).toEqual(['Checkout', 'Order failed']);

      // A new start has only what was saved. The order must be found from that, since making it
      // anew would leave two.
      tab = await startApp();
      setSituations();
      await order(basket);
      expectOnce(basket);
    },
  );

  test.each(['failing', 'nullList', 'answeredLate'] as const)(
    'is made anew only if it is to be paid, while the list of orders is %s',
    async (orderList) => {
      // Each basket is ordered twice: first the answer is lost, then the list gives no help. The
      // free order is not repeated, as that would give a second ticket for nothing. The paid one
      // is, since an order without a payment costs nobody anything.
      for (const basket of ['free', 'paid'] as const) {
        setSituations(lost);
        await order(basket);
        setSituations({ orderList });
        await order(basket);
      }
      // Three orders in all: one free, one left unpaid and the one that replaced it. Anything more
      // ends up in others.
      const [free, unpaid, paid, ...others] = allOrders();
      expect([free?.cents, others]).toEqual([0, []]);
      expect([unpaid, paid].map((one) => [one?.status, one?.cancellations])).toEqual([
        ['PENDING', 0],
        ['READY', 0],
      ]);
      // The only payment belongs to the second of the two, so the abandoned order was not charged.
      expect(allPayments()).toMatchObject([{ merchantReference: paid?.referenceForPayment }]);
    },
  );

  // The second tab presses while the first still waits for its late answer. Both end up with the
  // same order, and whichever is later must notice that it is paid.
  test('that another tab has found and paid meanwhile is not paid again', async () => {
    const first = tab;
    setSituations({ change: 'answeredLate' });
    await order('paid', 5000);
    tab = await startApp();
    await order('paid');
    expectOnce('paid');
    expect(routeOf(first).routeName).toBe('PurchaseStatus');
  });

  // The first tab loses its request and is stopped in its wait at 1.5 seconds. The second then
  // makes and pays the order, so sending it again from the first would make two.
  test('that another tab has made and paid since its loss is not sent again', async () => {
    setSituations({ change: 'oneRequestLost', orderSeconds: 0 });
    await order('paid', 1500);
    tab = await startApp();
    await order('paid');
    expectOnce('paid');
  });

  test('that another tab still waits for is not made anew while nobody can list it', async () => {
    setSituations({ change: 'answeredLate', orderList: 'failing' });
    await order('paid', 3000);
    const first = tab;
    tab = await startApp();
    // The second tab is turned away within a second: it can't list the orders, and the first may
    // yet receive its answer. Once that comes, the first tab pays.
    await order('paid', 1000);
    expect([route(), ...alerts()]).toEqual(['Checkout', 'Order failed']);
    await pass(30_000);
    expect([routeOf(first).routeName, atTheServices()]).toEqual([
      'PurchaseStatus',
      { order: 'READY', payments: ['CAPTURED'], cancellations: 0 },
    ]);
    expect(allOrders()).toHaveLength(1);
  });

  // An order that was found in the list, and not confirmed by an answer, may have been placed
  // elsewhere by the same traveller. It therefore stays PENDING after the refusal, and the next
  // press places its own.
  test("is not cancelled when its payment is refused: it may be another device's", async () => {
    setSituations({ change: 'answerLost', payment: 'refused' });
    await order('paid');
    expect([route(), atTheServices()]).toEqual([
      'Checkout',
      { order: 'PENDING', payments: ['REJECTED'], cancellations: 0 },
    ]);
    await pay('new card');
    expect(atTheServices()).toEqual({ order: 'READY', payments: ['CAPTURED'], cancellations: 0 });
  });

  test('brings its free ticket at the next start, should the app be closed meanwhile', async () => {
    setSituations(lost);
    await order('free', 1000);
    tab = await startApp();
    // Coming to the front sets off the search for the order. The ticket must appear within six
    // seconds, without a press.
    await send(tab, setAppState('active'), 6000);
    expect(getReceivables(tab.getState())).toMatchObject([{ orderId: allOrders()[0]?.id, status: 'READY' }]);
  });

  test('that never arrived is made at the next press', async () => {
    await pay('new card', { services: { sales: 'unreachable' } });
    expect([route(), ...alerts()]).toEqual(['Checkout', 'Order failed']);
    await pay('new card');
    expectOnce('paid');
  });

  test('that is late to be refused is not waited for', async () => {
    // The refusal arrives after 15 seconds, and one second more must be enough to fail. A refusal
    // is an answer, so nothing is left to look for.
    network.intercept = ({ body }) =>
      body.includes('createOrder')
        ? new Promise((resolve) => setTimeout(() => resolve(new Response('{}', { status: 400 })), 15_000))
        : undefined;
    await pay('new card', {}, 16_000);
    expect([route(), ...alerts()]).toEqual(['Checkout', 'Order failed']);
    expect(tab.getState().purchases.unansweredOrder).toBeNull();
  });
});

test('an order that can not be made leads back to the checkout, without a payment', async () => {
  await pay('new card', { services: { sales: 'unreachable' } });
  expect([route(), ...alerts()]).toEqual(['Checkout', 'Order failed']);
  expect(allPayments()).toEqual([]);
  // The basket survives the failure, so the traveller can press again without choosing anew.
  expect(isBasketReadyToOrder(tab.getState())).toBe(true);
});

test('a ticket that has become dearer is refused at its old price, and then offered at the new one', async () => {
  const price = getVisiblePurchaseCost(tab.getState());
  const quotes = getQuotes(tab.getState()).map((quote) => ({
    ...quote,
    price: { amount: 1, currency: 'EUR' },
  }));
  // The outdated price of 1 goes to the quotes and to the basket alike, as if both had been
  // fetched before the change.
  tab.dispatch(fetchQuotesSuccess({ quotes }));
  tab.dispatch(updateBasket(quotes));
  await pay('new card');
  expect([route(), ...alerts()]).toEqual(['Checkout', 'Order failed']);
  // The refusal alone has brought back the real price; nobody has asked for new quotes in between.
  expect(getVisiblePurchaseCost(tab.getState())).toBe(price);

  await pay('new card');
  expect(allPayments()).toMatchObject([{ amount: price, status: 'CAPTURED' }]);
});

test('a traveller who is signed out meanwhile is sent to the login, and nothing is charged', async () => {
  const press = await ways['new card']();
  // The logout strikes while the card product is being fetched, before a payment is sent. The void
  // makes the hook return undefined, so the request itself goes on.
  network.intercept = ({ path }) => void (path.endsWith('/products/1') && tab.dispatch(logout()));
  await send(tab, press, 40_000);
  expect(route()).toBe('AccountLogin');
  expect(allPayments()).toEqual([]);
});

test('a traveller whose birth date can not be read buys all the same', async () => {
  tab = await logInAs(await startApp(), { ...travellers.withOneCard, birthdate: '' });
  await openCheckout(tab);
  await pay('new card');
  expect(atTheServices()).toEqual({ order: 'READY', payments: ['CAPTURED'], cancellations: 0 });
});

test('a free ticket needs no way to pay', async () => {
  await openCheckout(tab, '097');
  // The screen of a free ticket stays for about two seconds: at 1.9 it is still processing, and at
  // 2.1 the status is shown.
  await send(tab, checkout(), 1900);
  expect(route()).toBe('PaymentProcessing');
  await pass(200);
  const params = { purchaseId: allOrders()[0]?.id, freeTicket: true };
  expect(routeOf(tab)).toMatchObject({ routeName: 'PurchaseStatus', params });
  expect(tab.getState().purchase.isPurchaseActive).toBe(false);
  expect(allPayments()).toEqual([]);
});

describe('before the order', () => {
  // Holds for each test of this group: whatever stops the traveller here, no order may have been
  // placed.
  afterEach(() => expect(allOrders()).toEqual([]));

  // Without a method the press leads to the choice of one, and with a card but no details to the
  // card form. Three hours end the payment session in between, so the form needs a new one.
  test('the way to pay is asked for, and then the card, also when the session has run out', async () => {
    await send(tab, checkout());
    expect(route()).toBe('NewPaymentMethod');
    choose(tab, products.card);
    await pass(3 * hourMs);
    await send(tab, checkout());
    expect(route()).toBe('CreditCardInformation');
  });

  // No request is answered, so the form fails by time-out. Whoever has stayed is told; whoever has
  // gone on is neither told nor brought back.
  test.each([
    ['stays', () => {}, 'Checkout', ['An undefined error showed up.']],
    ['goes elsewhere', () => tab.dispatch(navigate('NewPaymentMethod')), 'NewPaymentMethod', []],
  ])('a card form that does not come, for a traveller who %s', async (_, meanwhile, routeName, told) => {
    choose(tab, products.card);
    network.intercept = never;
    await send(tab, checkout());
    meanwhile();
    await pass(25_000);
    expect([route(), toasts()]).toEqual([routeName, told]);
  });

  test('a traveller who is signed out is sent to the login, without a word of failure', async () => {
    await send(tab, logout(), 1000);
    // Forgets what the logout itself has announced, so that only words from the press are counted.
    tab.heard.length = 0;
    const press = await ways['new card']();
    // Puts the traveller back on the checkout, so the login screen at the end can only come from
    // the press.
    tab.dispatch(navigate('Checkout'));
    await send(tab, press);
    expect([route(), ...alerts(), ...toasts()]).toEqual(['AccountLogin']);
  });

  test.each([
    ['is empty', resetBasket()],
    ['waits for new quotes', fetchQuotesStart({ useSelection: true })],
  ])('a basket that %s is refused', async (_, change) => {
    const press = await ways['new card']();
    // The press comes from the card form, so 'Checkout' at the end shows that the traveller was
    // sent back.
    tab.dispatch(navigate('CreditCardInformation'));
    tab.dispatch(change);
    await send(tab, press);
    expect(route()).toBe('Checkout');
  });
});

test.each(['saved card', 'redirect method'] as const)('no further press pays a %s twice', async (way) => {
  const press = await ways[way]();
  // The saved card brings an order of its own from the preparation, so the count is compared with
  // this and not with 0.
  const before = allOrders().length;
  setSituations({ services: { sales: 'slow', payments: 'slow' } });
  tab.dispatch(press);
  // Twenty further presses, a second apart, fall into the slow order and the slow payment alike.
  // One order and one payment must remain.
  for (let second = 0; second < 20; second++) await send(tab, press, 1000);
  expect(allOrders()).toHaveLength(before + 1);
  expect(atTheServices().payments).toHaveLength(1);
});

// The clock leaps to the next day as the order is sent, and the basket loses its tickets. The
// payment must therefore take its amount from the order. Months count from 0, so 3 is April.
test('the amount is that of the order, though the basket has emptied at midnight', async () => {
  network.intercept = ({ body }) =>
    void (body.includes('createOrder') && jest.setSystemTime(new Date(2031, 3, 10)));
  await pay('new card');
  expect(allPayments()).toMatchObject([{ amount: allOrders()[0]?.cents, status: 'CAPTURED' }]);
});

// The state is written to storage, and the checkout depends on it: an order or a payment that
// isn't kept could not be found after a restart. These tests make the writing fail or drag, and
// check at which step the checkout stops.
describe('the saved record', () => {
  /** From the moment that the record is to hold this. */
  function failToWrite(text: string) {
    // The real method is kept, so records without the text are still written. The failure begins
    // at the step that first brings the text into the record.
    const set = storage.set;
    jest.spyOn(storage, 'set').mockImplementation(async (key, record) => {
      if (record.includes(text)) throw new Error('disk full');
      return set(key, record);
    });
  }

  function writeSlowly(ms = 1000) {
    // Each write takes this much longer, so a step that doesn't wait for it would find the old
    // record.
    const set = storage.set;
    jest.spyOn(storage, 'set').mockImplementation(async (key, record) => {
      await new Promise((resolve) => setTimeout(resolve, ms));
      return set(key, record);
    });
  }

  test('has the order before its payment is sent, and the payment before its page opens', async () => {
    writeSlowly();
    const seen: Promise<object>[] = [];
    // The record is read at the moment when the payment is sent, and below when its page becomes
    // the route. The promises are awaited later, but they show storage as it was then.
    network.intercept = (sent) => void (isCreation(sent) && seen.push(savedRecord()));
    tab.subscribe(() => route() === 'PaymentWebView' && seen.push(savedRecord()));
    await pay('redirect method');

    const [orderId, paymentId] = [allOrders()[0]?.id ?? '', allPayments()[0]?.id ?? ''];
    expect(await seen[0]).toMatchObject({ purchases: { orders: { [orderId]: {} } } });
    // Coming back from the page needs the payment, its action and the link from the order to it,
    // so all three must be kept first.
    expect(await seen[1]).toMatchObject({
      purchases: { purchases: { [orderId]: { paymentId } } },
      payments: { data: { [paymentId]: {} }, merchantActions: { [paymentId]: {} } },
    });
  });

  test('that takes nothing lets only a free order go, and says why', async () => {
    failToWrite('');
    await pay('new card');
    // The order is not even sent, as one that is to be paid must be remembered beforehand. The
    // free one further down goes through without that.
    expect([route(), allOrders(), toasts()]).toEqual(['Checkout', [], []]);
    const [title, description] = jest.mocked(Alert.alert).mock.lastCall ?? [];
    expect([title, description]).toEqual(['Order failed', expect.stringMatching(/^This device can't keep/)]);

    await openCheckout(tab, '097');
    await send(tab, checkout(), 5000);
    expect(allOrders()).toMatchObject([{ cents: 0 }]);
  });

  test('that can not take the order lets no payment go', async () => {
    // The order exists at the service by then but can't be kept, so it is cancelled before a
    // payment is sent.
    failToWrite('referenceForPayment');
    await pay('new card');
    expectFailure([]);
  });

  test('that can not take a payment lets no page open', async () => {
    // The payment has been created when the writing fails, hence REDIRECTED. Its page stays shut
    // and the order is cancelled, so nothing is taken.
    failToWrite('redirectURL');
    await pay('redirect method');
    expectFailure(['REDIRECTED']);
    expect(tab.heard).not.toContainEqual(expect.objectContaining({ routeName: 'PaymentWebView' }));
  });

  // A charged card can't be taken back by a failed write, a slow one is only waited for, and a
  // browser without lasting storage is let through. All three must end as an ordinary purchase.
  test.each([
    ['that can not take a card that is charged already', () => failToWrite('CAPTURED')],
    ['that is busy for seconds', () => writeSlowly(6000)],
    ['of a browser that keeps nothing', () => jest.spyOn(storage, 'isLasting').mockResolvedValue(false)],
  ])('%s does not stand in the way', async (_, arrange) => {
    arrange();
    await pay('new card');
    expect(atTheServices()).toEqual({ order: 'READY', payments: ['CAPTURED'], cancellations: 0 });
    expect(getOrders(tab.getState())).toMatchObject([{ status: 'READY' }]);
  });

  test('holds neither card nor token nor session', async () => {
    await pay('new card');
    // The stand-by word 'none' is not among the secrets, so a missing token or session fails the
    // test instead of passing it unnoticed.
    const [token = 'none'] = getMySavedPaymentMethodTokens(tab.getState());
    const session = tab.getState().payments.paymentSession?.clientSessionId ?? 'none';
    const record = await storage.get('root');
    for (const secret of [token, session]) {
      // Both do exist on the device, but in the store for secrets and not in the record.
      expect(readSecrets()).toContain(secret);
      expect(record).not.toContain(secret);
    }
    const everywhere = JSON.stringify([tab.getState(), network.sent, readSecrets()]);
    // Spaces are removed on both sides, so the card number is found however it is grouped. It must
    // not appear in clear in the state, in the requests or among the secrets.
    expect(everywhere.replaceAll(' ', '')).not.toContain(testCards.plain.replaceAll(' ', ''));
  });
});
