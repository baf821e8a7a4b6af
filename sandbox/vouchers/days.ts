/*
 * Lets a customer activate a day on a subscription pass and cancel it again. Both resolvers search
 * the orders of the customer who asks, so ids from elsewhere end as an unknown pass. An activated
 * day is a ride in the rides of its pass: activating adds one, cancelling marks it as lost and
 * leaves it in place. The situations can switch in refusals and lost answers.
 */
import { minute } from '../clock';
import { LostAnswer, type Resolvers, serviceError } from '../graphql';
import { customerOf } from '../sales/customer';
import { type Order, orderClock, today } from '../sales/orderBook';
import { activated, type Item, isUsed, type Ride, rideOn, ridesLeft } from '../sales/orderItems';
import { ordersOf } from '../sales/orders';
import type { Language } from '../sales/product';
import { refusalTexts as passRefusals } from '../sales/texts/refusals';
import { receivableStatus, writeOrder, writeReceivable } from '../sales/writeOrder';
import { situations } from '../situations';
import { dayRefusalTexts } from './texts/refusals';

const texts = { ...passRefusals, ...dayRefusalTexts };

/** A refusal's message is for the traveller. */
const refusal = (code: keyof typeof texts, language: Language) => serviceError(code, texts[code][language]);

function checkDay(day: string, pass: Item, language: Language) {
  const { travelDate, lastDay } = pass.offer;
  // Days written like 2031-04-09 sort as text just as they do as dates. Both ends of the pass's
  // period are valid.
  if (day < today() || day < travelDate || day > lastDay) throw refusal('WRONG_DAY', language);
  // A ride for which isUsed doesn't hold leaves its day free to be activated again.
  if (pass.rides.some((ride) => isUsed(ride) && ride.offer.travelDate === day))
    throw refusal('DAY_USED', language);
  if (ridesLeft(pass) === 0) throw refusal('NO_RIDES_LEFT', language);
}

export const isSubscription = ({ offer }: Item) =>
  Boolean(offer.subscription && offer.product.hasFixedJourney);

const mine = (request: Request) => ordersOf({ customerId: customerOf(request).id }, request);

function findPass(orders: Order[], passId: string, language: Language) {
  const order = orders.find(({ items }) => items.some(({ id }) => id === passId));
  const pass = order?.items.find(({ id }) => id === passId);
  // A missing pass, one of another kind and one whose order isn't READY all get the same refusal.
  if (!order || !pass || !isSubscription(pass) || receivableStatus(order) !== 'READY')
    throw refusal('UNKNOWN_PASS', language);
  return { order, pass };
}

const timeToRegret = 5 * minute;

/**
 * A day ahead can be cancelled at any time, a past one not at all. On the day itself there are
 * five minutes: issued at 10:00, it can go until 10:05 but not at 10:06.
 */
const isTooLate = ({ offer, issuedAt }: Ride) =>
  offer.travelDate < today() || (offer.travelDate === today() && orderClock() > issuedAt + timeToRegret);

type Activation = { id: string; travelDate: string; language: Language };
type Cancellation = { usageRightId: string; usageAgrementId: string; language: Language };

export const days: Resolvers = {
  activateusageAgrement: ({ id, travelDate, language }: Activation, request) => {
    const { order, pass } = findPass(mine(request), id, language);
    if (situations.activation === 'refused') throw refusal('BLOCKED', language);
    // Here the refusal is an element of the returned list instead of being thrown, so a caller can
    // meet both forms.
    if (situations.activation === 'refusedInList') return [refusal('BLOCKED', language)];
    checkDay(travelDate, pass, language);
    const day = activated(rideOn(pass, travelDate, pass.offer.route, pass.traveler));
    // Stored before the answer can get lost: after a LostAnswer the day is on the pass all the
    // same.
    pass.rides.push(day);
    if (situations.activation === 'answerLost') throw new LostAnswer();
    return [writeReceivable(day, order)];
  },
  cancelDayTrip: ({ usageRightId, usageAgrementId, language }: Cancellation, request) => {
    // The agreement's id is matched with the order and the right's id with the ride, whereas
    // activating starts from the id of the pass.
    const order = mine(request).find(({ id }) => id === usageAgrementId);
    const day = order?.items
      .filter(isSubscription)
      .flatMap(({ rides }) => rides)
      .find(({ id }) => id === usageRightId);
    if (!order || !day || !isUsed(day)) throw refusal('UNKNOWN_PASS', language);
    if (situations.cancellation === 'refused') throw refusal('BLOCKED', language);
    if (isTooLate(day)) throw refusal('TOO_LATE', language);
    day.lost = { status: 'CANCELED', at: orderClock() };
    if (situations.cancellation === 'answerLost') throw new LostAnswer();
    return writeOrder(order);
  },
};
