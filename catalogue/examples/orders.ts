import type { Order, OrderItem, Receivable } from '@/features/Sales/records/orders';
import { euros } from './quotes';

/* For tests and the catalogue. The app itself never loads them. */

/** When the examples were ordered: 9 April 2031 at 08:00. */
export const orderedAt = new Date(2031, 3, 9, 8).getTime();

/** She of the example token. */
export const buyer = { id: 'ada', firstname: 'Ada', lastname: 'Verlo' };

/** A single in second class from Quelmar to Zevrany, on 9 April 2031. */
const single = {
  product: {
    id: '000',
    name: 'Standard Ticket',
    type: 'STANDARD_TICKET',
    productValidityBehavior: 'ON_DATE',
  },
  traveler: buyer,
  departure: { id: 'id of Quelmar', name: 'Quelmar' },
  destination: { id: 'id of Zevrany', name: 'Zevrany' },
  travelClass: 'SECOND',
  itineraryType: 'SINGLE',
  beginValidityDateTime: new Date(2031, 3, 9).getTime(),
  endValidityDateTime: new Date(2031, 3, 9, 23, 59, 59).getTime(),
} as const;

export const orderItem = (changes?: Partial<OrderItem>): OrderItem => ({
  ...single,
  price: euros(1700),
  priceCovered: euros(0),
  travelDate: '2031-04-09',
  ...changes,
});

/** Of one ticket, and still pending. */
export const order = (id: string, changes?: Partial<Order>): Order => ({
  id,
  status: 'PENDING',
  referenceForPayment: `reference of ${id}`,
  creationDateTime: orderedAt,
  lastUpdateDateTime: orderedAt,
  customer: { id: buyer.id },
  price: euros(1700),
  items: [orderItem()],
  ...changes,
});

/** The ticket of an order, once it is ready. */
export const receivable = (id: string, orderId: string, changes?: Partial<Receivable>): Receivable => ({
  ...single,
  id,
  orderId,
  type: 'STANDARD_TICKET',
  status: 'READY',
  productId: single.product.id,
  base64: 'iVBORw0KGgo=',
  ticketNumber: `number of ${id}`,
  issuingDateTime: orderedAt,
  passTickets: [],
  ...changes,
});

/** A pass of twelve rides between any two stations, for a year. */
export const passReceivable = (id: string, orderId: string, changes?: Partial<Receivable>) =>
  receivable(id, orderId, {
    type: 'PASS',
    productId: 'DP1',
    product: { id: 'DP1', name: 'Twelve rides', productValidityBehavior: 'ON_DATE_RANGE' },
    departure: undefined,
    destination: undefined,
    base64: undefined,
    amountOfActivationsLeft: 12,
    endValidityDateTime: new Date(2032, 3, 8, 23, 59, 59).getTime(),
    ...changes,
  });
