import { needsPayment } from '@/features/BuyTicket/rules/order';
import type {
  CreateOrderInput,
  Order,
  OrderItem,
  UnansweredOrder,
  VoucherUse,
} from '@/features/Sales/records/orders';
import type { TravelClass } from '@/features/Sales/records/products';
import { isSameStation } from '@/features/Sales/rules/stations';
import { agree } from '@/utils/text';
import { isOrderPending, isOrderReady } from './orderStatus';

/* An order whose answer was lost is known by what was ordered, and by the time. */

type ItemInput = CreateOrderInput['items'][number];
/** What was ordered, as far as it is known. */
type Wanted = VoucherUse & Partial<ItemInput>;

/** An order calls each item first or second class, be it an upgrade or a day in a car park. */
const isInClassOf = ({ travelClass }: Wanted, told?: TravelClass) =>
  travelClass === 'CLASS_UPGRADE' || travelClass === 'NONE' || agree(told, travelClass);

/** The stations as they were entered: a ticket may name other ends, those of its zone for instance. */
const isItemOf = (input: Wanted, { product, traveler, ...item }: OrderItem) =>
  agree(product.id, input.productId) &&
  agree(traveler?.firstname, input.firstname) &&
  agree(traveler?.lastname, input.lastname) &&
  isInClassOf(input, item.travelClass) &&
  agree(item.travelDate, input.travelDate) &&
  agree(item.returnDate, input.returnDate) &&
  isSameStation((item.inputDeparture ?? item.departure)?.id, input.departureId) &&
  isSameStation((item.inputDestination ?? item.destination)?.id, input.destinationId) &&
  agree(item.fromTecZone?.id, input.fromZone) &&
  agree(item.toTecZone?.id, input.toZone);

/** To each wanted one its own item, as far as there is one. One that names no product may be any, and is taken last. */
export function itemsFor(wanted: readonly Wanted[], items: readonly OrderItem[]): (OrderItem | undefined)[] {
  const left = [...items].sort((one, other) => Number(!one.product.id) - Number(!other.product.id));
  return wanted.map((one) => {
    const place = left.findIndex((item) => isItemOf(one, item));
    return place < 0 ? undefined : left.splice(place, 1)[0];
  });
}

/** By the service's clock, which need not be the phone's. */
const FARTHEST_MS = 5 * 60_000;

/**
 * The order that a press without an answer has made after all. A free one is as good as any other like it. One that
 * is still to be paid may be another device's, so it has to be the only one.
 */
export function findLostOrder(
  orders: readonly Order[],
  input: CreateOrderInput,
  { orderedAt, knownIds }: UnansweredOrder,
): Order | undefined {
  const isFree = !needsPayment(input.price);
  const [found, another] = orders.filter(
    (order) =>
      !knownIds.includes(order.id) &&
      Math.abs((order.creationDateTime ?? Infinity) - orderedAt) <= FARTHEST_MS &&
      (isOrderPending(order) || (isFree && isOrderReady(order))) &&
      order.price?.amount === input.price &&
      order.items.length === input.items.length &&
      itemsFor(input.items, order.items).every(Boolean),
  );
  return isFree || !another ? found : undefined;
}
