import { randomInt, randomUUID } from 'node:crypto';
import { serviceError } from '../graphql';
import { situations } from '../situations';
import { type CarPark, carParkWithId, parkingOffers } from './carParks';
import { travelOffer } from './fares';
import type { Offer, Route, Wish } from './offer';
import { orderClock } from './orderBook';
import { cardsOf } from './travelerCards';

export type Traveler = { firstname: string; lastname: string; birthdate?: string | null };
type Card = { cardType: string; cardNumber: string };

export type ItemInput = Wish &
  Traveler & { price?: number; stalloType?: string | null; travelerCard?: Card | null };

/** One product for one traveller. The id and the number are those of the receivable that it becomes. */
export type Item = {
  id: string;
  ticketNumber: string;
  offer: Offer;
  traveler: Traveler;
  carPark?: CarPark;
  travelerCard?: Card;
  /** By the orders' clock, in epoch milliseconds. */
  codeAskedAt?: number;
  /** The tickets issued on a pass, the first one first. */
  rides: Ride[];
};

/** By the orders' clock, in epoch milliseconds. */
export type Ride = Item & {
  issuedAt: number;
  lost?: { status: 'CANCELED' | 'FAILED' | 'REIMBURSE'; at: number };
};

type Carrier = Pick<Item, 'carPark' | 'travelerCard'>;

export const issue = (
  offer: Offer,
  { firstname, lastname, birthdate }: Traveler,
  carrier?: Carrier,
): Item => ({
  id: randomUUID(),
  ticketNumber: String(randomInt(1e11, 1e12)),
  offer,
  traveler: { firstname, lastname, birthdate },
  ...carrier,
  rides: [],
});

export const isLost = ({ lost }: Ride) => lost !== undefined && lost.at <= orderClock();

/** What was lost leaves its ride, and its day, free again. */
export const isUsed = (ride: Ride) => !isLost(ride);

/** None for a pass that doesn't count them. */
export const ridesLeft = ({ offer, rides }: Item) =>
  offer.product.rides && offer.product.rides - rides.filter(isUsed).length;

/** A ride or day that was just activated. Its ticket may be lost a second later. */
export function activated(ride: Item): Ride {
  const issuedAt = orderClock();
  const at = issuedAt + 1000;
  if (situations.activation === 'ticketFails') return { ...ride, issuedAt, lost: { status: 'FAILED', at } };
  if (situations.activation === 'ticketReimbursed')
    return { ...ride, issuedAt, lost: { status: 'REIMBURSE', at } };
  return { ...ride, issuedAt };
}

/** A ticket of its own, for one day; on a pass for one route it goes there and back. */
export function rideOn(pass: Item, travelDate: string, route: Route | undefined, traveler: Traveler) {
  const { offer, travelerCard } = pass;
  const { product, travelClass, subscription } = offer;
  return issue(
    {
      product: { ...product, type: 'PASS_TICKET', lasts: undefined, rides: undefined },
      travelClass,
      cents: 0,
      travelDate,
      lastDay: travelDate,
      returnDate: product.hasFixedJourney ? travelDate : undefined,
      route,
      subscription,
    },
    traveler,
    { travelerCard },
  );
}

export const badInput = (message: string) => serviceError('BAD_USER_INPUT', message);

/** The barrier reads the card, where the order names one. */
function parkingFor({ departureId, productId, travelDate, travelerCard }: ItemInput, customerId: string) {
  const carPark = carParkWithId(departureId);
  const offer = parkingOffers(carPark, travelDate).find(({ product }) => product.id === productId);
  if (offer?.freePlaces === 0) throw serviceError('SOLD_OUT', 'The car park is full on that day.');
  const card = cardsOf(customerId).find(({ cardNumber }) => cardNumber === travelerCard?.cardNumber);
  if (travelerCard && !card) throw badInput("The travel card is not the customer's.");
  return { offer, carPark, travelerCard: card };
}

/** Refuses what is not sold like that, or not at the price that is named. */
export function itemFor(input: ItemInput, customerId: string): Item {
  const { productId, price, firstname, lastname } = input;
  const { offer, ...parking } = input.stalloType
    ? parkingFor(input, customerId)
    : { offer: travelOffer(input) };
  if (!offer) throw badInput(`Product "${productId}" is not sold like that.`);
  if (price !== undefined && price !== offer.cents)
    throw serviceError('WRONG_PRICE', `Product "${productId}" costs ${offer.cents} cents, not ${price}.`);
  if (!firstname.trim() || !lastname.trim()) throw badInput('A traveller has no name.');
  return issue(offer, input, parking);
}
