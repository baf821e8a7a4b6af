/*
 * Answers the shop's requests to create, cancel and read orders and their receivables. The reading
 * and cancelling calls pass through ordersOf, which settles who the customer is, stocks the
 * examples and keeps that customer's listed orders, last in the book first. Creating goes its own
 * way: it looks for a repeat, then checks the items and the price, and only then makes an order.
 */
import { type Resolvers, serviceError } from '../graphql';
import { situations } from '../situations';
import { customerOf } from './customer';
import { damaged, toldOrders } from './damage';
import { stockExamples } from './examples';
import { allOrders, cancel, isListed, makeOrder, type Order } from './orderBook';
import { badInput, type ItemInput, itemFor } from './orderItems';
import { writeOrder, writeReceivables } from './writeOrder';

type OfCustomer = { customerId: string };
type OfOrder = OfCustomer & { orderId: string };
type CreateInput = OfCustomer & { price: number; items: ItemInput[] };
type CancelInput = OfOrder & { orderIdForPaymentProvider: string; salesAmount: number };

export function ordersOf({ customerId }: OfCustomer, request: Request) {
  const user = customerOf(request, customerId);
  stockExamples(user);
  // The filter gives a new array, so reversing it leaves the book's own order alone.
  return allOrders()
    .filter((order) => order.customer.id === user.id && isListed(order))
    .reverse();
}

const unknownOrder = () => serviceError('NOT_FOUND', 'The customer has no such order.');

/** Somebody else's is as unknown as one that does not exist. */
function orderOf(asked: OfOrder, request: Request) {
  const order = ordersOf(asked, request).find(({ id }) => id === asked.orderId);
  if (!order) throw unknownOrder();
  return order;
}

/**
 * Only an order with a subscription among its items depends on the situation: 'told' writes its
 * receivables, 'refused' answers as if the order were unknown, and any other value gives an empty
 * list.
 */
function ticketsOf(order: Order) {
  const { voucherOrderTickets } = situations;
  if (voucherOrderTickets === 'told' || !order.items.some(({ offer }) => offer.subscription))
    return writeReceivables(order);
  if (voucherOrderTickets === 'refused') throw unknownOrder();
  return [];
}

export const orders: Resolvers = {
  createOrder: ({ input }: { input: CreateInput }, request) => {
    const customer = customerOf(request, input.customerId);
    const correlationId = request.headers.get('X-Correlation-ID');
    // A repeated correlation ID gets the order it made the first time, before the new input is
    // looked at, so a retry doesn't buy twice. Without the header nothing is searched, or a null
    // would match the orders that were stored with null.
    const first = correlationId && allOrders().find((order) => order.correlationId === correlationId);
    if (first) return writeOrder(first);
    stockExamples(customer);
    if (input.items.length === 0) throw badInput('The order has no items.');
    const items = input.items.map((item) => itemFor(item, customer.id));
    const total = items.reduce((sum, { offer }) => sum + offer.cents, 0);
    // The client must name the sum that the server has worked out: items of 1700 and 280 cents
    // pass only with a price of 1980.
    if (input.price !== total)
      throw serviceError('WRONG_PRICE', `The items cost ${total} cents, not ${input.price}.`);
    return writeOrder(Object.assign(makeOrder(customer, items, total), { correlationId }));
  },
  cancelOrder: ({ input }: { input: CancelInput }, request) => {
    const order = orderOf(input, request);
    // Both must match before anything is cancelled; knowing the order's id is not enough.
    if (input.orderIdForPaymentProvider !== order.referenceForPayment || input.salesAmount !== order.cents)
      throw badInput("The reference or the amount is not that order's.");
    return writeOrder(cancel(order));
  },
  ordersByCustomer: (asked: OfCustomer, request) => toldOrders(ordersOf(asked, request).map(writeOrder)),
  orderById: (asked: OfOrder, request) => writeOrder(orderOf(asked, request)),
  receivablesByCustomer: (asked: OfCustomer, request) =>
    damaged(ordersOf(asked, request).flatMap(writeReceivables)),
  receivablesByOrder: (asked: OfOrder, request) => ticketsOf(orderOf(asked, request)),
};
