import {
  alerts,
  choose,
  logInAs,
  network,
  never,
  openCheckout,
  payByNewCard,
  products,
  send,
  startApp,
} from '@catalogue/paymentKit';
import { hourMs, pass, readSecrets, type Tab } from '@catalogue/sessionKit';
import { resetBasket } from '@/features/BuyTicket/state/actions';
import { logout } from '@/features/MyOrvel/state/profile/actions';
import { paymentSecrets } from '@/platform/secureStore';
import { testCards } from '../../../../sandbox/payments/testCards';
import { travellers } from '../../../../sandbox/profile/travellers';
import { setSituations } from '../../../../sandbox/situations';
import { initPayment } from '../state/actions';
import {
  getMySavedPaymentMethodsListData,
  getPaymentProducts,
  getSavedPaymentMethods,
  getSelectedPaymentMethod,
} from '../state/methodSelectors';

let tab: Tab;

const slice = () => tab.getState().payments;
const sessionsAsked = () => network.sent.filter(({ path }) => path.endsWith('/session')).length;
const offered = () => getMySavedPaymentMethodsListData(tab.getState()).map((row) => row.savedPaymentMethod);
const preselected = () => getSelectedPaymentMethod(tab.getState()).savedPaymentMethod;
const owners = () => getSavedPaymentMethods(tab.getState()).map(({ customer }) => customer.id);
const tokensKey = 'root.payments.tokens';
const minutes = (count: number) => count * 60_000;

async function restart() {
  tab = await startApp();
  await openCheckout(tab);
}

async function changeTo(traveller: Parameters<typeof logInAs>[1]) {
  await send(tab, logout(), 1000);
  await logInAs(tab, traveller);
}

beforeEach(async () => {
  tab = await logInAs(await startApp());
});

describe('the initialisation', () => {
  test('loads the ways to pay that the app offers, and selects none', async () => {
    await openCheckout(tab);
    expect(getPaymentProducts(tab.getState()).map(({ id }) => id)).toEqual([
      3012, 1, 3, 2, 841, 3104, 3120, 840,
    ]);
    expect(getSelectedPaymentMethod(tab.getState())).toEqual({});
    expect(slice()).toMatchObject({ isLoading: false, error: null });
  });

  test.each([
    ['/session', 25_000, 'Payment session could not be created'],
    ['/products', 15_000, 'INGENICO-ERROR: initPayment request was aborted with request timeout'],
  ])('gives up when %s stalls, and works at the next attempt', async (end, ms, message) => {
    network.intercept = ({ path }) => (path.endsWith(end) ? never() : undefined);
    await openCheckout(tab);
    await pass(ms - 200);
    expect(slice().isLoading).toBe(true);
    await pass(200);
    expect(slice()).toMatchObject({ isLoading: false, error: { message } });

    network.intercept = () => undefined;
    await send(tab, initPayment());
    expect(slice()).toMatchObject({ isLoading: false, error: null });
  });

  test('that is replaced by one with nothing to pay leaves nothing loading', async () => {
    network.intercept = ({ path }) => (path.endsWith('/session') ? never() : undefined);
    await openCheckout(tab);
    tab.dispatch(resetBasket());
    await send(tab, initPayment());
    expect(slice()).toMatchObject({ isLoading: false, error: null });
  });
});

describe('the session', () => {
  test('serves, also after a restart, until half an hour before its end', async () => {
    await openCheckout(tab);
    await pass(minutes(89));
    await restart();
    expect(sessionsAsked()).toBe(1);
    await pass(minutes(1));
    await send(tab, initPayment());
    expect(sessionsAsked()).toBe(2);
  });

  test('is not taken for a longer one when the clock is set back', async () => {
    await openCheckout(tab);
    jest.setSystemTime(Date.now() - 3 * hourMs);
    await send(tab, initPayment());
    expect(sessionsAsked()).toBe(2);
  });

  test.each([
    ['a logout', () => send(tab, logout(), 1000)],
    ['the login of somebody else', () => logInAs(tab, travellers.withoutCard)],
  ])('ends with %s', async (_, leave) => {
    await openCheckout(tab);
    const id = slice().paymentSession?.clientSessionId;
    await restart();
    await leave();
    expect(slice().paymentSession).toBeNull();
    expect(readSecrets()).not.toContain(id);
  });

  test('that comes after the logout is not kept', async () => {
    setSituations({ services: { payments: 'slow' } });
    await openCheckout(tab);
    await send(tab, logout(), 10_000);
    expect(slice().paymentSession).toBeNull();
  });
});

describe('a saved card', () => {
  test("is preselected after a restart, stays at logout, and is its owner's alone", async () => {
    await payByNewCard(tab);
    await changeTo(travellers.withoutCard);
    await restart();
    expect([offered(), preselected()]).toEqual([[], undefined]);

    await changeTo(travellers.withOneCard);
    await restart();
    expect(preselected()).toMatchObject({ paymentProductId: products.card, token: expect.any(String) });
  });

  test('does not come back in place of the method that was chosen for this purchase', async () => {
    await payByNewCard(tab);
    await openCheckout(tab);
    choose(tab, products.redirect);
    await send(tab, initPayment());
    expect(getSelectedPaymentMethod(tab.getState())).toEqual({
      paymentProduct: expect.objectContaining({ id: products.redirect }),
    });

    await openCheckout(tab);
    expect(preselected()).toMatchObject({ paymentProductId: products.card });
  });

  test.each([
    ['whose first payment was never confirmed', () => payByNewCard(tab, testCards.confirmed)],
    ['whose token is gone', () => payByNewCard(tab).then(() => paymentSecrets.remove(tokensKey))],
  ])('%s is neither offered nor preselected, and is dropped a day later', async (_, arrange) => {
    await arrange();
    await restart();
    expect([offered(), preselected(), owners().length]).toEqual([[], undefined, 1]);
    await pass(24 * hourMs);
    await openCheckout(tab);
    expect(owners()).toEqual([]);
  });

  test("that has expired goes after one alert, with its token; another traveller's stays", async () => {
    await payByNewCard(tab);
    await changeTo(travellers.withoutCard);
    await payByNewCard(tab);
    const token = offered()[0]?.token;

    setSituations({ savedCards: 'expired' });
    await pass(2 * hourMs);
    await openCheckout(tab);
    await send(tab, initPayment());
    expect(alerts()).toEqual(['Expired payment method']);
    expect([owners(), preselected()]).toEqual([[travellers.withOneCard.id], undefined]);
    expect(await paymentSecrets.get(tokensKey)).not.toContain(token);
  });
});
