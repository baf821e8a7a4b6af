/*
 * Plays the voucher flows from the code to the travel day: exchanging, claiming, pricing,
 * ordering, paying, activating and cancelling. For an order, offerOf finds an offer among the
 * customer's vouchers, priceOf gets its signed quote, itemOf copies the quote into a basket item
 * and order sends the basket. State lives in the sandbox and is reset before each test, while time
 * moves by letMinutesPass. Whatever a test sets through setSituations has to be set before the
 * call that it should affect.
 */
import { ingenicoProxy } from '@/features/Payments/api/ingenicoProxy';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { SalesResult } from '@/features/Sales/api/salesResult';
import type {
  TrivoCreateOrderRequest,
  TrivoOffer,
  TrivoOrderItemInput,
  TrivoQuote,
  TrivoQuoteInput,
} from '@/features/Sales/records/vouchers';
import { travellers, type User } from '../profile/travellers';
import { sandbox, tokenOf } from '../testKit';
import { exchangeCodes, zoneCodes } from './codes';

/* Asked through the app's own client, so that input, documents, service and readers are seen to agree. */

const [language, today, tomorrow] = ['en', '2031-04-09', '2031-04-10'] as const;
/**
 * The first has vouchers with offers to order from. The second starts with none, so what a claim
 * adds can be compared exactly.
 */
const [customer, other] = [travellers.withVouchers as User, travellers.withoutCard as User];
const salesChannel = 'MOBILE_ANDROID';
const [expiredCard, herCard] = ['7701203358120077', '7701206617940038'];

const jwt = tokenOf(customer);

// Months count from zero in a Date, so this is 9 April at eight in the morning, the same day as
// today above.
beforeEach(async () => {
  await sandbox.reset();
  await sandbox.setOrderClock(new Date(2031, 3, 9, 8));
});

/**
 * A refusal is an answer. A lost answer fails too, but with isRefused false.
 */
const refused = { success: false, isRefused: true };

/**
 * Throws the first error's message, so that a step that fails in the middle of a test tells why.
 */
function dataOf<Data>(result: SalesResult<Data>): Data {
  if (!result.success) throw new Error(result.errors?.[0]?.message);
  return result.data;
}

const vouchersOf = async (user: User) =>
  dataOf(await salesApi.voucher.getTrivoIVouchers(user.id, { language, salesChannel, jwt: tokenOf(user) }));

describe('an exchange voucher', () => {
  type Holder = { firstname?: string; lastname?: string };
  // Only the name can vary. Email, birth date and customer id stay the customer's own, so a
  // refusal for another holder hangs on the name.
  const exchange = (voucherCode: string, { firstname, lastname }: Holder = customer) => {
    const { id: customerId, email, birthdate } = customer;
    const holder = { firstname, lastname, email, birthdate, customerId };
    return salesApi.voucher.exchangevoucher(
      { voucherCode, ...holder, salesChannel, language },
      language,
      jwt,
    );
  };

  test('becomes a free ticket once', async () => {
    // With no seconds to wait the order can be read as READY straight away, without
    // letMinutesPass.
    await sandbox.setSituations({ orderSeconds: 0 });
    const code = exchangeCodes.ticket;
    // The voucher covers the whole price, 1700 of 1700, which is why the order below costs 0.
    expect(await salesApi.voucher.getVoucher(code, language)).toMatchObject({
      data: {
        id: code,
        type: 'EXCHANGE',
        offers: [{ price: { amount: 1700 }, priceCovered: { amount: 1700 } }],
      },
    });
    const { id } = dataOf(await exchange(code));
    expect(dataOf(await salesApi.orders.getById(customer.id, id, { jwt }))).toMatchObject({
      order: { status: 'READY', price: { amount: 0 } },
      receivables: [{ status: 'READY', traveler: { firstname: customer.firstname } }],
    });
    expect(await exchange(code)).toMatchObject(refused);
  });

  test('for somebody is exchanged in their name alone, and one of another kind never', async () => {
    const code = exchangeCodes.issuedToSomebody;
    // This refusal must not use up the code, for the same code is exchanged below in its holder's
    // name.
    expect(await exchange(code)).toMatchObject(refused);
    const voucher = dataOf(await salesApi.voucher.getVoucher(code, language));
    expect(await exchange(code, voucher.holders[0])).toMatchObject({ success: true });
    expect(await exchange(exchangeCodes.ofAnotherKind)).toMatchObject(refused);
  });

  // A zone-subscription code gets the same answer here as an unknown one, though it can be claimed
  // by its own call.
  test.each([
    [exchangeCodes.unknown, /Code kennen wir nicht/],
    [exchangeCodes.alreadyUsed, /schon gegen Fahrkarten/],
    [zoneCodes.free, /Code kennen wir nicht/],
  ])("%s is refused in the traveller's language", async (code, message) => {
    const error = expect.objectContaining({ message: expect.stringMatching(message), category: 'UNKNOWN' });
    expect(await salesApi.voucher.getVoucher(code, 'de')).toEqual({ success: false, error });
  });
});

describe('a zone-subscription voucher', () => {
  // Claims go by default to the traveller without vouchers, with that traveller's own token.
  const claim = (voucherCode: string, user = other) =>
    salesApi.voucher.claimTrivoIvoucher(
      {
        ...{ voucherCode, salesChannel, language, customerId: user.id },
        firstname: user.firstname,
        lastname: user.lastname,
        birthday: user.birthdate,
      },
      tokenOf(user),
    );

  // The clock stands at 9 April, 08:00. A voucher valid to 23:59:59 that day can still be claimed,
  // and one that ended a second before midnight on 8 April can't, although both show ACTIVE. One
  // that begins on 14 April may be claimed ahead of time.
  test.each([
    ['free', { status: 'ACTIVE', alreadyClaimed: false }, true],
    ['endsToday', { status: 'ACTIVE', validity: { to: new Date(2031, 3, 9, 23, 59, 59).getTime() } }, true],
    ['neverEnds', { status: 'ACTIVE', validity: { to: undefined } }, true],
    ['notBegun', { status: 'ACTIVE', validity: { from: new Date(2031, 3, 14).getTime() } }, true],
    ['alreadyClaimed', { status: 'ACTIVE', alreadyClaimed: true }, false],
    ['expired', { status: 'ACTIVE', validity: { to: new Date(2031, 3, 8, 23, 59, 59).getTime() } }, false],
    ['revoked', { status: 'REVOKED' }, false],
    ['consumed', { status: 'CONSUMED' }, false],
  ] as const)('that is called "%s" shows %j, and may be claimed: %s', async (name, voucher, isClaimable) => {
    const code = zoneCodes[name];
    expect(await salesApi.voucher.getTrivoVoucher(code, language)).toMatchObject({ data: voucher });
    expect(Boolean((await claim(code)).success)).toBe(isClaimable);
    // The list shows what the sandbox kept, whatever the claim answered: the one code, or nothing
    // after a refusal.
    expect((await vouchersOf(other)).map(({ voucherCode }) => voucherCode)).toEqual(
      isClaimable ? [code] : [],
    );
  });

  test('whose claim is never answered is claimed all the same, and so is one that was given', async () => {
    await sandbox.setSituations({ redemption: 'answerLost' });
    // The client can't know that the claim went through, so it reports a failure that isn't a
    // refusal. The list below shows the voucher all the same.
    expect(await claim(zoneCodes.free)).toMatchObject({ isRefused: false });
    // Giving passes by the checks of a claim: the expired voucher, which can't be claimed, is
    // listed after the first.
    await sandbox.giveVoucher(other, zoneCodes.expired);
    expect((await vouchersOf(other)).map(({ voucherCode }) => voucherCode)).toEqual([
      zoneCodes.free,
      zoneCodes.expired,
    ]);
  });

  test('that nobody knows is refused with both explanations', async () => {
    // Title and text arrive in one message, joined by a semicolon.
    expect(await salesApi.voucher.getTrivoVoucher(zoneCodes.unknown, 'fr')).toMatchObject({
      error: { message: expect.stringMatching(/^Code inconnu;Nous ne connaissons pas/) },
    });
  });
});

type Choice = { day?: string; zones?: [from: number, to: number] };

const traveler = {
  id: customer.id,
  firstname: customer.firstname,
  lastname: customer.lastname,
  birthdate: customer.birthdate,
};

/**
 * Asks for the vouchers anew at each call, so the quantity is that of the moment. The offer
 * doesn't name its voucher, so the code is added here for the quote and the order.
 */
async function offerOf(productId: string) {
  for (const voucher of await vouchersOf(customer)) {
    const offer = voucher.offers.find(({ product }) => product.id === productId);
    if (offer) return { ...offer, voucherCode: voucher.voucherCode };
  }
  throw new Error(`No offer of ${productId}`);
}

type Offer = TrivoOffer & { voucherCode: string };

/**
 * Zones go as text, and the whole field is left out when none are chosen. The day is the first of
 * the validity, today unless a test says otherwise.
 */
const quoteInput = (
  { offerId, organismNumber, productCatelog, productConfiguration, voucherCode }: Offer,
  { day = today, zones }: Choice = {},
): TrivoQuoteInput => ({
  ...{ offerId, organismNumber, productCatelog, productConfiguration, voucherCode, salesChannel, traveler },
  beginValidityDate: day,
  ...(zones && { tecSpatials: { from: String(zones[0]), to: String(zones[1]) } }),
});

/**
 * For tests that need a price. Those that expect none call the client directly, since a missing
 * quote throws here.
 */
async function priceOf(offer: Offer, choice?: Choice): Promise<TrivoQuote> {
  const quote = await salesApi.voucher.getSelectedTrivoQuote(quoteInput(offer, choice));
  if (!quote) throw new Error('No price');
  return quote;
}

/**
 * What is in more comes last in the product and so replaces the quote's own fields, as first class
 * does with configuration, signature and prices. The quantity stays 1, so two uses take two items.
 */
const itemOf = (
  { voucherCode, offerId, organismNumber }: Offer,
  quote: TrivoQuote,
  more?: object,
): TrivoOrderItemInput => ({
  voucher: { voucherCode, offerId, quantity: 1 },
  product: {
    productCatalogId: quote.productCatalogId,
    productType: quote.productType,
    productConfiguration: quote.productConfiguration,
    paymentSplits: [quote.price],
    signedPricingData: quote.signature,
    ...more,
  },
  traveler,
  organismNumber,
  kolvoCardNumber: herCard,
});

/**
 * The product is the way to pay. It may be left out when the basket costs the customer nothing.
 */
const order = (items: TrivoOrderItemInput[], product?: number) => {
  const payment = { product, returnUri: 'app://payment' };
  const input: TrivoCreateOrderRequest = {
    clientCode: customer.id,
    salesChannel,
    language,
    date: today,
    items,
    payment,
  };
  return salesApi.orders.createTrivo(input, jwt);
};

/**
 * An order made exactly at the given moment counts, so its own createdDateTime finds it and leaves
 * out earlier ones.
 */
const agreementsSince = async (from: string) =>
  dataOf(await salesApi.orders.getUsage(language, jwt, customer, from));

test('a free basket needs no payment, and its subscription is there some seconds later', async () => {
  const offer = await offerOf('TRIVO-FLEX');
  // Two uses of one offer, on two days, in a single order.
  const items = [itemOf(offer, await priceOf(offer)), itemOf(offer, await priceOf(offer, { day: tomorrow }))];
  const { paymentRedirectUrl, createdDateTime } = dataOf(await order(items));
  expect(paymentRedirectUrl).toBeUndefined();
  // Right after ordering there is no agreement yet. It appears once time has passed.
  expect(await agreementsSince(createdDateTime)).toEqual([]);
  await sandbox.letMinutesPass(1);

  const [agreement, ...others] = await agreementsSince(createdDateTime);
  expect(others).toEqual([]);
  expect(agreement?.order.status).toBe('READY');
  const passes = [today, tomorrow].map((beginValidityDate) => ({
    beginValidityDate,
    trivoProduct: { id: 'TRIVO-FLEX' },
  }));
  // At the same moment the passes are PENDING in the agreement and READY among the customer's
  // receivables. The third receivable there, with two days, is a pass that the customer had
  // before.
  expect(agreement?.receivables).toMatchObject(passes.map((pass) => ({ ...pass, status: 'PENDING' })));
  expect(dataOf(await salesApi.receivables.getByCustomer(customer.id, { jwt })).receivables).toMatchObject([
    ...passes.map((pass) => ({ ...pass, status: 'READY', isTrivo: true, product: undefined })),
    { passTickets: [{}, {}] },
  ]);
  // What remains after the two uses just ordered.
  expect((await offerOf('TRIVO-FLEX')).quantity).toEqual({ type: 'LIMITED', value: 1 });
});

// Setting, button, final status and number of agreements. Pressing cancel ends in FAILED even
// where the payment would be accepted, and a payment that stays PENDING brings no agreement.
test.each([
  ['accepted', 'confirm', 'SUCCESS', 1],
  ['refused', 'confirm', 'FAILED', 0],
  ['neverFinal', 'confirm', 'PENDING', 0],
  ['accepted', 'cancel', 'FAILED', 0],
] as const)(
  'the hosted page, set to "%s", ends after "%s" in %s',
  async (payment, button, status, agreements) => {
    await sandbox.setSituations({ payment });
    const offer = await offerOf('NEXT');
    const quote = await priceOf(offer, { zones: [3, 4] });
    // The stops must lie in the quoted zones, in the same order: 301 in zone 3, 402 in zone 4.
    const stops = { tecDeparture: '301', tecDestination: '402' };
    const { createdDateTime, paymentRedirectUrl } = dataOf(await order([itemOf(offer, quote, stops)], 1));
    expect(paymentRedirectUrl).toMatch(/\/provider\/pay\/\w+$/);

    const returned = await sandbox.pressOnPaymentPage(button);
    const [{ returnMac: paymentId } = {}] = await sandbox.readPayments();
    if (button === 'confirm') expect(returned).toContain(`app://payment?RETURNMAC=${paymentId}&`);
    expect(await ingenicoProxy.getHostedCheckoutStatus({ paymentId: String(paymentId) })).toEqual({ status });
    // Time passes in every case, so that no agreement means none is coming and not that it is too
    // early.
    await sandbox.letMinutesPass(1);
    expect(await agreementsSince(createdDateTime)).toHaveLength(agreements);
  },
);

// The second-class part costs the customer nothing, so only the 3400 of the upgrade is left to
// pay.
test('first class is ordered with its own signature and both prices', async () => {
  const offer = await offerOf('TRIVO-FLEX');
  const quote = await priceOf(offer);
  const { upgradeQuote } = quote;
  if (!upgradeQuote?.upgradeprice) throw new Error('No first class');
  const upgrade = {
    productConfiguration: upgradeQuote.productConfiguration,
    signedPricingData: upgradeQuote.signature,
  };
  const paymentSplits = [quote.price, upgradeQuote.upgradeprice];
  // The upgrade's signature covers both prices. Sent with the first alone it no longer matches,
  // and the order is refused.
  expect(await order([itemOf(offer, quote, { ...upgrade, paymentSplits: [quote.price] })])).toMatchObject(
    refused,
  );
  dataOf(await order([itemOf(offer, quote, { ...upgrade, paymentSplits })], 1));
  expect((await sandbox.readOrders()).at(-1)).toMatchObject({
    cents: 3400,
    receivables: [{ travelClass: 'FIRST' }],
  });
});

// Each row but the last spoils an order for zones 3 and 4. In 'other stops' the pair is turned
// round, 401 to 301, which gives zones 4 and 3, so direction counts. The two card rows name stops
// that fit, which leaves the card as the reason to refuse.
test.each<[string, (offer: Offer, quote: TrivoQuote) => TrivoOrderItemInput[]]>([
  [
    'a changed price',
    (offer, quote) => [
      itemOf(offer, { ...quote, price: { ...quote.price, b2c: { amount: 1, currency: 'EUR' } } }),
    ],
  ],
  [
    'a changed day',
    (offer, quote) => [
      itemOf(offer, {
        ...quote,
        productConfiguration: quote.productConfiguration?.replaceAll(today, tomorrow),
      }),
    ],
  ],
  ['other stops', (offer, quote) => [itemOf(offer, quote, { tecDeparture: '401', tecDestination: '301' })]],
  [
    "another's card",
    (offer, quote) => [
      { ...itemOf(offer, quote, { tecDeparture: '301', tecDestination: '401' }), kolvoCardNumber: '1' },
    ],
  ],
  [
    'a card that has expired',
    (offer, quote) => [
      {
        ...itemOf(offer, quote, { tecDeparture: '301', tecDestination: '401' }),
        kolvoCardNumber: expiredCard,
      },
    ],
  ],
  ["another's voucher", (offer, quote) => [itemOf({ ...offer, voucherCode: zoneCodes.free }, quote)]],
  ['nothing', () => []],
])('an order with %s is refused', async (_, itemsOf) => {
  const offer = await offerOf('NEXT');
  expect(await order(itemsOf(offer, await priceOf(offer, { zones: [3, 4] })), 1)).toMatchObject(refused);
});

test("a partner's product is sold for a day on which there is a subscription, be it in the same order", async () => {
  const usedOn = async (productId: string, day: string) => {
    const offer = await offerOf(productId);
    return itemOf(offer, await priceOf(offer, { day }));
  };
  // The customer's own subscription still covers 1 May, but not 2 May.
  expect(await order([await usedOn('CITYNET', '2031-05-01')], 1)).toMatchObject({ success: true });
  const afterwards = await usedOn('CITYNET', '2031-05-02');
  expect(await order([afterwards], 1)).toMatchObject(refused);
  // The item that was just refused goes through unchanged once a subscription starting that day is
  // beside it, so the refusal didn't use it up.
  const both = [afterwards, await usedOn('TRIVO-FLEX', '2031-05-02')];
  expect(await order(both, 1)).toMatchObject({ success: true });
});

// No zones for a product that needs them, zones 3 and 5 that aren't neighbours, and a day before
// today.
test.each<[string, Choice]>([
  ['NEXT', {}],
  ['NEXT', { zones: [3, 5] }],
  ['TRIVO-FLEX', { day: '2031-04-08' }],
])('%s has no price for %j', async (productId, choice) => {
  expect(
    await salesApi.voucher.getSelectedTrivoQuote(quoteInput(await offerOf(productId), choice)),
  ).toBeUndefined();
});

describe('a day of the subscription', () => {
  // Takes the first receivable and reads it afresh at every call, so that the days left and the
  // tickets are current.
  async function subscription() {
    const [pass] = dataOf(await salesApi.receivables.getByCustomer(customer.id, { jwt })).receivables;
    if (!pass?.orderId) throw new Error('No subscription');
    return { ...pass, orderId: pass.orderId };
  }
  const activate = async (travelDate: string) =>
    salesApi.receivables.activateUsage({ jwt, language, travelDate, id: (await subscription()).id });
  const cancel = async (id = '') =>
    salesApi.orders.cancelDayTrip(id, (await subscription()).orderId, language, jwt);
  const daysLeft = async () => (await subscription()).amountOfActivationsLeft;

  // A day that is today can be cancelled after 4 minutes but no longer after 6. For tomorrow 6
  // minutes is no obstacle.
  test.each([
    [today, 4, true],
    [today, 6, false],
    [tomorrow, 6, true],
  ])('%s, cancelled after %i minutes: %s', async (travelDate, minutes, isCancelled) => {
    const before = await daysLeft();
    const [day, ...others] = dataOf(await activate(travelDate));
    expect(others).toEqual([]);
    expect(day).toMatchObject({
      type: 'PASS_TICKET',
      productId: 'TRIVO-FLEX',
      status: 'PENDING',
      travelerCard: { cardNumber: herCard },
    });
    // The day is taken off at activation, while it is still PENDING.
    expect(await daysLeft()).toBe(Number(before) - 1);
    expect(await activate(travelDate)).toMatchObject({
      errors: [{ message: expect.stringMatching(/already activated/) }],
    });

    await sandbox.letMinutesPass(minutes);
    expect(Boolean((await cancel(day?.id)).success)).toBe(isCancelled);
    // Cancelling gives the day back: from 6 to 5, then to 6 again, or it stays at 5.
    expect(await daysLeft()).toBe(Number(before) - (isCancelled ? 0 : 1));
    // A cancelled day stays in the list with its new status.
    expect((await subscription()).passTickets.at(-1)).toMatchObject({
      id: day?.id,
      status: isCancelled ? 'CANCELED' : 'READY',
    });
  });

  test('is refused with a reason where that is set, be it activated or cancelled', async () => {
    // Activated before the refusals are set, or there would be no day to cancel.
    const [day] = dataOf(await activate(today));
    await sandbox.setSituations({ activation: 'refused', cancellation: 'refused' });
    const reason = { errors: [{ message: expect.stringMatching(/contact your employer/) }] };
    expect(await activate(tomorrow)).toMatchObject(reason);
    expect(await cancel(day?.id)).toMatchObject(reason);
  });
});

test("the partner's stops are all, or those within reach of a departure", async () => {
  const zonesOf = async (departure?: number) => {
    const stops = await salesApi.getTECStops(language, departure);
    // A Set keeps the order of first appearance, so the zones come out ascending.
    return [...new Set(stops.map(({ zone }) => zone))];
  };
  // One zone for each of the 24 towns. Stop 101 lies in zone 1, which has a neighbour on one side
  // only, and 505 in zone 5, which has two.
  expect(await zonesOf()).toHaveLength(24);
  expect(await zonesOf(101)).toEqual([1, 2]);
  expect(await zonesOf(505)).toEqual([4, 5, 6]);
});
