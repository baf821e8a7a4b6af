import dayjs from 'dayjs';
import { wholeDay } from '../clock';
import { travellers, type User } from '../profile/travellers';
import { giveSubscription } from '../vouchers/examples';
import { stationWithId } from './locations';
import { allOrders, dayFromToday, fileOrder, orderClock } from './orderBook';
import { itemFor, rideOn } from './orderItems';

const [departureId, destinationId] = ['10002', '40001'];
const parking = { travelClass: 'NONE', stalloType: 'CAR', departureId: '830001' } as const;

/** Its days are counted from today: yesterday is -1. */
type Purchase = {
  productId: string;
  day: number;
  returnDay?: number;
  /** The days on which it was used, for a pass. */
  rides?: readonly number[];
} & Partial<typeof parking>;

const everyFourthDay = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => first + 4 * index);

/** The oldest first. */
const examples: readonly Purchase[] = [
  // Used up, and the last ride is under way.
  { productId: 'DP1', day: -150, rides: [...everyFourthDay(-150, 11), 0] },
  // Two that have ended. The first was for one route.
  { productId: 'DP3', day: -100, rides: everyFourthDay(-98, 5) },
  { productId: 'DP9', day: -50 },
  // Three rides left.
  { productId: 'DP1', day: -40, rides: everyFourthDay(-40, 9) },
  // For one route, with five days left.
  { productId: 'DP3', day: -20, rides: everyFourthDay(-20, 3) },
  // Unlimited.
  { productId: 'DP7', day: -10 },
  { productId: '000', day: -9 },
  { productId: '000', day: -6, returnDay: -5 },
  { productId: 'PK1', day: -2, ...parking },
  // Not begun.
  { productId: 'DP5', day: 6 },
];

function buy(customer: User, { day, returnDay, rides = [], ...purchase }: Purchase) {
  const item = itemFor(
    {
      ...customer,
      departureId,
      destinationId,
      travelClass: 'SECOND',
      travelDate: dayFromToday(day),
      returnDate: returnDay === undefined ? undefined : dayFromToday(returnDay),
      ...purchase,
    },
    customer.id,
  );
  const route = { from: stationWithId(departureId), to: stationWithId(destinationId) };
  const timeOf = (ofDay: number) => orderClock() + Math.min(ofDay, 0) * wholeDay;
  item.rides = rides.map((ride) => ({
    ...rideOn(item, dayFromToday(ride), route, customer),
    issuedAt: timeOf(ride),
  }));
  fileOrder(customer, [item], timeOf(day));
}

/**
 * One example traveller holds a pass of each kind and tickets that are past, and another a zone subscription, from the
 * first look at their orders.
 */
export function stockExamples(customer: User) {
  if (allOrders().some((order) => order.customer.id === customer.id)) return;
  if (customer.id === travellers.withPasses.id) for (const purchase of examples) buy(customer, purchase);
  if (customer.id === travellers.withVouchers.id) giveSubscription(customer);
}

export function giveTickets(customer: User, travelDates: readonly string[]) {
  stockExamples(customer);
  const wish = { ...customer, productId: '000', travelClass: 'SECOND', departureId, destinationId } as const;
  for (const travelDate of travelDates) {
    const boughtAt = Math.min(orderClock(), dayjs(travelDate).endOf('day').valueOf());
    fileOrder(customer, [itemFor({ ...wish, travelDate }, customer.id)], boughtAt);
  }
}
