import {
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
import { pass, type Tab } from '@catalogue/sessionKit';
import { Alert, type AlertButton, type AlertOptions } from 'react-native';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { checkout, initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { isBasketReadyToOrder } from '@/features/BuyTicket/state/basketSelectors';
import { logout } from '@/features/MyOrvel/state/profile/actions';
import { setOrders } from '@/features/Purchases/state/purchases/actions';
import { getCurrentOrder, getOrders } from '@/features/Purchases/state/purchases/selectors';
import { back, handleDeeplink, navigate, reset } from '@/navigation/actions';
import { links } from '@/platform/links';
import { setAppState, setNetworkState } from '@/store/app/actions';
import { answer } from '../../../../sandbox/answer';
import { allPayments, endPayment, type Payment } from '../../../../sandbox/payments/ledger';
import { testCards } from '../../../../sandbox/payments/testCards';
import { allOrders, cancel } from '../../../../sandbox/sales/orderBook';
import { type Situations, setSituations } from '../../../../sandbox/situations';
import * as rules from '../rules/savedMethods';
import * as actions from '../state/actions';
import { getMySavedPaymentMethodsListData, getSelectedPaymentMethod } from '../state/methodSelectors';

let tab: Tab;
/** The alerts that wait for an answer. */
let open: { title: string; buttons?: AlertButton[]; options?: AlertOptions }[];

const route = () => routeOf(tab).routeName;
const latest = () => allPayments().at(-1) as Payment;
const ids = () => ({ paymentId: latest().id, orderId: allOrders().at(-1)?.id ?? '' });
const cancellations = () => allOrders().map((order) => order.cancellations);
const offered = () => getMySavedPaymentMethodsListData(tab.getState()).map((row) => row.savedPaymentMethod);
const isLeftOpen = () => tab.heard.some(actions.leaveOrderOpen.match);
const handOver = () => {
  const { redirection, shouldSyncPendingPaymentOnAppState } = tab.getState().payments;
  return { hasPanel: redirection.isVisible, isArmed: shouldSyncPendingPaymentOnAppState };
};

/** Without a button, the press is beside the alert. */
async function answerAlert(title: string, button?: string) {
  const alert = open.shift();
  expect(alert?.title).toBe(title);
  (button ? alert?.buttons?.find(({ text }) => text === button)?.onPress : alert?.options?.onDismiss)?.();
  await pass(100);
}

async function pay(productId: number, cardNumber?: string) {
  await openCheckout(tab);
  choose(tab, productId);
  await send(tab, checkout({ cardDetails: cardNumber ? typedCard(cardNumber) : undefined }), 1000);
}

/** As the payment page does at the return link, and at "Close". */
const returnFromPage = (ms = 30_000) => {
  tab.dispatch(navigate('PaymentProcessing'));
  return send(tab, actions.processPayment({ id: latest().id }), ms);
};
const closePage = (ms = 100) => {
  const asking = { shouldHandleRedirect: false, attemptToCancel: true, showLoading: true };
  return send(tab, actions.processPayment({ id: latest().id, ...asking }), ms);
};

/** The sandbox's answer to the request that creates a payment, with these fields in place of its own. */
const createWith = (fields: object) => {
  network.intercept = (sent) => {
    if (!isCreation(sent)) return undefined;
    const request = new Request(`http://localhost${sent.path}`, { ...sent, headers: { 'X-API-KEY': 'key' } });
    return answer(request).then(async (response) => Response.json({ ...(await response.json()), ...fields }));
  };
};

beforeEach(async () => {
  open = [];
  jest.mocked(Alert.alert).mockImplementation((title, _, buttons, options) => {
    open.push({ title: title ?? '', buttons, options });
  });
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  jest.spyOn(links, 'open').mockResolvedValue();
  tab = await logInAs(await startApp());
});

afterEach(() => {
  expect(open).toEqual([]);
  expect(runningWork.get().count).toBe(0);
});

describe('back from the payment page', () => {
  test.each([
    ['CAPTURED', 'READY', 1],
    ['PENDING_APPROVAL', 'PENDING', 1],
    ['REJECTED', 'PENDING', 0],
  ] as const)('%s ends on the status, with the order watched', async (status, order, methods) => {
    await pay(products.card, testCards.confirmed);
    expect([route(), offered()]).toEqual(['PaymentWebView', []]);
    endPayment(latest(), status);
    await returnFromPage();

    expect(routeOf(tab)).toMatchObject({
      routeName: 'PurchaseStatus',
      params: { purchaseId: ids().orderId },
    });
    expect(getCurrentOrder(tab.getState())?.status).toBe(order);
    expect(offered().map(({ token }) => token)).toEqual(Array(methods).fill(latest().token));
    await send(tab, back());
    expect(route()).toBe('Home');
  });

  test.each([
    ['CANCELLED', 'Unable to continue your payment. Please try again.'],
    ['REFUNDED', 'Payment failure'],
  ])('%s is told, and leads to the checkout', async (status, title) => {
    await pay(products.redirect);
    Object.assign(latest(), { status });
    await returnFromPage();
    await answerAlert(title, 'OK');
    expect([route(), offered()]).toEqual(['Checkout', []]);
  });

  test.each(['refused', 'answerLost', 'gatewayError', 'gatewayPage', 'stalling'] as const)(
    'with the status %s, the order is left open and its ticket comes',
    async (paymentStatus) => {
      await pay(products.redirect);
      endPayment(latest(), 'CAPTURED');
      setSituations({ paymentStatus });
      await returnFromPage(40_000);
      expect([route(), cancellations()]).toEqual(['PurchaseStatus', [0]]);
      expect(getCurrentOrder(tab.getState())?.status).toBe('READY');
    },
  );

  test('a payment that still waits gets its page again', async () => {
    await pay(products.redirect);
    await returnFromPage();
    expect(route()).toBe('PaymentWebView');
  });

  test('the end of one payment does not break into the next', async () => {
    await pay(products.redirect);
    endPayment(latest(), 'CANCELLED');
    await returnFromPage(100);
    expect(route()).toBe('PurchaseStatus');

    tab.dispatch(navigate('Checkout'));
    choose(tab, products.bankApp);
    await send(tab, checkout(), 30_000);
    expect([route(), handOver()]).toEqual(['PaymentProcessing', { hasPanel: true, isArmed: true }]);
  });

  test('a card that was never confirmed is not remembered when its order has ended', async () => {
    await pay(products.card, testCards.confirmed);
    const timedOut = getOrders(tab.getState()).map((order) => ({ ...order, status: 'TIMEDOUT' }));
    tab.dispatch(setOrders({ orders: timedOut }));
    await closePage(30_000);
    expect([route(), offered()]).toEqual(['PurchaseStatus', []]);
  });
});

describe('what the provider asks for', () => {
  const toPage = (redirectURL?: string) => ({ actionType: 'REDIRECT', redirectData: { redirectURL } });

  test.each([undefined, toPage(), toPage('javascript:alert("http")')])(
    '%j is a failure, and the checkout comes back',
    async (merchantAction) => {
      createWith({ merchantAction });
      await pay(products.redirect);
      await answerAlert('Payment failure', 'Ok');
      expect(route()).toBe('Checkout');
    },
  );

  const toApp = (value: string) => ({ actionType: 'SHOW_FORM', showData: [{ key: 'URLINTENT', value }] });

  test.each([
    [products.redirect, { actionType: 'SHOW_INSTRUCTIONS' }],
    [products.redirect, toApp('unlisted://confirm')],
    [products.bankApp, toApp('https://bank.example/confirm')],
  ])('product %d with %j opens nothing, so the order is left open', async (productId, merchantAction) => {
    createWith({ merchantAction });
    await pay(productId);
    expect([route(), handOver()]).toEqual(['PurchaseStatus', { hasPanel: false, isArmed: false }]);
    expect(links.open).not.toHaveBeenCalled();
  });

  test('a form is the card form, without the processing screen behind it', async () => {
    createWith({ merchantAction: { actionType: 'SHOW_FORM' } });
    await pay(products.redirect);
    expect(route()).toBe('CreditCardInformation');
    await send(tab, back());
    expect(route()).toBe('Checkout');
  });
});

describe('cancelling', () => {
  beforeEach(() => pay(products.redirect));

  test.each([
    ['"Keep waiting" keeps', 'Keep waiting', 'PaymentWebView', 0],
    ['a press beside the question keeps', undefined, 'PaymentWebView', 0],
    ['"Cancel payment" leaves', 'Cancel payment', 'Checkout', 1],
  ])('%s the page', async (_, button, screen, times) => {
    await closePage();
    await answerAlert('Are you sure?', button);
    expect([route(), cancellations()]).toEqual([screen, [times]]);
  });

  test('a payment that was made is not asked about', async () => {
    endPayment(latest(), 'CAPTURED');
    await closePage();
    expect(route()).toBe('PaymentProcessing');
    await pass(10_000);
    expect(route()).toBe('PurchaseStatus');
  });

  test.each(['answered', 'refused', 'stalling'] as const)(
    'paid while the question stood, with the status %s: the order is left open',
    async (paymentStatus) => {
      await closePage();
      endPayment(latest(), 'CAPTURED');
      setSituations({ paymentStatus });
      await answerAlert('Are you sure?', 'Cancel payment');
      await pass(40_000);
      expect([route(), cancellations()]).toEqual(['PurchaseStatus', [0]]);
      expect(getCurrentOrder(tab.getState())?.status).toBe('READY');
    },
  );

  test.each<[string, Partial<Situations>, string]>([
    ['whose order is ready by then', { orderCancellation: 'tooLate' }, 'READY'],
    ['that is refused', { change: 'badRequest' }, 'PENDING'],
  ])(
    'a cancellation %s ends on the status of the order, not on its checkout',
    async (_, situation, status) => {
      setSituations(situation);
      await send(tab, actions.cancelPayment(ids()), 1000);
      expect([route(), open, getCurrentOrder(tab.getState())?.status]).toEqual([
        'PurchaseStatus',
        [],
        status,
      ]);
      expect(tab.getState().payments).toMatchObject({ isLoading: false, error: '' });
    },
  );

  test('a cancellation whose answer is lost is heard of, and its payment leads to no page', async () => {
    network.intercept = ({ body }) => {
      if (!body.includes('cancelOrder')) return undefined;
      allOrders().forEach(cancel);
      return never();
    };
    await send(tab, actions.cancelPayment(ids()), 60_000);
    expect([route(), open]).toEqual(['Checkout', []]);
    await send(tab, reset([{ routeName: 'App' }]), 1000);
    expect([cancellations(), getOrders(tab.getState())[0]?.status]).toEqual([[1], 'CANCELED']);
    await send(tab, actions.continuePayment(ids()), 30_000);
    expect(route()).toBe('PurchaseStatus');
  });

  test.each<[Payment['status'], Partial<Situations>, string, number]>([
    ['REDIRECTED', {}, 'Order Cancelled', 1],
    ['REDIRECTED', { change: 'answerLost' }, 'Order Cancelled', 1],
    ['REDIRECTED', { orderCancellation: 'tooLate' }, 'Failed to cancel order', 1],
    ['CAPTURED', {}, 'Failed to cancel order', 0],
    ['REDIRECTED', { services: { sales: 'unreachable' } }, 'Unexpected problem. Try again later.', 0],
    ['REDIRECTED', { services: { payments: 'unreachable' } }, 'Unexpected problem. Try again later.', 0],
  ])(
    'from the purchases, %s in the situation %j ends in an alert alone',
    async (status, now, title, times) => {
      Object.assign(latest(), { status });
      setSituations(now);
      tab.dispatch(navigate('PurchasesOverview'));
      await send(tab, actions.cancelPayment({ ...ids(), cancelledOnReceivable: true }), 4000);
      await answerAlert(title, 'Ok');
      expect([route(), cancellations()]).toEqual(['PurchasesOverview', [times]]);
    },
  );

  test('from the purchases, a cancellation without a connection says so', async () => {
    setSituations({ services: { sales: 'unreachable', payments: 'unreachable' } });
    tab.dispatch(setNetworkState({ isConnected: false, isInternetReachable: false, type: 'none' }));
    await send(tab, actions.cancelPayment({ ...ids(), cancelledOnReceivable: true }), 4000);
    await answerAlert('No internet connection', 'Ok');
  });
});

describe("the payment page's own window is closed", () => {
  beforeEach(() => pay(products.redirect));

  test('while the question stands whether to cancel: its answer counts', async () => {
    await closePage();
    await send(tab, actions.leavePaymentWindow(), 35_000);
    await answerAlert('Are you sure?', 'Cancel payment');
    expect([route(), cancellations()]).toEqual(['Checkout', [1]]);
  });

  test.each(['CAPTURED', 'CANCELLED'] as const)('and the news that it is %s comes late', async (status) => {
    setSituations({ paymentNews: 'late' });
    await send(tab, actions.leavePaymentWindow(), 3000);
    expect(route()).toBe('PaymentWebView');
    endPayment(latest(), status);
    await pass(25_000);
    if (status === 'CANCELLED') await answerAlert('Unable to continue your payment. Please try again.', 'OK');
    expect(route()).toBe(status === 'CANCELLED' ? 'Checkout' : 'PurchaseStatus');
  });
});

describe('a bank app', () => {
  test('is awaited while the payment waits or its status is not to be had', async () => {
    await pay(products.bankApp);
    for (const paymentStatus of ['answered', 'stalling'] as const) {
      setSituations({ paymentStatus });
      await send(tab, setAppState('active'), 30_000);
      expect([route(), handOver()]).toEqual(['PaymentProcessing', { hasPanel: true, isArmed: true }]);
    }
    expect(links.open).toHaveBeenCalledTimes(1);
  });

  test('that is missing cancels the order, whatever link comes in between', async () => {
    jest.mocked(links.canOpen).mockResolvedValue(false);
    await pay(products.bankApp);
    await send(tab, handleDeeplink({ url: 'stranger://app' }));
    await answerAlert('Payment redirect error', 'Ok');
    expect([route(), cancellations()]).toEqual(['Checkout', [1]]);
    expect(handOver()).toEqual({ hasPanel: false, isArmed: false });
  });

  test('is opened by the link that is handed over, and by that only while it is', async () => {
    await pay(products.bankApp);
    const [[url]] = jest.mocked(links.open).mock.calls as [[string]];
    await send(tab, handleDeeplink({ url: 'sandboxpay://confirm/another' }));
    await send(tab, handleDeeplink({ url }));
    endPayment(latest(), 'CAPTURED');
    await send(tab, setAppState('active'));
    await send(tab, handleDeeplink({ url }));
    expect(jest.mocked(links.open).mock.calls).toEqual([[url], [url]]);
  });

  test('is opened and heard for a payment that is continued after a restart', async () => {
    await pay(products.bankApp);
    tab = await startApp();
    tab.dispatch(reset([{ routeName: 'App' }]));
    await send(tab, actions.continuePayment(ids()));
    expect(links.open).toHaveBeenCalledTimes(2);

    endPayment(latest(), 'CAPTURED');
    await send(tab, setAppState('active'), 30_000);
    expect([route(), getOrders(tab.getState())[0]?.status]).toEqual(['PurchaseStatus', 'READY']);
  });
});

describe('while a payment runs', () => {
  const duringItsCreation = (meanwhile: () => void) => {
    network.intercept = (sent) => void (isCreation(sent) && meanwhile());
  };

  test.each([
    ['on its page', products.redirect, false],
    ['in the bank app', products.bankApp, false],
    ['as it is created', products.bankApp, true],
  ])('a logout %s leaves the order open, and nothing of it here', async (_, productId, isEarly) => {
    if (isEarly) duringItsCreation(() => tab.dispatch(logout()));
    await pay(productId);
    if (!isEarly) await send(tab, logout(), 1000);
    expect([route(), cancellations(), tab.getState().purchases.orders]).toEqual(['PurchaseStatus', [0], {}]);
  });

  test('a link away from it, a logout and a login do not lead back to its basket', async () => {
    await pay(products.redirect);
    endPayment(latest(), 'CAPTURED');
    await send(tab, navigate('PurchasesOverview'));
    await send(tab, logout(), 1000);
    await logInAs(tab);
    await pass(1000);
    expect(route()).toBe('PurchasesOverview');
  });

  test('a link that starts another purchase does not cut it off from its order', async () => {
    duringItsCreation(() => {
      tab.dispatch(initTicketPurchase({}));
      tab.dispatch(navigate('ProductSelection'));
    });
    await pay(products.redirect);
    endPayment(latest(), 'CAPTURED');
    await returnFromPage();
    expect([route(), getOrders(tab.getState())[0]?.status]).toEqual(['PurchaseStatus', 'READY']);
  });
});

test.each([
  ['continued', actions.continuePayment, 'PaymentWebView', 0],
  ['cancelled', actions.cancelPayment, 'Checkout', 1],
] as const)('a payment can be %s after a logout and a login', async (_, press, screen, times) => {
  await pay(products.redirect);
  tab.dispatch(reset([{ routeName: 'App' }]));
  await send(tab, logout(), 1000);
  await logInAs(tab);
  await send(tab, press(ids()));
  expect([route(), cancellations()]).toEqual([screen, [times]]);
});

test('a payment is continued only once its order is known to wait for it', async () => {
  await pay(products.redirect);
  tab = await startApp();
  tab.dispatch(reset([{ routeName: 'App' }]));
  allOrders().forEach(cancel);
  setSituations({ services: { sales: 'unreachable' } });
  await send(tab, actions.continuePayment(ids()), 4000);
  await answerAlert('Unexpected issue', 'Ok');
  expect(route()).toBe('Home');

  setSituations();
  await send(tab, actions.continuePayment(ids()), 30_000);
  expect([route(), getOrders(tab.getState())[0]?.status]).toEqual(['PurchaseStatus', 'CANCELED']);
});

test.each([
  ['its own basket', false],
  ['no basket that was paid since', true],
])('a payment that is continued and then cancelled offers %s', async (_, hasPaidAnother) => {
  await pay(products.redirect);
  const first = ids();
  if (hasPaidAnother) await payByNewCard(tab);
  tab.dispatch(navigate('App'));
  await send(tab, actions.continuePayment(first));
  await send(tab, actions.cancelPayment(first));
  expect([route(), isBasketReadyToOrder(tab.getState())]).toEqual(['Checkout', !hasPaidAnother]);
});

describe('the method of a payment', () => {
  test('is remembered once, and the one before is selected when it is removed', async () => {
    await payByNewCard(tab);
    await openCheckout(tab);
    await send(tab, checkout(), 30_000);
    for (const _ of [1, 2]) {
      await pay(products.bankApp);
      endPayment(latest(), 'CAPTURED');
      await send(tab, setAppState('active'), 30_000);
    }
    const [card, bankApp, ...more] = offered();
    expect([card?.paymentProductId, bankApp?.paymentProductId, more]).toEqual([1, 3012, []]);

    await send(tab, actions.removeSavedPaymentMethod({ id: bankApp?.id ?? '' }));
    expect(offered()).toEqual([card]);
    expect(getSelectedPaymentMethod(tab.getState()).savedPaymentMethod).toEqual(card);

    choose(tab, products.redirect);
    await send(tab, actions.removeSavedPaymentMethod({ id: card?.id ?? '' }));
    expect(getSelectedPaymentMethod(tab.getState()).paymentProduct?.id).toBe(products.redirect);
  });

  test("that can't be remembered does not spoil the success", async () => {
    jest.spyOn(rules, 'methodUsedFor').mockImplementation(() => {
      throw new Error('No room');
    });
    await payByNewCard(tab);
    expect([route(), isLeftOpen(), offered()]).toEqual(['PurchaseStatus', false, []]);
  });
});
