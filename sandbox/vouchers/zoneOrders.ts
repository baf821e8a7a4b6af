/*
 * Sells voucher baskets and lists the orders that came of them. Each item brings back the signed
 * terms of a quote, from which the pass gets its days, class and zones. Uses, signatures, stops,
 * cards, cover and the way to pay are all checked before openOrder, so a basket refused by them
 * opens no order. A hosted payment page follows only when the customer has something to pay.
 */
import { type Resolvers, serviceError } from '../graphql';
import { openHostedPage } from '../payments/hosted';
import { productWithId } from '../payments/products';
import { providerOf } from '../payments/sessions';
import type { User } from '../profile/travellers';
import { customerOf } from '../sales/customer';
import { stockExamples } from '../sales/examples';
import { type Order, openOrder } from '../sales/orderBook';
import { badInput, type Item, issue } from '../sales/orderItems';
import { ordersOf } from '../sales/orders';
import { cardsOn } from '../sales/travelerCards';
import { receivableStatus, writeOrder } from '../sales/writeOrder';
import { situations } from '../situations';
import { isSubscription } from './days';
import { type Configuration, offerFor, type SplitPrice, sign } from './prices';
import { journey } from './products';
import { stopWithId } from './tecStops';
import { writeZones } from './writeSubscription';

/**
 * One use of one offer. The configuration is JSON text from the quote, and the signature belongs
 * to it together with the prices.
 */
type ItemInput = {
  voucher: { voucherCode: string; offerId: string; quantity: number };
  product: {
    productCatalogId: string;
    productType: string;
    productConfiguration: string;
    paymentSplits: SplitPrice[];
    signedPricingData: string;
    tecDeparture?: string | null;
    tecDestination?: string | null;
  };
  traveler: { id: string };
  organismNumber: string;
  kolvoCardNumber?: string | null;
};

type Input = {
  clientCode: string;
  items: ItemInput[];
  payment: { product?: number | null; returnUri: string };
};

/**
 * Signs what was sent once more and compares, before any of the terms are read. Changed prices
 * therefore fail first. The voucher and offer are then compared with those in the terms, so that a
 * quote can't be moved to another offer.
 */
function readConfiguration({ voucher, product }: ItemInput): Configuration {
  if (sign(product, product.paymentSplits) !== product.signedPricingData)
    throw serviceError('WRONG_PRICE', 'The prices are not those of a quote.');
  const terms: Configuration = JSON.parse(product.productConfiguration);
  if (terms.voucherCode !== voucher.voucherCode || terms.offerId !== voucher.offerId)
    throw badInput('The quote is for another offer.');
  return terms;
}

/**
 * The first ten characters of an ISO date, '2031-04-09'. Such days sort as text in order of time,
 * which checkCover relies on.
 */
const dayIn = (date: string) => date.slice(0, 10);

const sumOf = (splits: SplitPrice[], payer: 'b2b' | 'b2c' | 'gov') =>
  splits.reduce((sum, split) => sum + split[payer].amount, 0);

/**
 * Each stop must lie in the quoted zone at its own end. For zones 3 and 4, stops 301 and 402 pass
 * and 402 and 301 don't. A missing or unknown stop has no zone and is refused too. Without zones
 * in the quote, stops are ignored.
 */
function stopsOf({ product }: ItemInput, { zones }: Configuration) {
  if (!zones) return undefined;
  const stops = [product.tecDeparture, product.tecDestination].map(stopWithId);
  if (stops.some((stop, end) => stop?.zone !== zones[end])) throw badInput('The quote is for other stops.');
  return stops.map((stop) => stop?.name).join(' – ');
}

/** A subscription names the card too, though its days have a code of their own. */
function cardFor({ kolvoCardNumber }: ItemInput, day: string, { id }: User, isOfPartner: boolean) {
  // Looks among the cards on the first day of the product, not on the day of ordering. For a
  // subscription no match is no error: it goes without a card.
  const card = cardsOn(day, id).find(({ cardNumber }) => cardNumber === kolvoCardNumber);
  if (!card && isOfPartner)
    throw badInput("A partner's product goes on a travel card of the customer that holds on its first day.");
  return card;
}

/** One use of an offer becomes one pass. */
function itemFor(input: ItemInput, customer: User): Item {
  const { voucher, traveler, organismNumber } = input;
  const { offer } = offerFor({ ...voucher, traveler: { id: traveler.id }, organismNumber });
  // Each item makes one pass, so a quantity of 2 is refused and two uses need two items.
  if (traveler.id !== customer.id || voucher.quantity !== 1)
    throw badInput('A use is for the customer alone.');
  const terms = readConfiguration(input);
  // The customer pays the b2c part. The b2b and gov parts together are what is covered.
  const splits = input.product.paymentSplits;
  const { product } = offer;
  const between = stopsOf(input, terms);
  return issue(
    {
      product,
      travelClass: terms.travelClass,
      cents: sumOf(splits, 'b2c'),
      covered: sumOf(splits, 'b2b') + sumOf(splits, 'gov'),
      travelDate: dayIn(terms.validityStartDate),
      lastDay: dayIn(terms.validityEndDate),
      route: product.isOfPartner ? undefined : journey,
      subscription: {
        voucherCode: terms.voucherCode,
        offerId: offer.id,
        icon: product.icon,
        journey: between,
        zones: terms.zones,
      },
    },
    customer,
    { travelerCard: cardFor(input, dayIn(terms.validityStartDate), customer, Boolean(product.isOfPartner)) },
  );
}

/**
 * Counts across the whole basket, which itemFor can't, as it sees one item at a time. Two items of
 * an offer with one use left are refused here.
 */
function checkUses(items: ItemInput[]) {
  for (const { voucher, traveler, organismNumber } of items) {
    // An offer without a limit gets the basket's size as its limit, which can't be exceeded.
    const { usesLeft = items.length } = offerFor({ ...voucher, traveler, organismNumber }).offer;
    const isOfThis = (item: ItemInput) =>
      item.voucher.voucherCode === voucher.voucherCode && item.voucher.offerId === voucher.offerId;
    const wanted = items.filter(isOfThis).length;
    if (wanted > usesLeft) throw serviceError('USED_UP', 'The offer has not as many uses left.');
  }
}

/** A partner's product begins within a subscription that the customer has, or buys with it. */
function checkCover(items: Item[], request: Request, customerId: string) {
  const held = ordersOf({ customerId }, request).filter((order) => receivableStatus(order) === 'READY');
  // The basket's own items count as well, so a subscription can cover a partner's product bought
  // with it. Both its first and its last day are included.
  const subscriptions = [...items, ...held.flatMap((order) => order.items)].filter(isSubscription);
  const isCovered = ({ offer: { travelDate } }: Item) =>
    subscriptions.some(({ offer }) => offer.travelDate <= travelDate && travelDate <= offer.lastDay);
  if (!items.every(isCovered))
    throw serviceError('NO_SUBSCRIPTION', 'The customer has no zone subscription on that day.');
}

/** The order of a voucher basket. */
function writeAgreement(order: Order) {
  const written = writeOrder(order);
  const { productOfUse } = situations;
  const items = written.items.map((item, place) => {
    // Matched by place, so writeOrder has to keep the items in the order's own sequence.
    const offer = order.items[place]?.offer;
    return {
      ...item,
      ...writeZones(offer?.subscription?.zones),
      product: productOfUse === 'inFull' ? item.product : null,
      productId: productOfUse === 'missing' ? null : offer?.product.id,
    };
  });
  return { ...written, items };
}

export const zoneOrders: Resolvers = {
  createTrivoOrder: ({ input }: { input?: Input | null }, request) => {
    if (!input || input.items.length === 0) throw badInput('The order has no items.');
    const customer = customerOf(request, input.clientCode);
    stockExamples(customer);
    checkUses(input.items);
    const items = input.items.map((item) => itemFor(item, customer));
    checkCover(items, request, customer.id);
    const cents = items.reduce((sum, { offer }) => sum + offer.cents, 0);
    const wayToPay = productWithId(input.payment.product);
    // A free basket may leave out the way to pay.
    if (cents > 0 && !wayToPay) throw badInput('The order names no way to pay.');

    // The order comes before the page, which needs its payment reference. If the next step is set
    // to missing, the order is open but the answer has no address to pay at.
    const order = openOrder(customer, items, cents);
    const page =
      cents > 0 && wayToPay && situations.nextStep !== 'missing'
        ? openHostedPage(
            {
              merchantReference: order.referenceForPayment,
              amount: cents,
              paymentProductId: wayToPay.id,
              returnUrl: input.payment.returnUri,
            },
            providerOf(request),
          )
        : undefined;
    return {
      orderId: order.id,
      transactionId: order.referenceForPayment,
      paymentRedirectUrl: page,
      createdDateTime: new Date(order.createdAt).toISOString(),
    };
  },
  // The from moment is inclusive, so the createdDateTime of an order finds that order. Without it
  // no order is too old.
  usageAgreementsByParty: ({ partyId, from }: { partyId: string; from?: string | null }, request) =>
    ordersOf({ customerId: partyId }, request)
      .filter(({ items }) => items.some(({ offer }) => offer.subscription))
      .filter(({ createdAt }) => !from || createdAt >= Date.parse(from))
      .reverse()
      .map(writeAgreement),
};
