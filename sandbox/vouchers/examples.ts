/*
 * Files an example order for a customer: a flex pass whose price is wholly covered, with two rides
 * already on it. All its times are counted back from the present, so it has the same age whenever
 * it is made.
 */
import { wholeDay } from '../clock';
import type { User } from '../profile/travellers';
import { lastDayOf } from '../sales/days';
import { dayFromToday, fileOrder, orderClock } from '../sales/orderBook';
import { issue, rideOn } from '../sales/orderItems';
import { cardsOn } from '../sales/travelerCards';
import { journey, voucherProducts } from './products';

/** Bought a week ago, and used on two of its eight days. */
export function giveSubscription(customer: User) {
  const { flex } = voucherProducts;
  // The first number is the day of purchase, -7; the rest, -6 and -2, are the days used.
  const [first, ...used] = [-7, -6, -2];
  const travelDate = dayFromToday(first);
  const pass = issue(
    {
      product: flex,
      travelClass: 'SECOND',
      cents: 0,
      covered: flex.cents,
      travelDate,
      lastDay: lastDayOf(flex.lasts, travelDate),
      route: journey,
      subscription: { voucherCode: '', offerId: '', icon: flex.icon },
    },
    customer,
    { travelerCard: cardsOn(travelDate, customer.id)[0] },
  );
  const timeOf = (day: number) => orderClock() + day * wholeDay;
  // issuedAt must follow the spread, or the ride would keep the time that rideOn gave it.
  pass.rides = used.map((day) => ({
    ...rideOn(pass, dayFromToday(day), journey, customer),
    issuedAt: timeOf(day),
  }));
  fileOrder(customer, [pass], timeOf(first));
}
