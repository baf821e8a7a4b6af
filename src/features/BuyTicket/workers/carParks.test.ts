/*
 * Buys a ticket together with a day in a car park, against the sandbox services. The helper puts a
 * quote in the basket as the traveller may have seen it earlier, so the service can disagree about
 * its price or its free spots. A refused checkout must correct the basket by itself, and the
 * second press must then succeed. All tests share one tab, which the helper replaces.
 */
import { basketItem } from '@catalogue/examples/quotes';
import {
  alerts,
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
import * as settings from '@/config/settings';
import type { Quote, TicketingLocation } from '@/features/Sales/records/products';
import { travellers, type User } from '../../../../sandbox/profile/travellers';
import { allOrders } from '../../../../sandbox/sales/orderBook';
import { checkout, fetchStalloLocations, fetchStalloQuotes, setBasket } from '../state/actions';
import { getVisiblePurchaseCost } from '../state/basketSelectors';
import { getBasket, getStalloLocations, getStalloQuotes } from '../state/selectors';

let tab: Tab;

const startDate = '2031-04-09';
/**
 * Only a count of 0 is full; a car park without a count passes as free.
 */
const isFull = ({ availableParkingSpots }: TicketingLocation) => availableParkingSpots === 0;

/** One ticket, and a day in a car park as the traveller saw it before. */
async function openCheckoutWithCarPark(user?: User, seen?: Partial<Quote>, wantsFull = false) {
  tab = await logInAs(await startApp(), user);
  // The travel cards come some seconds after the login.
  await pass(4000);
  await openCheckout(tab);
  await send(tab, fetchStalloLocations({ startDate }));
  const carPark = getStalloLocations(tab.getState()).find((one) => isFull(one) === wantsFull);
  if (!carPark) throw new Error('No such car park');
  await send(tab, fetchStalloQuotes({ locationId: carPark.id, startDate }));
  // The negation binds first, so a quote with 0 spots, or with none stated, is the one wanted when
  // wantsFull is true.
  const quote = getStalloQuotes(tab.getState()).find((one) => !one.stalloAvailableSpots === wantsFull);
  if (!quote) throw new Error('No quote');
  // The id and name of the car park tie the item to its place, so its quotes can be asked for
  // again. The outdated values come last and win over the fresh ones.
  const chosen = { ...quote, departureId: carPark.id, departure: { name: carPark.name }, ...seen };
  tab.dispatch(setBasket([...getBasket(tab.getState()), basketItem(chosen)]));
  return quote;
}

async function pay() {
  choose(tab, products.card);
  await send(tab, checkout({ cardDetails: typedCard() }), 20_000);
}

const productsInBasket = () => getBasket(tab.getState()).map(({ quote }) => quote.product.type);

test('a car park whose price has changed is refused once, and then bought at the new one', async () => {
  const quote = await openCheckoutWithCarPark(undefined, { price: { amount: 1, currency: 'EUR' } });
  const before = getVisiblePurchaseCost(tab.getState());
  await pay();
  expect([routeOf(tab).routeName, ...alerts(), allOrders()]).toEqual(['Checkout', 'Order failed', []]);
  // The seen price of 1 makes way for the real one: a basket of 301 with a quote of 500 would now
  // cost 800.
  expect(getVisiblePurchaseCost(tab.getState())).toBe(before - 1 + quote.price.amount);
  await pay();
  expect(allOrders()).toMatchObject([{ status: 'READY', items: [{}, {}] }]);
});

test('a car park that is full since leaves the basket, and the ticket can be bought', async () => {
  // The basket claims 3 free spots in a car park that has none, so the refusal comes from the
  // service.
  await openCheckoutWithCarPark(undefined, { stalloAvailableSpots: 3 }, true);
  await pay();
  expect(productsInBasket()).toEqual(['STANDARD_TICKET']);
  await pay();
  expect(allOrders()).toMatchObject([{ status: 'READY', items: [{}] }]);
});

test.each([
  ['needs one of two travel cards to be chosen', true, 0],
  ['needs no card where none is used', false, 1],
])('a car park %s', async (_, usesCards, count) => {
  jest.spyOn(settings, 'isKolvoEnabled').mockReturnValue(usesCards);
  await openCheckoutWithCarPark(travellers.withTwoCards);
  await pay();
  // With two cards and none chosen there is no order and no alert either; the traveller just stays
  // at the checkout.
  expect([allOrders().length, alerts()]).toEqual([count, []]);
  expect(routeOf(tab).routeName).toBe(count ? 'PurchaseStatus' : 'Checkout');
});
