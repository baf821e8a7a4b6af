/*
 * Drives whole purchases through dispatched actions, with fetch answered inside the process.
 * Loading it registers a hook that sets the clock, resets the sandbox and replaces alerts and
 * fetch before each test. A test then starts the app, logs in, opens the checkout, chooses a way
 * to pay and checks out, each step building on the state the last one left. `network` is shared by
 * all tabs: it records requests and lets a test answer them itself.
 */
import type { Action } from '@reduxjs/toolkit';
import { Alert } from 'react-native';
import {
  checkout,
  fetchQuotesStart,
  initTicketPurchase,
  setBasket,
} from '@/features/BuyTicket/state/actions';
import { getQuotes } from '@/features/BuyTicket/state/selectors';
import { ticketingProductsSaga } from '@/features/BuyTicket/workers';
import { profileSaga } from '@/features/MyOrvel/workers';
import type { CardDetails } from '@/features/Payments/records';
import { initPayment, selectPaymentMethod } from '@/features/Payments/state/actions';
import { paymentsSaga } from '@/features/Payments/workers';
import { purchasesSaga } from '@/features/Purchases/workers';
import { voucherSaga } from '@/features/Trivo/workers';
import { navigate, reset } from '@/navigation/actions';
import { getActiveRoute } from '@/navigation/selectors';
import { superviseAll } from '@/store/root/supervise';
import { answer } from '../sandbox/answer';
import { writeIdToken } from '../sandbox/identity/tokens';
import { testCards } from '../sandbox/payments/testCards';
import { travellers, type User } from '../sandbox/profile/travellers';
import { basketItem, salesLocation } from './examples/quotes';
import { hourMs, logIn, openTab, pass, type Tab } from './sessionKit';

/* For tests of paying: the real store and workers, against the sandbox in this process. */

// Jest's own stand-in gives zeros.
jest.mock('expo-crypto', () => ({ getRandomValues: require('node:crypto').randomFillSync }));
// What stalls waits by the test's clock.
jest.mock('node:timers/promises', () => ({
  // The inner call is the global timer, not this property, so it doesn't call itself, and
  // advancing the fake clock releases it.
  setTimeout: (ms: number) => new Promise((resolve) => setTimeout(resolve, ms)),
}));

/** The provider's numbers of three ways to pay. */
export const products = { card: 1, bankApp: 3012, redirect: 841 };

export const typedCard = (cardNumber: string = testCards.plain): CardDetails => ({
  cardNumber,
  cardHolderName: 'Mirel Oskander',
  expiryDate: '12/99',
  cvc: '737',
  tokenize: true,
});

type Sent = { method: string; path: string; body: string };

export const network = {
  sent: [] as Sent[],
  /** Sees each request first, and may answer in the sandbox's place. */
  intercept: (_: Sent): Promise<Response> | undefined => undefined,
};

/**
 * Both parts count: a GET of the same path doesn't match, nor does a path that goes on with a
 * payment's id.
 */
export const isCreation = ({ method, path }: Sent) =>
  method === 'POST' && path.endsWith('/payments/payments');
/**
 * Returned from `intercept`, it leaves a request hanging: a promise is not nullish, so the sandbox
 * isn't asked instead.
 */
export const never = () => new Promise<never>(() => {});

// The hook of sessionKit is registered first, as that module is loaded first, so fake timers are
// on by now; setting the system time needs them. Its afterEach restores all mocks, which is why
// the spies are made anew here.
beforeEach(async () => {
  // Months count from zero, so 3 is April.
  jest.setSystemTime(new Date(2031, 3, 9, 10));
  // Asked of the sandbox directly and not through fetch, so it doesn't show up in `network.sent`.
  await answer(new Request('http://localhost/reset', { method: 'POST' }));
  // The fields are replaced, not the object, so importers keep a working `network`. A list taken
  // from `sent` in an earlier test gets no further entries.
  Object.assign(network, { sent: [], intercept: () => undefined });
  jest.spyOn(Alert, 'alert').mockImplementation((_, __, buttons) => buttons?.[0]?.onPress?.());
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (url, { signal, ...options } = {}) => {
    const request = new Request(String(url), options);
    // Without a body this records the text `undefined`, not an empty one.
    const sent = { method: request.method, path: new URL(request.url).pathname, body: String(options.body) };
    // Recorded before the answer is awaited, so requests that fail or hang are counted too.
    network.sent.push(sent);
    const response = await (network.intercept(sent) ?? answer(request));
    // `Response.error()` has this type. A real fetch rejects with a TypeError when the network
    // fails, so a test can act out a lost connection by returning one from `intercept`.
    if (response.type === 'error') throw new TypeError('Network request failed');
    return response;
  });
});

/** Their titles. Each is answered at once, by its first button. */
export const alerts = () => jest.mocked(Alert.alert).mock.calls.map(([title]) => title);
export const routeOf = (tab: Tab) => getActiveRoute(tab.getState());

export const startApp = () =>
  openTab(() =>
    superviseAll({ profileSaga, ticketingProductsSaga, paymentsSaga, purchasesSaga, voucherSaga }),
  );

/**
 * The wait is on the fake clock and costs no real time. Work with a timer longer than `ms` is
 * still pending when this returns.
 */
export async function send(tab: Tab, action: Action, ms = 100) {
  tab.dispatch(action);
  await pass(ms);
}

export function logInAs(tab: Tab, user: User = travellers.withOneCard) {
  const session = { iss: 'sandbox', aud: 'app', sub: user.id, sid: '1', scope: 'openid b_fullProfile' };
  // 72 hours are 259,200,000 ms; the token takes its life in seconds, 259,200. Both expiries thus
  // fall at the same moment.
  const lifeMs = 72 * hourMs;
  return logIn(tab, {
    idToken: writeIdToken(session, user, lifeMs / 1000),
    accessTokenExpirationDate: new Date(Date.now() + lifeMs).toISOString(),
    refreshToken: 'refresh',
  });
}

/** With one ticket of this product in the basket, and the payment initialised. */
export async function openCheckout(tab: Tab, productId = '000') {
  const [departure, destination] = ['30001', '40001'].map((id) => salesLocation(id, { id }));
  tab.dispatch(reset([{ routeName: 'App' }]));
  tab.dispatch(initTicketPurchase({ departure, destination }));
  await send(tab, fetchQuotesStart({ useSelection: false }));
  // Quotes are read from the state, so the fetch must have ended within the wait above. If none
  // matches, the basket is set empty and nothing fails here.
  const quotes = getQuotes(tab.getState()).filter(
    ({ product, travelClass }) => product.id === productId && travelClass === 'SECOND',
  );
  // The arrow keeps `map` from passing its index to `basketItem` as a second argument.
  tab.dispatch(setBasket(quotes.map((quote) => basketItem(quote))));
  tab.dispatch(navigate('Checkout'));
  await send(tab, initPayment());
}

export const choose = (tab: Tab, paymentProductId: number) =>
  tab.dispatch(selectPaymentMethod({ paymentProductId, savedPaymentMethodId: null }));

/** A whole purchase with a new card, which is saved by it. */
export async function payByNewCard(tab: Tab, cardNumber?: string) {
  await openCheckout(tab);
  choose(tab, products.card);
  // Half a minute instead of the usual 100 ms, so that timed waits within the purchase can run
  // out.
  await send(tab, checkout({ cardDetails: typedCard(cardNumber) }), 30_000);
}
