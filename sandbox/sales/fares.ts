/*
 * Works out whether a ticket or pass is sold for a wish, at what price and until which day.
 * travelOffer checks the days, finds the route and the product's cost for the class, and hands
 * these to passTerms if the product lasts, else to ticketTerms. A wish that isn't sold like that
 * ends in undefined, while a bad day or an unknown station throws.
 */
import { isWeekend } from '../clock';
import { serviceError } from '../graphql';
import { metresBetween } from '../network/places';
import { stations } from '../network/stations';
import { checkDay, daysBetween, lastDayOf } from './days';
import { stationWithId } from './locations';
import type { Offer, Route, Wish } from './offer';
import { airportSupplement, type Cost, type TravelProduct, travelProducts } from './products';

/**
 * In cents: 50 km comes to 170 + 14 * 50 = 870, and at a weekend to 696, which centsOf rounds to
 * 700 for a cost of one fare.
 */
const fare = { toBoard: 170, perKilometre: 14, atWeekends: 0.8 };

const fareOf = ({ from, to }: Route) => fare.toBoard + (fare.perKilometre * metresBetween(from, to)) / 1000;

/** What follows from a distance is rounded to ten cents. */
const centsOf = (cost: Cost, route: Route, share = 1) =>
  typeof cost === 'number' ? cost : Math.round((cost.fares * share * fareOf(route)) / 10) * 10;

function routeOf({ departureId, destinationId }: Wish): Route | undefined {
  if (!departureId || !destinationId) return undefined;
  const [from, to] = [stationWithId(departureId), stationWithId(destinationId)];
  // The same id gives the same object, so comparing by reference is enough.
  return from === to ? undefined : { from, to };
}

const servesAirport = ({ from, to }: Route) => [from, to].includes(stations['Oskavell-Luchthaven']);

/**
 * Saturday to Sunday is one day apart and passes; the next Saturday is seven days off. checkDays
 * has already refused a negative distance.
 */
const isOneWeekend = (there: string, back?: string) =>
  back !== undefined && isWeekend(there) && isWeekend(back) && daysBetween(there, back) <= 1;

type Terms = Omit<Offer, 'product' | 'travelClass' | 'travelDate'>;

/** Each way is priced by its own day. */
function ticketTerms(ticket: TravelProduct, cost: Cost, wish: Wish, route: Route): Terms | undefined {
  const returnDate = wish.returnDate ?? undefined;
  if (ticket.isWeekendProduct && !isOneWeekend(wish.travelDate, returnDate)) return undefined;
  if (ticket.supplement === 'itself' && !servesAirport(route)) return undefined;

  const needsSupplement = ticket.supplement === 'included' && servesAirport(route);
  const oneWay = (day: string) =>
    centsOf(cost, route, isWeekend(day) ? fare.atWeekends : 1) + (needsSupplement ? airportSupplement : 0);
  // Each way is rounded before they are added: two weekend ways of 696 cost 1400, not 1390.
  const cents = oneWay(wish.travelDate) + (returnDate ? oneWay(returnDate) : 0);
  return { cents, route, returnDate, lastDay: returnDate ?? wish.travelDate, needsSupplement };
}

/** A pass with a price of its own holds everywhere, whatever route it was asked for. */
function passTerms(cost: Cost, lastDay: string, route?: Route): Terms | undefined {
  if (typeof cost === 'number') return { cents: cost, lastDay };
  return route && { cents: centsOf(cost, route), lastDay, route, needsSupplement: servesAirport(route) };
}

function checkDays({ travelDate, returnDate }: Wish) {
  checkDay(travelDate);
  if (returnDate == null) return;
  checkDay(returnDate);
  // Both have passed checkDay, so their order as text is that of the calendar. A return on the
  // same day is allowed.
  if (returnDate < travelDate) throw serviceError('BAD_USER_INPUT', 'The return lies before the departure.');
}

/** The price and validity of a ticket or pass; none when it is not sold like that. */
export function travelOffer(wish: Wish): Offer | undefined {
  checkDays(wish);
  const { productId, travelClass, travelDate } = wish;
  const route = routeOf(wish);
  const product = travelProducts.find(({ id }) => id === productId);
  const cost = product?.costs[travelClass];
  // A cost of 0 is still a price, so this asks for undefined and not for a falsy value.
  if (!product || cost === undefined) return undefined;

  const terms = product.lasts
    ? passTerms(cost, lastDayOf(product.lasts, travelDate), route)
    : route && ticketTerms(product, cost, wish, route);
  return terms && { product, travelClass, travelDate, ...terms };
}
