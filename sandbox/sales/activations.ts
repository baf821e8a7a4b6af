/*
 * Issues rides on the passes a customer holds. `activatePassTickets` groups the wishes by pass,
 * has each group checked against the rides left, the days used, the validity and the route, and
 * builds the rides without storing them. Only when every group has passed are they pushed onto
 * their passes, which are then written as the answer. The `activation` situation can refuse before
 * this, or lose or limit the answer.
 */
import { LostAnswer, type Resolvers, serviceError } from '../graphql';
import { situations } from '../situations';
import { isCalled, stationWithId } from './locations';
import type { Route } from './offer';
import { type Order, today } from './orderBook';
import { activated, type Item, isUsed, rideOn, ridesLeft, type Traveler } from './orderItems';
import { ordersOf } from './orders';
import { refusalTexts } from './texts/refusals';
import { receivableStatus, writeReceivable } from './writeOrder';

type Wish = {
  passId: string;
  traveler: Traveler;
  travelDate: string;
  departureId: string;
  destinationId: string;
};

type Input = { customerId: string; requests?: Wish[] | null };

const refusal = (code: keyof typeof refusalTexts) =>
  serviceError(code, refusalTexts[code].en, { extraDetails: refusalTexts[code] });

function findPass(orders: Order[], passId: string) {
  for (const order of orders) {
    const pass = order.items.find(
      ({ id, offer }) => id === passId && offer.product.type === 'PASS' && !offer.subscription,
    );
    // An order that isn't ready doesn't end the search. If nothing is found, an unknown id, a
    // ticket that is no pass and a subscription all give the same refusal.
    if (pass && receivableStatus(order) === 'READY') return { order, pass };
  }
  throw refusal('UNKNOWN_PASS');
}

function checkDay(day: string, { offer }: Item) {
  // Compares days as text, which follows the calendar because they are written year first. The
  // first and the last day of the offer are themselves valid.
  if (day < today() || day < offer.travelDate || day > offer.lastDay) throw refusal('WRONG_DAY');
}

/** A pass for one route holds both ways. */
function routeOf({ departureId, destinationId }: Wish, { offer }: Item): Route {
  if (departureId === destinationId) throw refusal('SAME_STATION');
  if (!offer.route) return { from: stationWithId(departureId), to: stationWithId(destinationId) };
  const { from, to } = offer.route;
  const isThere = isCalled(from, departureId) && isCalled(to, destinationId);
  const isBack = isCalled(to, departureId) && isCalled(from, destinationId);
  if (!isThere && !isBack) throw refusal('WRONG_ROUTE');
  // The way back also gets the pass's own route, with `from` and `to` not swapped.
  return offer.route;
}

function checkRidesLeft(pass: Item, count: number) {
  if (count > (ridesLeft(pass) ?? Number.POSITIVE_INFINITY)) throw refusal('NO_RIDES_LEFT');
}

/** A pass for one route is used by the day. */
function checkDaysUsed({ offer, rides }: Item, newDays: string[]) {
  // Days already used and days now asked for go into one list, so a repeat within the request is
  // caught too: two wishes for the same day make 2 entries but a set of 1.
  const days = [...rides.filter(isUsed).map((ride) => ride.offer.travelDate), ...newDays];
  if (offer.product.hasFixedJourney && new Set(days).size < days.length) throw refusal('DAY_USED');
}

function rides(wishes: Wish[], pass: Item) {
  checkRidesLeft(pass, wishes.length);
  checkDaysUsed(
    pass,
    wishes.map(({ travelDate }) => travelDate),
  );
  return wishes.map((wish) => {
    checkDay(wish.travelDate, pass);
    return rideOn(pass, wish.travelDate, routeOf(wish, pass), wish.traveler);
  });
}

export const activations: Resolvers = {
  activatePassTickets: ({ customerId, requests }: Input, request) => {
    const orders = ordersOf({ customerId }, request);
    if (situations.activation === 'refused') throw refusal('BLOCKED');
    // Given as an entry of the list instead of thrown, so the error belongs to that entry and not
    // to the whole operation.
    if (situations.activation === 'refusedInList') return [refusal('BLOCKED')];
    const isForFirst = situations.activation === 'refusedForOthers';
    const wishes = (requests ?? []).slice(0, isForFirst ? 1 : undefined);
    // Nothing is issued before all of it is known to be in order.
    const passes = [...new Set(wishes.map(({ passId }) => passId))].map((id) => {
      const { order, pass } = findPass(orders, id);
      return {
        order,
        pass,
        issued: rides(
          wishes.filter(({ passId }) => passId === id),
          pass,
        ),
      };
    });
    for (const { pass, issued } of passes) pass.rides.push(...issued.map(activated));
    // The rides are already on the pass by now, so they are spent though the client gets no
    // answer.
    if (situations.activation === 'answerLost') throw new LostAnswer();
    const answered = passes.map(({ order, pass }) => writeReceivable(pass, order, pass.rides));
    return isForFirst ? [...answered, refusal('BLOCKED')] : answered;
  },
};
