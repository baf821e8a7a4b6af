/*
 * Turns an order of the order book into the objects that a query reads. An order writes its items
 * and its receivables, a receivable writes its pass tickets through the same function, and each
 * receivable leads back to its order. Situations are applied while writing, so changing one shows
 * in orders that exist already. Writing leaves the order as it is, except that reading a code
 * notes on the item when it was first asked for.
 */
import dayjs from 'dayjs';
import { situations } from '../situations';
import { writeSubscription } from '../vouchers/writeSubscription';
import { writeCarPark } from './carParks';
import { oddities } from './damage';
import { inItsLanguage, money, writeOffer } from './offer';
import { lateTickets, type Order, orderClock, today } from './orderBook';
import { type Item, isLost, isUsed, type Ride, ridesLeft } from './orderItems';
import { qrPicture } from './qrPicture';

/** With the offset of the railway's own clocks. */
const writeInstant = (instant: number) => dayjs(instant).format('YYYY-MM-DDTHH:mm:ss.SSSZ');

/**
 * A parking item shows its car park as the departure, in the display and the input field alike.
 * The traveler gets the customer's id, whatever id the item held.
 */
function writeItem({ offer, traveler, carPark, travelerCard }: Item, { customer }: Order) {
  const written = writeOffer(offer);
  const parkedAt = carPark && inItsLanguage((language) => writeCarPark(carPark, language));
  return {
    ...written,
    departure: parkedAt ?? written.displayDeparture,
    destination: written.displayDestination,
    inputDeparture: parkedAt ?? written.departure,
    inputDestination: written.destination,
    priceCovered: money(offer.covered ?? 0),
    traveler: { ...traveler, id: customer.id },
    travelerCard,
  };
}

/**
 * Looked up by situations.ticketsOfFailed, so even a failed order can show tickets that are READY.
 */
const sayOfFailed = { failed: 'FAILED', pending: 'PENDING', ready: 'READY' } as const;

export function receivableStatus({ status, isIssued }: Order) {
  const hasFailed = ['FAILED', 'TIMEDOUT', 'REIMBURSE', 'CLOSED', 'CANCELED'].includes(status);
  // Must come before the next line: CANCELED is in that list too and would give FAILED. The
  // order's status also outranks isIssued, which counts just for statuses outside the list.
  if (status === 'CANCELED' && situations.ticketsOfFailed === 'failed') return 'CANCELED';
  if (hasFailed) return sayOfFailed[situations.ticketsOfFailed];
  return isIssued ? 'READY' : 'PENDING';
}

/** Nobody draws a code before it is asked for. */
function isDrawn(item: Item) {
  // The first asking starts the wait, and later ones leave it alone. With codeSeconds at 5, a code
  // first asked for at 10000 is there from 15000.
  item.codeAskedAt ??= orderClock();
  return orderClock() >= item.codeAskedAt + situations.codeSeconds * 1000;
}

function writeProof(item: Item) {
  const { ticketNumber, offer } = item;
  const content = `VELMORA ${ticketNumber} ${offer.product.id} ${offer.travelDate} ${offer.lastDay}`;
  return {
    ticketNumber,
    controlNumber: ticketNumber.slice(-4),
    // A function, so the wait begins when this field is read and not when the receivable is
    // written. Until the code is drawn it gives null, and the caller has to ask again.
    base64: () => (isDrawn(item) ? qrPicture(content) : null),
  };
}

const isListed = ({ issuedAt }: Ride) =>
  situations.activation !== 'ticketsListedLate' || orderClock() >= issuedAt + lateTickets;

/**
 * The last day itself still counts as valid; a ride is archived from the day after.
 */
const isArchived = ({ offer }: Ride) => situations.oldRides === 'archived' && offer.lastDay < today();

/** Of a pass, with these of its tickets. */
export function writeReceivable(item: Item, order: Order, rides = item.rides.filter(isListed)): object {
  const { product, travelDate, lastDay } = item.offer;
  const status = receivableStatus(order);
  // Without a maximum age the product counts as one for adults. A maximum of 11 makes a child
  // passenger, 12 an adult.
  const isForChild = (product.ageRange?.max ?? Number.POSITIVE_INFINITY) < 12;
  // Later entries win over earlier ones. Unless the status is READY, writeProof adds nothing.
  // Among the pass tickets, a lost ride's status replaces ARCHIVED, and its null replaces the
  // code.
  return {
    ...writeItem(item, order),
    ...writeSubscription(item.offer),
    ...(status === 'READY' && writeProof(item)),
    id: item.id,
    type: product.type,
    status,
    orderId: order.id,
    // Written as a function because the order writes its receivables in turn; calling it here
    // would never end.
    order: () => writeOrder(order),
    productId: product.id,
    productType: inItsLanguage((language) => ({ ...product, name: product.texts.name[language] })),
    passTickets: rides.map((ride) => ({
      ...writeReceivable(ride, order),
      issuingDateTime: writeInstant(ride.issuedAt),
      ...(isArchived(ride) && { status: 'ARCHIVED' }),
      ...(isLost(ride) && { status: ride.lost?.status, base64: null }),
    })),
    // Also where they are not counted.
    amountOfActivationsLeft: ridesLeft({ ...item, rides }) ?? 0,
    hasFixedJourney: product.hasFixedJourney ?? false,
    issuingDateTime: writeInstant(order.createdAt),
    beginValidityDate: travelDate,
    endValidityDate: lastDay,
    numberOfAdultPassengers: isForChild ? 0 : 1,
    numberOfChildPassengers: isForChild ? 1 : 0,
    ...oddities(product.type, item.traveler),
  };
}

/** They exist from the start, pending; unless they are set to be listed late. */
export const writeReceivables = (order: Order): object[] =>
  situations.order === 'ticketsListedLate' && receivableStatus(order) === 'PENDING'
    ? []
    : order.items.map((item) => writeReceivable(item, order));

/**
 * Each item is the source of two entries: what was bought, and the receivable with its ticket. The
 * second list can be empty while the first is not, when writeReceivables holds it back.
 */
export const writeOrder = (order: Order) => ({
  id: order.id,
  referenceForPayment: order.referenceForPayment,
  creationDateTime: writeInstant(order.createdAt),
  lastUpdateDateTime: writeInstant(order.changedAt),
  customer: order.customer,
  price: money(order.cents),
  status: order.status,
  items: order.items.map((item) => writeItem(item, order)),
  receivables: writeReceivables(order),
});

/** For the control page and the journeys. */
export const summaryOf = (order: Order) => ({
  id: order.id,
  referenceForPayment: order.referenceForPayment,
  customerId: order.customer.id,
  cents: order.cents,
  status: order.status,
  cancellations: order.cancellations,
  receivables: order.items.map(({ id, ticketNumber, offer, traveler, travelerCard, rides }) => ({
    id,
    rides: rides.filter(isUsed).length,
    status: receivableStatus(order),
    ticketNumber,
    productId: offer.product.id,
    travelClass: offer.travelClass,
    travelDate: offer.travelDate,
    journey: offer.subscription?.journey,
    traveler: `${traveler.firstname} ${traveler.lastname}`,
    cardNumber: travelerCard?.cardNumber,
  })),
});

/**
 * Follows from the function, so a field added there is in the type too. Its rides are a count of
 * the used ones, not the list.
 */
export type OrderSummary = ReturnType<typeof summaryOf>;
