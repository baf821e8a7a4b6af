import { readInstant } from '@/utils/dates/date';
import { type Fields, isRecord, readFields, readFlag, readNumber, readRecords, readText } from '@/utils/read';
import type { BoughtProduct, Order, OrderItem, Receivable, ReceivableList } from '../records/orders';
import {
  readItineraryType,
  readPrice,
  readProductType,
  readTravelClass,
  readValidityBehavior,
} from './salesQuotes';

/* What is read here has been paid for: an odd field costs only itself. */

/** A reader for a member that is a record, or missing. */
const member =
  <Member>(read: (fields: Fields) => Member) =>
  (value: unknown) =>
    isRecord(value) ? read(value) : undefined;

const readTraveler = member(({ id, firstname, lastname }) => ({
  id: readText(id),
  firstname: readText(firstname),
  lastname: readText(lastname),
}));

const readCard = member(({ cardType, cardNumber }) => ({
  cardType: readText(cardType),
  cardNumber: readText(cardNumber),
}));

const readStation = member(({ id, extId, name }) => ({
  id: readText(id),
  extId: readText(extId),
  name: readText(name) ?? '',
}));

const readZone = member(({ id, label }) => ({ id: readText(id), label: readText(label) ?? '' }));

const readFamily = member(({ id, name, type }) => ({
  id: readText(id),
  name: readText(name),
  type: readText(type),
}));

const readBoughtProduct = (product: Fields): BoughtProduct => ({
  id: readText(product.id) ?? '',
  name: readText(product.name) ?? '',
  type: readProductType(product.type),
  productValidityBehavior: readValidityBehavior(product.productValidityBehavior),
  hasFixedTraveler: readFlag(product.hasFixedTraveler),
  hasUnlimitedConsumptions: readFlag(product.hasUnlimitedConsumptions),
  trajectType: readText(product.trajectType),
  isSalable: readFlag(product.isSalable),
  icon: readText(product.icon),
});

const readProduct = member(readBoughtProduct);

/** A day, also where the service adds a time to it. */
export const readDay = (value: unknown) => /^\d{4}-\d\d-\d\d/.exec(readText(value) ?? '')?.[0];

/** The minutes by which the clocks of a date's text are ahead of UTC. */
function readOffset(value: unknown): number | undefined {
  const [, zone, sign, hours, minutes] = /(Z|([+-])(\d\d):?(\d\d))$/.exec(readText(value) ?? '') ?? [];
  if (zone === undefined) return undefined;
  return (Number(hours ?? 0) * 60 + Number(minutes ?? 0)) * (sign === '-' ? -1 : 1);
}

const readStatus = (status: unknown) => readText(status) || 'PENDING';

const readJourney = (fields: Fields) => ({
  traveler: readTraveler(fields.traveler),
  travelerCard: readCard(fields.travelerCard),
  departure: readStation(fields.departure),
  destination: readStation(fields.destination),
  inputDeparture: readStation(fields.inputDeparture),
  inputDestination: readStation(fields.inputDestination),
  fromTecZone: readZone(fields.fromTecZone),
  toTecZone: readZone(fields.toTecZone),
  travelClass: readTravelClass(fields.travelClass),
  itineraryType: readItineraryType(fields.itineraryType),
  beginValidityDateTime: readInstant(fields.beginValidityDateTime),
  endValidityDateTime: readInstant(fields.endValidityDateTime),
});

function readReceivable(fields: Fields, ofOrder?: string): Receivable | undefined {
  const ticketNumber = readText(fields.ticketNumber);
  const id = readText(fields.id) || ticketNumber;
  if (!id) return undefined;
  const orderId = readText(fields.orderId) || readText(readFields(fields.order).id) || ofOrder;
  return {
    ...readJourney(fields),
    id,
    type: readProductType(fields.type),
    status: readStatus(fields.status),
    orderId,
    productId: readText(fields.productId),
    product: readProduct(fields.product),
    trivoProduct: readProduct(fields.trivoProduct),
    productType: readFamily(fields.productType),
    base64: readText(fields.base64),
    ticketNumber,
    controlNumber: readText(fields.controlNumber),
    issuingDateTime: readInstant(fields.issuingDateTime),
    issuingOffset: readOffset(fields.issuingDateTime),
    beginValidityDate: readDay(fields.beginValidityDate),
    endValidityDate: readDay(fields.endValidityDate),
    passTickets: readReceivables(fields.passTickets, orderId),
    amountOfActivationsLeft: readNumber(fields.amountOfActivationsLeft),
    hasFixedJourney: readFlag(fields.hasFixedJourney),
    numberOfAdultPassengers: readNumber(fields.numberOfAdultPassengers),
    numberOfChildPassengers: readNumber(fields.numberOfChildPassengers),
    isPellarNeeded: readFlag(fields.isPellarNeeded),
    isPellarIncluded: readFlag(fields.isPellarIncluded),
    isTrivo: readFlag(fields.isTrivo),
    label: readText(fields.label),
    journey: readText(fields.journey),
  };
}

/** Left out is only what has neither an id nor a number. What names no order belongs to the one that it came with. */
export const readReceivables = (receivables: unknown, ofOrder?: string): Receivable[] =>
  readRecords(receivables, (fields) => readReceivable(fields, ofOrder));

/** Whether something was left out, be it a ticket on a pass. */
const isLeftOut = (receivables: unknown, read: readonly Receivable[]): boolean =>
  Array.isArray(receivables) &&
  (receivables.length > read.length ||
    read.some(({ passTickets }, place) => isLeftOut(receivables[place].passTickets, passTickets)));

/** The errors are those that came beside the list. */
export function readReceivableList(list: unknown, errors: readonly unknown[]): ReceivableList {
  const receivables = readReceivables(list);
  return { receivables, hasGaps: errors.length > 0 || isLeftOut(list, receivables) };
}

/** The item of a voucher's order may name its product by the id alone. */
function readItemsProduct({ product, productId }: Fields): BoughtProduct {
  const read = readBoughtProduct(readFields(product));
  return { ...read, id: read.id || (readText(productId) ?? '') };
}

const readItem = (item: Fields): OrderItem => ({
  ...readJourney(item),
  product: readItemsProduct(item),
  price: readPrice(item.price),
  priceCovered: readPrice(item.priceCovered),
  travelDate: readText(item.travelDate),
  returnDate: readText(item.returnDate),
});

function readOrder(order: Fields): Order | undefined {
  const id = readText(order.id);
  if (!id) return undefined;
  const customerId = readText(readFields(order.customer).id);
  return {
    id,
    status: readStatus(order.status),
    referenceForPayment: readText(order.referenceForPayment),
    creationDateTime: readInstant(order.creationDateTime),
    lastUpdateDateTime: readInstant(order.lastUpdateDateTime),
    customer: customerId ? { id: customerId } : undefined,
    price: readPrice(order.price),
    items: readRecords(order.items, readItem),
  };
}

/** An order without an id is left out. */
export const readOrders = (orders: unknown) => readRecords(orders, readOrder);

/** The two are stored apart, and so they are handed over. */
export function readOrderAndReceivables(answer: unknown) {
  const fields = readFields(answer);
  const order = readOrder(fields);
  return order && { order, receivables: readReceivables(fields.receivables, order.id) };
}
