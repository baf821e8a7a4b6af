/*
 * Runs the payment client against an in-process sandbox, and then against answers made up by the
 * test. fetch is replaced in both cases: askSandbox records each request and passes it to the
 * sandbox, while answerWith gives one fixed body to whatever is asked. Card tests call begin
 * first, since a card is encrypted for the session and payment context that it sets up. The
 * sandbox's ledger tells whether money was taken, independently of what the client was told.
 */
import { answer } from '../../../../sandbox/answer';
import { allPayments, paidAt } from '../../../../sandbox/payments/ledger';
import { testCards } from '../../../../sandbox/payments/testCards';
import { type Situations, setSituations } from '../../../../sandbox/situations';
import { validateInput } from '../effects/validateInput';
import type { CreatePaymentResponse } from '../records';
import { unMaskField } from '../rules/cardFields';
import { isPaymentCancellable } from '../rules/paymentStatus';
import { ingenicoClient } from './ingenicoClient';
import { ingenicoProxy } from './ingenicoProxy';

// Jest's own stand-in gives zeros.
jest.mock('expo-crypto', () => ({ getRandomValues: require('node:crypto').randomFillSync }));

const { api, utils } = ingenicoClient;

let sent: string[] = [];

/**
 * Stands in for the network. Keeping the address and options of each request lets a test search
 * everything that left the client.
 */
async function askSandbox(url: RequestInfo | URL, options?: RequestInit): Promise<Response> {
  sent.push(`${url} ${JSON.stringify(options)}`);
  const response = await answer(new Request(String(url), options));
  // A Response of type error is how the sandbox plays a broken connection. The real fetch rejects
  // with a TypeError then, so this does too.
  if (response.type === 'error') throw new TypeError('Network request failed');
  return response;
}

/**
 * Stays in force until fetch is set again, by the test itself or ahead of the next one. A string
 * goes out as it is, so that an answer can also be something other than JSON.
 */
const answerWith = (body: unknown, status = 200) => {
  globalThis.fetch = async () =>
    new Response(typeof body === 'string' ? body : JSON.stringify(body), { status });
};

async function begin(tokens: string[] = []) {
  const session = await api.session.create({ tokens });
  api.context.set({ amountValue: 1250 });
  return session;
}

beforeEach(async () => {
  globalThis.fetch = askSandbox;
  // Goes straight to the sandbox, and clears the payments and situations that an earlier test may
  // have left there.
  await answer(new Request('http://localhost/reset', { method: 'POST' }));
  sent = [];
});

const order = {
  amountOfMoney: { amount: 1250, currencyCode: 'EUR' },
  references: { merchantReference: 'R1' },
};
const redirectionData = { returnUrl: 'app://payment' };

/**
 * input comes last and so can replace the default product 1, while more adds fields beside the
 * card's own, such as the encrypted input.
 */
const byCard = (input: object, more?: object) =>
  api.payment.create({
    order,
    cardPaymentMethodSpecificInput: { paymentProductId: 1, threeDSecure: { redirectionData }, ...input },
    ...more,
  });

const typed = { cvc: '737', expiryDate: '1299', cardHolderName: 'Zoë Marrow', tokenize: true };

const encipher = async (number: string) =>
  (await utils.encryptPaymentData({ ...typed, cardNumber: unMaskField(number) })).encryptedFields;

const byNewCard = async (number: string = testCards.plain) =>
  byCard({ tokenize: true }, { encryptedCustomerInput: await encipher(number) });

const byRedirect = (paymentProductId: number) =>
  api.payment.create({ order, redirectPaymentMethodSpecificInput: { paymentProductId, redirectionData } });

const statusOf = ({ payment }: CreatePaymentResponse) => api.payment.get({ paymentId: payment?.id ?? '' });

/**
 * Plays the traveller on the provider's page, and answers the address that the page leads back to.
 */
const press = async ({ payment }: CreatePaymentResponse, button: string) =>
  (await (await fetch(`http://localhost/provider/pay/${payment?.id}/${button}`, { method: 'POST' })).json())
    .address;

describe('with the sandbox', () => {
  test('every product has a logo that can be loaded, and the SDK knows it too', async () => {
    const { paymentProducts } = await api.paymentProducts.get(await begin());
    expect(paymentProducts).toHaveLength(9);
    for (const { id, displayHints, fields } of paymentProducts) {
      expect((await fetch(displayHints.logo ?? '')).headers.get('Content-Type')).toBe('image/png');
      expect(await api.paymentProduct.get(id)).toMatchObject({ id, fields });
    }
    expect(await api.accountsOnFile.get()).toEqual([]);
  });

  test('a new card is charged without travelling in the clear, and so is its token later', async () => {
    await begin();
    const { payment, creationOutput } = await byNewCard();
    const token = creationOutput?.token ?? '';
    expect(creationOutput?.isNewToken).toBe(true);
    expect(payment?.paymentOutput).toEqual({
      cardPaymentMethodSpecificOutput: {
        paymentProductId: 1,
        token,
        card: { cardNumber: 'XXXXXXXXXXXX1113', expiryDate: '1299' },
      },
    });
    expect(paidAt('R1')).toBeDefined();
    const number = unMaskField(testCards.plain);
    // Neither the digits nor their hex form may occur in any recorded address or body. The hex
    // form would show a number that was encoded but not encrypted.
    for (const form of [number, Buffer.from(number).toString('hex')]) expect(sent.join()).not.toContain(form);

    // The session reports just the tokens that it can't use, so the one saved a moment ago is
    // missing from the list.
    expect((await begin([token, 'unknown'])).invalidTokens).toEqual(['unknown']);
    expect((await byCard({ token })).payment?.status).toBe('CAPTURED');

    setSituations({ savedCards: 'expired' });
    expect((await begin([token])).invalidTokens).toEqual([token]);
    expect(await byCard({ token })).toEqual({ errors: [{ code: 'UNKNOWN_TOKEN' }] });
  });

  test('a card reads differently each time, and only under the secret of its session', async () => {
    const session = await begin();
    expect(await encipher(testCards.plain)).not.toBe(await encipher(testCards.plain));

    // The card is now encrypted in the name of a session that the sandbox didn't give out. The
    // payment is answered with an error code, whereas the SDK's own product request rejects.
    api.session.set({ ...session, clientSessionId: 'guessed' });
    expect(await byNewCard()).toEqual({ errors: [{ code: 'INVALID_CUSTOMER_INPUT' }] });
    await expect(api.paymentProduct.get(1)).rejects.toMatchObject({
      name: 'INGENICO-ERROR',
      errorType: 'SDK_PAYMENT_PRODUCT',
    });
  });

  // The last column is the status of the payment that comes with the error. A refused card still
  // leaves a rejected payment; an invalid number leaves none.
  test.each([
    [testCards.refused, 'NOT_AUTHORISED', 'REJECTED'],
    ['9771 0000 0000 1114', 'INVALID_CARD', undefined],
  ])('the card %s is not charged: %s', async (number, code, status) => {
    await begin();
    const { errors, payment } = await byNewCard(number);
    expect([errors, payment?.status]).toEqual([[{ code }], status]);
    expect(paidAt('R1')).toBeUndefined();
  });

  test.each([
    ['a redirect method', () => byRedirect(841), 'REDIRECT'],
    ['a card that wants a confirmation', () => byNewCard(testCards.confirmed), 'REDIRECT'],
    ['the bank-app product', () => byCard({ paymentProductId: 3012 }), 'SHOW_FORM'],
  ])('%s waits for the traveller, and can be cancelled until then', async (_, pay, actionType) => {
    await begin();
    const created = await pay();
    expect(created.merchantAction?.actionType).toBe(actionType);
    expect(isPaymentCancellable(created.payment)).toBe(true);
    expect(paidAt('R1')).toBeUndefined();

    expect(await press(created, 'confirm')).toMatch(/^app:\/\/payment/);
    // Too late to count: the page still leads back to the app, but the payment was confirmed first
    // and stays captured.
    expect(await press(created, 'cancel')).toMatch(/^app:\/\/payment/);
    expect(await statusOf(created)).toMatchObject({
      status: 'CAPTURED',
      statusOutput: { statusCategory: 'COMPLETED' },
    });
    expect(paidAt('R1')).toBeDefined();
  });

  test.each<[Situations['payment'], string]>([
    ['refused', 'REJECTED'],
    ['cancelled', 'CANCELLED'],
    ['neverFinal', 'PENDING_APPROVAL'],
  ])('a confirmed payment that is %s takes nothing', async (payment, status) => {
    setSituations({ payment });
    const created = await byRedirect(841);
    await press(created, 'confirm');
    expect(await statusOf(created)).toMatchObject({ status });
    expect(paidAt('R1')).toBeUndefined();
  });

  // In the first three cases the sandbox has taken the money although the client gets no payment
  // back. An answer without payment and errors therefore means that the outcome is unknown, not
  // that the card was refused.
  test.each<[Situations['payment'], number]>([
    ['answerLost', 1],
    ['gatewayPage', 1],
    ['gatewayError', 1],
    ['requestLost', 0],
  ])('%s brings neither a payment nor a refusal, with %i charged', async (payment, charged) => {
    await begin();
    setSituations({ payment });
    // A rejected call becomes an empty answer, so the test holds whether the client throws or
    // answers without a payment.
    const created = await byNewCard().catch((): CreatePaymentResponse => ({}));
    expect([created.payment, created.errors]).toEqual([undefined, undefined]);
    expect(allPayments().filter((taken) => taken.paidAt)).toHaveLength(charged);
  });

  test.each(['answerLost', 'gatewayPage', 'gatewayError'] as const)(
    'the status request fails for %s',
    async (paymentStatus) => {
      const created = await byRedirect(841);
      // Set after the payment was created, so that only the status request is disturbed.
      setSituations({ paymentStatus });
      await expect(statusOf(created)).rejects.toThrow();
    },
  );

  test('the ways to pay on a hosted page have their logos without a session', async () => {
    const { paymentProducts } = await api.paymentProducts.getDirect();
    const logos = paymentProducts.map(({ displayHints }) => fetch(displayHints.logo ?? ''));
    expect((await Promise.all(logos)).map(({ status }) => status)).toEqual(Array(9).fill(200));
  });

  test("a payment's id can't change the query", async () => {
    const { payment } = await byRedirect(841);
    // The id must be encoded as a whole. Otherwise & would start another parameter and # would cut
    // off the rest, and the sandbox would find the payment by the true id in front.
    expect(await api.payment.get({ paymentId: `${payment?.id}&x=#` })).toEqual({
      errors: [{ code: 'UNKNOWN_PAYMENT_ID' }],
    });
  });
});

describe('with odd answers', () => {
  test('an incomplete session is refused, and the SDK keeps the one that it has', async () => {
    const { region: _, ...session } = await begin();
    answerWith({ ...session, clientSessionId: 'other' });
    // toMatch takes a string, so the rejection here is a bare string and not an Error.
    await expect(api.session.create({ tokens: [] })).rejects.toMatch(/^sessionParams are not correct/);

    globalThis.fetch = askSandbox;
    // Works because the first session is still set. Had the one named 'other' been taken over, the
    // sandbox would not know it.
    expect(await api.paymentProduct.get(1)).toBeDefined();
  });

  test('an odd product or field costs only itself, and a missing list is a failure', async () => {
    const session = await begin();
    // A lone bracket is no valid regular expression. The pattern alone is dropped: the field
    // stays, with an empty validator.
    const validators = { regularExpression: { regularExpression: '(' } };
    const fields = [null, { id: 'cvv', dataRestrictions: { isRequired: true, validators } }];
    // Of three products one is left: null and the one with nothing but an id go. The last has its
    // id '1' turned into the number 1, and loses just its null field and its logo.
    answerWith({
      paymentProducts: [null, { id: 5 }, { id: '1', paymentMethod: 'card', displayHints: null, fields }],
    });
    const { paymentProducts } = await api.paymentProducts.get(session);
    expect(paymentProducts).toMatchObject([
      { id: 1, displayHints: { logo: undefined }, fields: [{ id: 'cvv' }] },
    ]);
    expect(paymentProducts[0]?.fields[0]?.dataRestrictions?.validators?.regularExpression).toEqual({});

    answerWith({ errors: [{ code: 'NO_KEY' }] });
    await expect(api.paymentProducts.get(session)).rejects.toThrow('no products');
  });

  test.each([[[]], [null]])(
    'a payment beside the errors %j is one, whatever the HTTP status',
    async (errors) => {
      // The payment decides, not the HTTP status or an empty errors entry. The id 7 becomes '7',
      // the missing statusOutput becomes an empty object, and the null paymentOutput is left out.
      answerWith({ errors, payment: { id: 7, status: 'PAID', paymentOutput: null } }, 500);
      const created = await api.payment.create({});
      expect(created.errors).toBeUndefined();
      expect(created.payment).toEqual({ id: '7', status: 'PAID', statusOutput: {} });
    },
  );

  test('a payment that is laid over its stored record replaces the category, and keeps the output', async () => {
    const created = await byRedirect(841);
    answerWith({ id: created.payment?.id, status: 'CAPTURED' });
    // Spreading works key by key. The status answer has to carry a statusOutput, even an empty
    // one, to replace the old category, and must leave out a missing paymentOutput, as a key set
    // to undefined would wipe the stored one.
    const merged = { id: '', status: '', ...created.payment, ...(await statusOf(created)) };
    expect(isPaymentCancellable(merged)).toBe(false);
    expect(merged.paymentOutput).toEqual(created.payment?.paymentOutput);
  });

  // The first body is readable JSON with a status in it, and is still turned down for its 202; the
  // second has the right HTTP status but is no JSON.
  test.each([
    [202, { status: 'FAILED' }],
    [200, '<h1>Bad gateway</h1>'],
  ])('a hosted payment answered with %i and %j has no status', async (status, body) => {
    answerWith(body, status);
    await expect(ingenicoProxy.getHostedCheckoutStatus({ paymentId: 'mac' })).rejects.toThrow();
  });

  // Messages may end up in logs, so the client gives a fixed text for an unreadable body, and
  // keeps just the code of an error, as a string.
  test('no failure quotes an answer', async () => {
    answerWith('secret-token');
    await expect(api.payment.create({})).rejects.toThrow(/^The payment proxy answered no JSON$/);
    answerWith({ errors: [{ code: 9, message: 'secret-token is unknown' }] });
    expect(await api.payment.create({})).toEqual({ errors: [{ code: '9' }] });
  });
});

test('there is no payment context without an amount', () => {
  expect(() => api.context.set({ amountValue: 0 })).toThrow('"AmountValue" for setPaymentContext');
});

describe("the SDK's check of an input", () => {
  // Months count from zero, so this is the last minute but one of 30 April 2031. The date 0431
  // must still be good then, and 0331 has run out.
  beforeEach(() => jest.useFakeTimers({ now: new Date(2031, 3, 30, 23, 59) }));
  afterEach(() => jest.useRealTimers());

  // The first number passes the Luhn checksum with a sum of 30; with its last two digits swapped
  // the sum is 32, and it fails. Eleven zeros add up to 0, which the checksum alone would let
  // through, so they have to be turned down on other grounds. 1340 fails for its month 13.
  test.each([
    ['cardNumber', '9771000000001113', true],
    ['cardNumber', '9771000000001131', false],
    ['cardNumber', '00000000000', false],
    ['expiryDate', '0431', true],
    ['expiryDate', '0331', false],
    ['expiryDate', '1340', false],
    ['cvv', '7373', true],
    ['cvv', '73', false],
    ['cardholderName', 'Zoë', true],
    ['cardholderName', '123', false],
  ] as const)('%s %s: %s', async (inputType, inputValue, isValid) => {
    expect(await validateInput({ inputType, inputValue })).toEqual({ isValid });
  });
});
