import { idTokenWith } from '@/../catalogue/examples/idTokens';
import { salesApi } from './salesApi';

const send = jest.spyOn(globalThis, 'fetch');
const answerWith = (body: object, status = 200) =>
  send.mockImplementation(async () => Response.json(body, { status }));

const jwt = idTokenWith();
const { voucher: vouchers, orders, receivables } = salesApi;

const listed = () => vouchers.getTrivoIVouchers('ada', { salesChannel: 'MOBILE_IOS', jwt });

test('a bad voucher costs only itself, and an odd field of an offer that field', async () => {
  const odd = {
    offerId: 7,
    quantity: null,
    product: null,
    price: { amount: '1.5' },
    endValidityDate: 'soon',
  };
  const trivoVaouchers = [
    null,
    { status: 'ACTIVE' },
    { voucherCode: 'A', validity: null, offers: [null, odd] },
  ];
  answerWith({ data: { trivoVaouchers }, errors: [{ message: 'One voucher could not be read.' }] });
  expect(await listed()).toMatchObject({
    data: [
      {
        voucherCode: 'A',
        status: '',
        alreadyClaimed: false,
        offers: [{ offerId: '7', quantity: {}, product: { name: '' }, price: undefined }],
      },
    ],
  });
});

test.each([
  ['is an empty one', [], { success: true, data: [] }],
  ['beside an error is a failure', [{ message: 'Out of order.' }], { success: false }],
])('a missing list of vouchers %s', async (_, errors, result) => {
  answerWith({ data: { trivoVaouchers: null }, errors });
  expect(await listed()).toMatchObject(result);
});

test.each([
  [
    'an unknown code',
    () => answerWith({ data: { trivoVaoucher: null } }),
    { category: 'NO_DATA_RETURN', httpStatusCode: 0 },
  ],
  ['a service out of order', () => answerWith({}, 503), { category: 'NETWORK_ERROR', httpStatusCode: 503 }],
  [
    'no connection',
    () => send.mockRejectedValue(new TypeError('Network request failed')),
    { category: 'NETWORK_ERROR', httpStatusCode: 0 },
  ],
])('a look-up tells %s apart', async (_, arrange, error) => {
  arrange();
  expect(await vouchers.getTrivoVoucher('A', 'en')).toMatchObject({ success: false, error });
});

test.each([
  ['getVoucher', 'It has been used.'],
  ['getTrivoVoucher', 'Used;It has been used.'],
] as const)("%s passes on the service's explanation as %j", async (lookUp, message) => {
  const extensions = { details: { en: 'Used' }, extraDetails: { en: 'It has been used.' } };
  answerWith({ data: null, errors: [{ message: 'USED', extensions }] });
  expect(await vouchers[lookUp]('A', 'en')).toMatchObject({ error: { message } });
  expect(await vouchers[lookUp]('A', 'fr')).toMatchObject({ error: { category: 'NO_DATA_RETURN' } });
});

const price = (b2c: unknown) => ({ component: 'PRODUCT', b2b: { amount: 500, currency: 'EUR' }, b2c });

test.each([
  [null, undefined],
  [{ amount: null, currency: 'EUR' }, undefined],
  [
    { amount: 0, currency: 'EUR' },
    { price: { b2c: { amount: 0 }, gov: { amount: 0 } }, upgradeQuote: undefined },
  ],
])('a quote whose customer pays %j reads as %j', async (b2c, quote) => {
  answerWith({ data: { trivoQuote: { price: price(b2c), upgradeQuote: { price: null } } } });
  const read = await vouchers.getSelectedTrivoQuote(
    {} as Parameters<typeof vouchers.getSelectedTrivoQuote>[0],
  );
  if (quote) expect(read).toMatchObject(quote);
  else expect(read).toBeUndefined();
});

test('an order without its time is followed from when it was sent', async () => {
  jest.useFakeTimers({ now: Date.UTC(2031, 3, 9) });
  answerWith({ data: { result: { orderId: 'order', paymentRedirectUrl: '' } } });
  expect(await orders.createTrivo({} as Parameters<typeof orders.createTrivo>[0], jwt)).toMatchObject({
    data: { paymentRedirectUrl: undefined, createdDateTime: '2031-04-09T00:00:00.000Z' },
  });
  jest.useRealTimers();
});

test('a day that tells little is kept as long as it has an id, and counts as pending', async () => {
  const day = { id: 'day', productId: 'TRIVO', passTickets: null };
  answerWith({ data: { activateusageAgrement: [day, { productId: 'TRIVO' }] } });
  expect(
    await receivables.activateUsage({ jwt, id: 'pass', travelDate: '2031-04-09', language: 'en' }),
  ).toMatchObject({
    data: [{ id: 'day', status: 'PENDING' }],
  });
});
