/*
 * Tests ordering from the quote to the issued ticket: payment, failure, time-out, cancellation,
 * refusals and who may see what, and at the end the QR picture by itself. Most tests turn quotes
 * into an order's input with inputFor, send it with create, pay through the ledger, and read the
 * outcome back with statusOf. Time stands still unless a test moves it, so the seconds between
 * these steps are exact. Each test starts from a reset sandbox whose orders live on a morning in
 * 2031.
 */
import { inflateSync } from 'node:zlib';
import { basketItem } from '@catalogue/examples/quotes';
import { encode } from 'uqr';
import { createOrderInputReducer } from '@/features/BuyTicket/rules/order';
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { CreateOrderInput, Order } from '@/features/Sales/records/orders';
import type { Quote } from '@/features/Sales/records/products';
import { stations } from '../network/stations';
import { endPayment, openPayment } from '../payments/ledger';
import { travellers, type User } from '../profile/travellers';
import { sandbox, tokenOf } from '../testKit';
import { qrPicture } from './qrPicture';

/* Asked through the app's own client, so that payload, documents, service and readers are seen to agree. */

const [language, travelDate] = ['en', '2031-04-09'] as const;
/**
 * Months count from 0, so 3 is April. It is eight o'clock in the machine's own time zone.
 */
const morning = new Date(2031, 3, 9, 8).getTime();
const buyer = travellers.withTwoCards;
const herCard = '7701201173850094';

const asker = (user: User = buyer) => ({ language, jwt: tokenOf(user) });

beforeEach(async () => {
  // The machine's clock must be fixed before the orders' clock is set, because setOrderClock keeps
  // only the difference between the two. Later steps of the mocked clock then move the orders'
  // clock by as much.
  jest.spyOn(Date, 'now').mockReturnValue(new Date(2026, 0, 5).getTime());
  await sandbox.reset();
  // Comes after the reset, since resetOrders puts the orders' clock back to the machine's.
  await sandbox.setOrderClock(morning);
});
afterEach(() => jest.restoreAllMocks());

/**
 * Adds to the mocked time, so calls add up: 60, 3 and 1 seconds leave the clock 64 seconds on.
 */
const letSecondsPass = (seconds: number) =>
  jest.mocked(Date.now).mockReturnValue(Date.now() + seconds * 1000);

/**
 * Throws for every falsy value, so it suits objects and lists but not a number that may be 0.
 */
function found<Value>(value: Value | null | undefined): Value {
  if (!value) throw new Error('Not found');
  return value;
}

async function quoteOf(productId: string): Promise<Quote> {
  // The service knows a station by its code without the first two characters, as idOf in the
  // locations cuts it.
  const [departureId, destinationId] = [stations['Oskavell-Noord'], stations.Zevrany].map(({ code }) =>
    code.slice(2),
  );
  const quotes = await salesApi.quotes({ language, travelDate, departureId, destinationId });
  return found(quotes.find(({ product }) => product.id === productId));
}

async function parkingAt(name: string): Promise<Quote> {
  const carParks = await salesApi.getStalloLocations({ language, startDate: travelDate });
  const { id } = found(carParks.find((carPark) => carPark.name === name));
  const [quote] = await salesApi.getStalloQuotes({ language, startDate: travelDate, locationId: id });
  // The order names the car park by its departureId, which parkingFor looks up, so it is added to
  // the quote here.
  return { ...found(quote), departureId: id };
}

/**
 * The total is the sum of the quoted prices. Tests of refusals change the finished input, or a
 * quote before it gets here.
 */
function inputFor(quotes: Quote[], cardNumber = herCard) {
  const basket = quotes.map((quote) => basketItem(quote, { firstname: 'Anne Lies', lastname: 'Torm' }));
  const total = quotes.reduce((sum, { price }) => sum + price.amount, 0);
  return createOrderInputReducer(basket, found(formatUserFromJWT(tokenOf(buyer)).user), total, cardNumber);
}

const create = (input: CreateOrderInput) => salesApi.orders.create(input, language, tokenOf(buyer));

const orderOne = async (productId = '000') =>
  found((await create(inputFor([await quoteOf(productId)]))).data).order;

/**
 * Stands in for the customer at the payment page. The ledger finds a payment by its merchant
 * reference, so this has to be the order's referenceForPayment, or awaitPayment would never see
 * it.
 */
function pay({ referenceForPayment: merchantReference = '', price }: Order) {
  const wish = { amount: found(price).amount, currencyCode: 'EUR', paymentProductId: 1, returnUrl: '' };
  endPayment(openPayment({ merchantReference, ...wish }), 'CAPTURED');
}

/** The order's status, then that of each of its receivables. */
async function statusOf({ id }: Order) {
  // Looking is not neutral: orders are brought up to date when they are read, so a status may
  // change with this very call.
  const { order, receivables } = found((await salesApi.orders.getById(buyer.id, id, asker())).data);
  return [order, ...receivables].map(({ status }) => status).join(' ');
}

test('a ticket, a pass and a car park are ordered, and issued to the buyer some seconds after the payment', async () => {
  const input = inputFor([await quoteOf('000'), await quoteOf('DP1'), await parkingAt('Quelmar')]);
  const { order, receivables } = found((await create(input)).data);
  expect(order).toMatchObject({
    creationDateTime: morning,
    customer: { id: buyer.id },
    price: { amount: input.price, currency: 'EUR' },
    items: input.items.map(({ productId, price }) => ({
      product: { id: productId },
      price: { amount: price },
    })),
  });
  expect(receivables.map(({ base64 }) => base64)).toEqual([undefined, undefined, undefined]);

  letSecondsPass(60);
  pay(order);
  letSecondsPass(3);
  // One word for the order and one for each of its three receivables. Three seconds after the
  // payment is still too early, and the fourth completes it.
  expect(await statusOf(order)).toBe('PENDING PENDING PENDING PENDING');
  letSecondsPass(1);
  expect(await statusOf(order)).toBe('READY READY READY READY');

  const issued = {
    orderId: order.id,
    traveler: { id: buyer.id, firstname: 'Anne Lies', lastname: 'Torm' },
    beginValidityDateTime: new Date(2031, 3, 9).getTime(),
  };
  // The ticket runs from a station in the capital to one outside, so the zone is shown as its
  // departure while inputDeparture keeps the station. The card was sent with the order, but only
  // the parking ticket carries it. The customer's list comes without the pictures, which the
  // receivables of a single order have.
  expect((await salesApi.receivables.getByCustomer(buyer.id, asker())).data?.receivables).toMatchObject([
    {
      ...issued,
      base64: undefined,
      departure: { name: 'Zone Oskavell' },
      inputDeparture: { name: 'Oscavelle-Nord' },
    },
    { ...issued, type: 'PASS', amountOfActivationsLeft: 12, travelerCard: undefined },
    {
      ...issued,
      type: 'STALLO_TICKET',
      departure: { name: 'Quelmar' },
      travelerCard: { cardNumber: herCard },
    },
  ]);
  expect((await salesApi.receivables.getByOrder(order.id, buyer.id, asker())).data).toMatchObject(
    receivables.map(({ id }) => ({ id, ...issued, base64: expect.stringMatching(/^iVBORw0KGgo/) })),
  );
  // The change is dated when it fell due, not when somebody looked: 60 seconds until the payment
  // and 4 until the tickets.
  expect((await salesApi.orders.getByCustomer(buyer.id, asker())).data).toMatchObject([
    { id: order.id, status: 'READY', lastUpdateDateTime: morning + 64_000 },
  ]);
});

// Each row gives the situation, then the statuses right after the payment and those an hour later.
// With ticketsLate the receivable is listed as pending until lateTickets, 20 seconds, have gone
// by; with ticketsListedLate it is missing until then, hence the single READY.
test.each([
  ['ready', 'READY READY', 'READY READY'],
  ['staysPending', 'PENDING PENDING', 'PENDING PENDING'],
  ['failsAfterPayment', 'FAILED FAILED', 'FAILED FAILED'],
  ['fulfilled', 'FULFILLED READY', 'FULFILLED READY'],
  ['closed', 'CLOSED FAILED', 'CLOSED FAILED'],
  ['cancelled', 'CANCELED CANCELED', 'CANCELED CANCELED'],
  ['ticketsLate', 'READY PENDING', 'READY READY'],
  ['ticketsListedLate', 'READY', 'READY READY'],
] as const)(
  'in the situation %s a paid order is %s, and an hour later %s',
  async (situation, first, later) => {
    // With no seconds to wait, a paid order falls due at the moment of its payment, so the first
    // look already finds the outcome.
    await sandbox.setSituations({ order: situation, orderSeconds: 0 });
    const order = await orderOne();
    pay(order);
    expect(await statusOf(order)).toBe(first);
    await sandbox.letMinutesPass(60);
    expect(await statusOf(order)).toBe(later);
  },
);

test('a failed order can be put right, and a code is drawn once it is asked for', async () => {
  await sandbox.setSituations({ order: 'failsAfterPayment', orderSeconds: 0 });
  const order = await orderOne();
  pay(order);
  expect(await statusOf(order)).toBe('FAILED FAILED');
  // The order itself turns READY at the next look, as advance lets a failed one do in this
  // situation only.
  await sandbox.setSituations({ order: 'putRight', codeSeconds: 20 });
  const readCode = async () =>
    (await salesApi.receivables.getByOrder(order.id, buyer.id, asker())).data?.[0]?.base64;
  // This first reading is also the request that starts the 20 seconds. Without it the wait below
  // would not bring a code.
  expect(await readCode()).toBeUndefined();
  letSecondsPass(20);
  expect(await readCode()).toEqual(expect.any(String));
});

test('while nobody looks, a free and a paid order get ready and an unpaid one times out, for good', async () => {
  // Product 097 costs nothing, so its order counts as paid from the start and needs no call of
  // pay.
  const [free, paid, unpaid] = [await orderOne('097'), await orderOne(), await orderOne()];
  pay(paid);
  await sandbox.letMinutesPass(60);
  // An hour is past the 20 minutes that timeToPay allows. awaitPayment compares the time of the
  // payment with the deadline, so this one comes too late although nobody has looked at the order
  // in between.
  pay(unpaid);
  const all = () => Promise.all([free, paid, unpaid].map(statusOf));
  expect(await all()).toEqual(['READY READY', 'READY READY', 'TIMEDOUT FAILED']);
  // None of the three is open any more, so neither the new situation nor the long wait may touch
  // them.
  await sandbox.setSituations({ order: 'failsAfterPayment', orderSeconds: 9999 });
  expect(await all()).toEqual(['READY READY', 'READY READY', 'TIMEDOUT FAILED']);
});

test('a paid order is cancelled as readily as any, and its ticket is void', async () => {
  const order = await orderOne();
  pay(order);
  // Long enough for the tickets to be ready, so it is a finished order that gets cancelled.
  letSecondsPass(10);
  const input = {
    orderId: order.id,
    orderIdForPaymentProvider: order.referenceForPayment,
    salesAmount: order.price?.amount,
    customerId: buyer.id,
  };
  expect((await salesApi.orders.cancel(input, language, tokenOf(buyer))).data).toMatchObject({
    order: { status: 'CANCELED' },
    receivables: [{ status: 'CANCELED', base64: undefined }],
  });
  expect(await sandbox.readOrders()).toMatchObject([{ status: 'CANCELED', cancellations: 1 }]);
});

// Each row pairs the message expected with an input that is wrong in one respect. 12 April 2031 is
// a Saturday, so the weekend fare no longer matches the price quoted for the Wednesday. Without a
// destination there is no route, and so no offer for a ticket.
test.each<[RegExp, (ticket: Quote) => CreateOrderInput | Promise<CreateOrderInput>]>([
  [/The items cost/, (ticket) => ({ ...inputFor([ticket]), price: 1 })],
  [/"000" costs/, (ticket) => inputFor([{ ...ticket, travelDate: '2031-04-12' }])],
  [/not sold like that/, (ticket) => inputFor([{ ...ticket, destination: undefined }])],
  [/no items/, () => inputFor([])],
  [/not that customer's/, (ticket) => ({ ...inputFor([ticket]), customerId: travellers.withOneCard.id })],
  [/travel card/, async () => inputFor([await parkingAt('Quelmar')], '7701204458310027')],
  [/is full/, async () => inputFor([await parkingAt('Lunèvra')])],
])('an order is refused with %s', async (reason, inputWith) => {
  const refusal = await create(await inputWith(await quoteOf('000')));
  expect(refusal).toMatchObject({ isRefused: true, errors: [{ message: expect.stringMatching(reason) }] });
  // A refusal must leave nothing behind, not even a pending order.
  expect(await sandbox.readOrders()).toEqual([]);
});

test("nobody sees another's orders", async () => {
  const { id } = await orderOne();
  const other = travellers.withOneCard;
  // Asking for one's own list is allowed and gives an empty one. The next call names a foreign
  // order, and the last a foreign customer; both fail.
  expect(await salesApi.orders.getByCustomer(other.id, asker(other))).toEqual({ success: true, data: [] });
  expect(await salesApi.orders.getById(other.id, id, asker(other))).toMatchObject({ success: false });
  expect(await salesApi.receivables.getByCustomer(buyer.id, asker(other))).toMatchObject({ success: false });
});

test('a QR picture shows the dots of its text', () => {
  const png = Buffer.from(qrPicture('a ticket'), 'base64');
  // In a PNG the width stands at byte 16, after the signature and the length and type of the first
  // chunk.
  const side = png.readUInt32BE(16);
  // The 4 skips the chunk's type. The compressed stream marks its own end, so the bytes that
  // follow it do no harm.
  const pixels = inflateSync(png.subarray(png.indexOf('IDAT') + 4));
  const isDark = (x: number, y: number) => pixels[8 * y * (side / 8 + 1) + 1 + x] === 0;
  // The error correction and border must equal those of the picture, or the dots would differ.
  const { data: dots, size } = encode('a ticket', { ecc: 'M', border: 4 });
  expect(side).toBe(8 * size);
  expect(dots.map((row, y) => row.map((_, x) => isDark(x, y)))).toEqual(dots);
});
