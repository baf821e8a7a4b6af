import { idTokenWith } from '@/../catalogue/examples/idTokens';
import { buildValues } from '@/config/buildValues';
import { salesApi } from './salesApi';

let mockHasVouchers = false;
jest.mock('@/config/settings', () => ({
  ...jest.requireActual('@/config/settings'),
  isTrivoIndustrializationEnabled: () => mockHasVouchers,
}));

const send = jest.spyOn(globalThis, 'fetch');
const answerWith = (body: object) => send.mockImplementation(async () => Response.json(body));
const lastSent = () => JSON.parse(String(send.mock.lastCall?.[1]?.body));

const jwt = idTokenWith();
const product = { id: '000', name: 'Standard ticket' };

async function receivablesFor(receivables: unknown[]) {
  answerWith({ data: { receivables }, errors: [{ message: 'One field could not be read.' }] });
  return (await salesApi.receivables.getByCustomer('ada', { jwt })).data?.receivables;
}

test('odd fields, and errors beside the data, cost no ticket', async () => {
  const odd = {
    id: 7,
    type: 'NEW_KIND',
    status: null,
    base64: 'picture',
    product: { id: null },
    traveler: [],
    departure: 'Quelmar',
    beginValidityDateTime: 'soon',
    endValidityDateTime: '2031-04-09T21:59:59Z',
    passTickets: null,
    order: { id: 'order' },
  };
  expect(await receivablesFor([null, odd, { ticketNumber: '123', product }])).toEqual([
    {
      id: '7',
      status: 'PENDING',
      base64: 'picture',
      product: { id: '', name: '' },
      endValidityDateTime: Date.UTC(2031, 3, 9, 21, 59, 59),
      passTickets: [],
      orderId: 'order',
    },
    expect.objectContaining({ id: '123' }),
  ]);
});

const passWith = (...passTickets: unknown[]) => ({ id: 'pass', product, passTickets });

test.each<[string, boolean, unknown[], unknown[]]>([
  ['all that there is', false, [passWith({ id: 'ride' }), { ticketNumber: '1' }], []],
  ['null in place of a ticket', true, [passWith(), null], []],
  ['null in place of a ride', true, [passWith(null, { id: 'ride' })], []],
  ['a ticket that has neither id nor number', true, [passWith(), { product }], []],
  ['errors beside it', true, [passWith()], [{ message: 'Not all could be read.' }]],
])('a list of all tickets with %s has gaps: %s', async (_, hasGaps, receivables, errors) => {
  answerWith({ data: { receivables }, errors });
  expect((await salesApi.receivables.getByCustomer('ada', { jwt })).data?.hasGaps).toBe(hasGaps);
});

test.each([
  ['2031-04-09T08:00:00+05:30', 330],
  ['2031-04-09T08:00:00.000-0300', -180],
  ['2031-04-09T08:00:00Z', 0],
  ['2031-04-09T08:00:00', undefined],
])('what was bought at %s keeps the clock of that place, in minutes: %s', async (issuingDateTime, offset) => {
  expect((await receivablesFor([{ id: 'a', product, issuingDateTime }]))?.[0]?.issuingOffset).toBe(offset);
});

test("an order's receivables come beside it and belong to it, and an item outlives its product", async () => {
  answerWith({
    data: { orders: { id: 'order', items: [{ product: null }], receivables: [{ id: 'a', product }] } },
  });
  expect((await salesApi.orders.getById('ada', 'order', { jwt })).data).toEqual({
    order: { id: 'order', status: 'PENDING', items: [{ product: { id: '', name: '' } }] },
    receivables: [expect.objectContaining({ id: 'a', orderId: 'order' })],
  });
  expect(lastSent().variables).toEqual({ customerId: 'ada', orderId: 'order', language: 'en' });
});

test.each([
  [
    'null in place of the answer',
    () => answerWith({ data: { orders: null, receivables: null, result: null } }),
  ],
  ['errors alone', () => answerWith({ errors: [{ message: 'Refused.' }] })],
  ['no connection', () => send.mockRejectedValue(new TypeError('Network request failed'))],
])('%s is a failure, never an empty list', async (_, arrange) => {
  arrange();
  const results = await Promise.all([
    salesApi.orders.getByCustomer('ada', { jwt }),
    salesApi.orders.getById('ada', 'order', { jwt }),
    salesApi.receivables.getByCustomer('ada', { jwt }),
    salesApi.receivables.getByOrder('order', 'ada', { jwt }),
  ]);
  expect(results.map(({ success }) => success)).toEqual(Array(4).fill(false));
});

const errors = [{ message: 'No.' }];
const nothing = { result: null };

test.each<[string, () => Promise<Response>, boolean]>([
  ['errors', async () => Response.json({ errors }), true],
  ['errors beside nothing', async () => Response.json({ data: nothing, errors }), true],
  ['a 400 without a word', async () => new Response('', { status: 400 }), true],
  ['a 401 of the gateway', async () => Response.json({ errors: 'Expired' }, { status: 401 }), true],
  ['nothing', async () => Response.json({ data: nothing }), false],
  ['a 408', async () => new Response('', { status: 408 }), false],
  ['a 503 that names errors', async () => Response.json({ errors }, { status: 503 }), false],
  ['a 500 beside nothing', async () => Response.json({ data: nothing, errors }, { status: 500 }), false],
  ['half an answer', async () => new Response('{"data":'), false],
  ['a connection that broke', () => Promise.reject(new TypeError('Network request failed')), false],
])('a change that is answered by %s is refused: %s', async (_, answer, isRefused) => {
  send.mockImplementation(answer);
  const result = await salesApi.orders.cancel({ orderId: 'order' }, 'nl', jwt);
  expect(result).toMatchObject({ success: false, isRefused });
});

test.each([
  { release: 'TRUE', afar: true, hasZones: true },
  { release: 'TRUE', afar: false, hasZones: true },
  { release: 'FALSE', afar: true, hasZones: true },
  { release: 'FALSE', afar: false, hasZones: false },
])(
  'with vouchers $release in the release, and $afar from afar at first, zone subscriptions are asked for: $hasZones',
  async ({ release, afar, hasZones }) => {
    answerWith({ data: { receivables: [] } });
    jest.replaceProperty(buildValues, 'TRIVO_INDUSTRIALIZATION_ENABLED', release);
    await jest.isolateModulesAsync(async () => {
      const { receivables } = (require('./salesApi') as { salesApi: typeof salesApi }).salesApi;
      // Expo, loaded anew, brings a fetch of its own.
      Object.assign(globalThis, { fetch: send });
      for (mockHasVouchers of [afar, !afar]) {
        await receivables.getByCustomer('ada', { jwt });
        expect(/trivo|TecZone|label/i.test(lastSent().query)).toBe(hasZones);
      }
    });
  },
);
