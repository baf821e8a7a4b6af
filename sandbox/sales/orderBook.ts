import { randomInt, randomUUID } from 'node:crypto';
import { dayOf, minute, momentAt, momentOf, wholeDay } from '../clock';
import { paidAt } from '../payments/ledger';
import type { User } from '../profile/travellers';
import { type Situations, situations } from '../situations';
import type { Item } from './orderItems';

/* No timer runs: whoever looks at the orders first brings them up to date with the payments and the clock. */

/** All that the service knows. */
export const orderStatuses = [
  'PENDING',
  'SUCCESS',
  'PRETIMEDOUT',
  'READY',
  'FULFILLED',
  'FAILED',
  'TIMEDOUT',
  'REIMBURSE',
  'CLOSED',
  'CANCELED',
] as const;

type OrderStatus = (typeof orderStatuses)[number];

/** Its instants are epoch milliseconds by the orders' clock. */
export type Order = {
  id: string;
  referenceForPayment: string;
  customer: User;
  cents: number;
  items: Item[];
  status: OrderStatus;
  createdAt: number;
  changedAt: number;
  /** Only a payment in time counts. A free order is paid from the start. */
  paidAt?: number;
  /** Its tickets are ready. */
  isIssued?: boolean;
  /** How often the service was asked to cancel it. */
  cancellations: number;
  /** That of the request, by which the service knows a repetition. */
  correlationId?: string | null;
};

const timeToPay = 20 * minute;
export const lateTickets = 20_000;

const orders: Order[] = [];

let clockAhead = 0;

/** It runs as the machine's does, but from where it was set: journeys live on a day of their own. */
export const orderClock = () => Date.now() + clockAhead;

export const today = () => dayOf(momentAt(orderClock()));

export const dayFromToday = (days: number) => dayOf(momentOf(today()) + days * wholeDay);

function change(order: Order, status: Order['status'], at: number) {
  order.status = status;
  order.changedAt = at;
}

function awaitPayment(order: Order) {
  const deadline = order.createdAt + timeToPay;
  const paid = (paidAt(order.referenceForPayment) ?? Number.POSITIVE_INFINITY) + clockAhead;
  if (paid < deadline) order.paidAt = paid;
  else if (orderClock() >= deadline) change(order, 'TIMEDOUT', deadline);
}

const otherEnds: Partial<Record<Situations['order'], OrderStatus>> = {
  fulfilled: 'FULFILLED',
  nearlyTimesOut: 'PRETIMEDOUT',
  failsAfterPayment: 'FAILED',
  timesOutAfterPayment: 'TIMEDOUT',
  reimbursed: 'REIMBURSE',
  closed: 'CLOSED',
  cancelled: 'CANCELED',
};

function fulfil(order: Order, paid: number) {
  const due = paid + situations.orderSeconds * 1000;
  if (orderClock() < due || situations.order === 'staysPending') return;
  change(order, otherEnds[situations.order] ?? 'READY', due);
}

function issue(order: Order) {
  const areLate = situations.order === 'ticketsLate' || situations.order === 'ticketsListedLate';
  if (!areLate || orderClock() >= order.changedAt + lateTickets) order.isIssued = true;
}

const isReady = ({ status }: Order) => status === 'READY' || status === 'FULFILLED';
const isOpen = ({ status }: Order) => status === 'PENDING' || status === 'SUCCESS';

/** An order only goes forward, whatever situation is chosen later, unless one that has failed is put right. */
function advance(order: Order): Order {
  if (order.status === 'FAILED' && situations.order === 'putRight') change(order, 'READY', orderClock());
  if (isOpen(order) && order.paidAt === undefined) awaitPayment(order);
  if (isOpen(order) && order.paidAt !== undefined) fulfil(order, order.paidAt);
  if (isReady(order)) issue(order);
  return order;
}

/** The order of a voucher basket is on the customer's lists only once it has been carried out, or at once. */
export const isListed = ({ items, status }: Order) =>
  situations.voucherOrder === 'listedAtOnce' ||
  items.every(({ offer }) => !offer.subscription) ||
  status === 'READY' ||
  status === 'FAILED';

/** The oldest first. */
export const allOrders = () => orders.map(advance);

export function openOrder(customer: User, items: Item[], cents: number): Order {
  const now = orderClock();
  const order: Order = {
    id: randomUUID(),
    referenceForPayment: `VM${randomInt(1e9, 1e10)}`,
    customer,
    cents,
    items,
    status: 'PENDING',
    createdAt: now,
    changedAt: now,
    paidAt: cents === 0 ? now : undefined,
    cancellations: 0,
  };
  orders.push(order);
  return order;
}

const firstStatuses = {
  success: 'SUCCESS',
  ready: 'READY',
  failed: 'FAILED',
  cancelled: 'CANCELED',
} as const;

/** A customer's new order, as the situation wants it to come back. */
export function makeOrder(customer: User, items: Item[], cents: number): Order {
  const wanted = situations.newOrder;
  const prices: Record<string, number> = { dearer: cents + 100, cheaper: Math.max(cents - 100, 0), free: 0 };
  const order = openOrder(customer, items, prices[wanted] ?? cents);
  if (wanted in firstStatuses) order.status = firstStatuses[wanted as keyof typeof firstStatuses];
  return order;
}

/** One that was paid and fulfilled at that time. */
export function fileOrder(customer: User, items: Item[], boughtAt: number) {
  const cents = items.reduce((sum, { offer }) => sum + offer.cents, 0);
  const order = openOrder(customer, items, cents);
  order.createdAt = boughtAt;
  order.paidAt = boughtAt;
  order.isIssued = true;
  change(order, 'READY', boughtAt);
}

/** The service does not ask whether it was paid. */
export function cancel(order: Order): Order {
  order.cancellations += 1;
  change(order, situations.orderCancellation === 'tooLate' ? 'READY' : 'CANCELED', orderClock());
  return order;
}

export function setOrderClock(now: number) {
  // The payments so far were taken by the clock as it stood.
  allOrders();
  clockAhead = now - Date.now();
}

export function resetOrders() {
  orders.length = 0;
  clockAhead = 0;
}
