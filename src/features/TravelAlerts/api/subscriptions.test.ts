/*
 * Runs the subscription calls from the app's records down to `fetch`, which is the one step of the
 * request that is replaced. Each case first sets the service's answer, then makes a call, then
 * compares both the result and the request that went out. The fixtures build on each other: a
 * trip, the body it should be sent as, that body as the service returns it, and the record read
 * from it.
 */
import { plannedOn } from '@catalogue/examples/subscriptions';
import { leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { JourneyType } from '@/features/RoutePlanner/records';
import { getDepartureAndDestinationFromTrip } from '@/features/RoutePlanner/rules/legs';
import type { WeekPlanning } from '../records';
import { buildSubscription } from './buildSubscription';
import {
  createSubscription,
  deleteSubscription,
  getAllSubscriptions,
  updateSubscription,
} from './subscriptions';
import { readSubscription } from './wireForm';

// A fixed host lets the cases compare whole addresses.
jest.mock('@/config/secretSettings', () => ({ getTravelAlertsHost: () => 'https://alerts.test/v1' }));
// Only the device id is replaced, as the real one would differ from the `deviceId` expected in the
// body; the rest of the module stays real.
jest.mock('@/platform/device', () => ({
  ...jest.requireActual('@/platform/device'),
  uniqueId: async () => 'phone 1',
}));

const stop = (name: string) => station(name, { extId: `code ${name}` });
/**
 * The walk and the bus are there to be left out: of the four legs only trains 11 and 22 may reach
 * the body. The walk still counts for the ends, so the departure is the street address, which has
 * no code.
 */
const trip = tripOf(
  [
    ownWay(JourneyType.WALK, station('Mill Lane 4', { extId: null }), stop('A')),
    leg('11', stop('A'), stop('B')),
    leg('7', stop('B'), stop('C'), { type: JourneyType.BUS }),
    leg('22', stop('C'), stop('D')),
  ],
  { ctxRecon: 'context' },
);

const sent = {
  name: 'Travel Alert test',
  enabled: true,
  language: 'DE',
  recurrence: false,
  weekPlanning: '1010100',
  deviceId: 'phone 1',
  trip: {
    tripId: 'context',
    trains: [
      { trainNumber: '11', fromExtUicCode: 'code A', toExtUicCode: 'code B' },
      { trainNumber: '22', fromExtUicCode: 'code C', toExtUicCode: 'code D' },
    ],
    details: { departure: { name: 'Mill Lane 4' }, destination: { extId: 'code D', name: 'D' } },
  },
};
/**
 * The ids hold `/` and `?` on purpose: without encoding they would change the path or begin a
 * query.
 */
const held = { ...sent, subscriptionId: 'a/1', subscriptionShardKey: 'b?2', ttl: 600 };
const subscription = readSubscription(held);

/** Lets the service answer so, and tells what it was asked. */
function answering(status: number, json?: unknown) {
  // Without `json` the body is `undefined`, which a 204 needs, since `Response` refuses a body
  // with that status.
  const asked = jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => new Response(JSON.stringify(json), { status }));
  // The last call is looked up when this function runs, so it must be called after the request.
  return () => {
    const [address, { method, body, headers } = {}] = asked.mock.lastCall ?? [];
    return { request: `${method} ${address}`, body: body && JSON.parse(String(body)), headers };
  };
}

// Gives `fetch` back after each case, so that no answer leaks into the next.
afterEach(() => jest.restoreAllMocks());

test('a trip is created with its trains and its ends, and comes back with its address', async () => {
  const asked = answering(201, held);
  // The keys run from Sunday to Monday. Joined in that order the flags would read `0010101`; the
  // expected `1010100` shows that the days are sorted before they are written.
  const sundayFirst = Object.entries(plannedOn('monday', 'wednesday', 'friday')).reverse();
  const wish = await buildSubscription({
    trip,
    ...getDepartureAndDestinationFromTrip(trip),
    weekPlanning: Object.fromEntries(sundayFirst) as WeekPlanning,
    isRecurrent: false,
    isEnabled: true,
    language: 'de',
  });
  // The wish comes back unchanged but for the two ids and `ttl`, so writing and reading undo each
  // other, `de` to `DE` and back included.
  expect(await createSubscription(wish)).toEqual({ ...wish, id: 'a/1', shardKey: 'b?2', ttl: 600 });
  expect(asked()).toEqual({
    request: 'POST https://alerts.test/v1/subscriptions',
    body: sent,
    headers: {
      Accept: 'application/json',
      'Content-Type': 'application/json',
      'X-API-KEY': 'sandbox-alerts-key',
    },
  });
});

test('an update sends four fields, and a delete an empty record, to an address that no id can bend', async () => {
  const address = 'https://alerts.test/v1/subscriptions/a%2F1/b%3F2';
  let asked = answering(200, { ...held, enabled: false });
  const muted = { ...subscription, isEnabled: false };
  expect(await updateSubscription(muted)).toEqual(muted);
  expect(asked().request).toBe(`PUT ${address}`);
  expect(asked().body).toEqual({
    name: sent.name,
    enabled: false,
    recurrence: false,
    weekPlanning: '1010100',
  });

  // A 204 without a body must come through as `null`, not as the 503 for an unreadable answer.
  asked = answering(204);
  expect(await deleteSubscription(subscription)).toEqual({ status: 204, json: null });
  expect([asked().request, asked().body]).toEqual([`DELETE ${address}`, {}]);
});

test('in a list, an odd field costs only itself and an odd entry too', async () => {
  // Each odd value has its own way out: `IT` becomes the fallback language, `01` plans only
  // Tuesday, a null `ttl` is left undefined and a null train is dropped.
  const odd = {
    ...held,
    language: 'IT',
    weekPlanning: '01',
    ttl: null,
    trip: { tripId: 'x', trains: [null] },
  };
  // Of four entries two survive: null and the one without an id are skipped, while the odd one
  // stays.
  const asked = answering(201, [null, held, { ...held, subscriptionId: null }, odd]);
  expect(await getAllSubscriptions('a&b')).toEqual([
    subscription,
    {
      ...subscription,
      language: 'en',
      weekPlanning: plannedOn('tuesday'),
      ttl: undefined,
      trip: { id: 'x', trains: [], metadata: { departure: {}, destination: {} } },
    },
  ]);
  expect([asked().request, asked().body]).toEqual([
    'GET https://alerts.test/v1/subscriptions?deviceId=a%26b',
    undefined,
  ]);
});

const list = () => getAllSubscriptions('phone 1');
const create = () => createSubscription(subscription);
const update = () => updateSubscription(subscription);

// Creating fails with the service's result, the others with an `Error`; `toMatchObject` can check
// both by their fields. The 201 without a body fails at reading and so becomes a 503, and the 404
// fails although its body is a readable subscription.
test.each([
  ['a list', list, 202, [], { message: 'Error during fetching travel alerts' }],
  ['a list', list, 200, {}, { message: 'Travel alerts did not return an array' }],
  // An empty list would make the app forget all favourites.
  ['a list', list, 200, [{}], { message: 'The service sent no subscription' }],
  ['a create', create, 400, { message: 'No' }, { status: 400, json: { message: 'No' } }],
  ['a create', create, 201, undefined, { status: 503, json: { message: 'Service Unavailable' } }],
  ['an update', update, 404, held, { message: 'Error during update travel alerts' }],
  ['an update', update, 200, {}, { message: 'The service sent no subscription' }],
])('%s fails (%#)', async (_, ask, status, json, failure) => {
  answering(status, json);
  await expect(ask()).rejects.toMatchObject(failure);
});

test('without a connection the service counts as unavailable', async () => {
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  // Deleting resolves with the 503 instead of rejecting, so its caller has to look at the status.
  expect(await deleteSubscription(subscription)).toEqual({
    status: 503,
    json: { message: 'Service Unavailable' },
  });
});
