/*
 * Hands requests straight to answer, with no server in between. Each test begins at the same faked
 * noon with the services reset, and the clock moves only when a test sets it, so lifetimes can be
 * checked to the second.
 */
import { answer } from '../answer';
import type { Subscription } from './alerts';

const ask = (method: string, path: string, body?: unknown, key = 'key') =>
  answer(
    new Request(`http://localhost/alerts/subscriptions${path}`, {
      method,
      headers: { 'X-API-KEY': key },
      body: JSON.stringify(body),
    }),
  );

/**
 * The week starts on Monday, so these are Wednesday and Friday.
 */
const preferences = { name: 'To work', enabled: true, recurrence: true, weekPlanning: '0010100' };
const wish = {
  ...preferences,
  language: 'NL',
  deviceId: 'mine',
  trip: { tripId: 'context', trains: [{ trainNumber: '2104', fromExtUicCode: '1', toExtUicCode: '2' }] },
};

const create = async (others?: object): Promise<Subscription> =>
  (await ask('POST', '', { ...wish, ...others })).json();
const listed = async () => (await ask('GET', '?deviceId=mine')).json();
/**
 * A shard key such as NL/0 holds a slash and has to be encoded to stay one part of the path.
 */
const addressOf = ({ subscriptionId, subscriptionShardKey }: Subscription) =>
  `/${subscriptionId}/${encodeURIComponent(subscriptionShardKey)}`;

// The two that stay real are needed for reading bodies, which could hang without them.
beforeEach(async () => {
  // A Wednesday.
  jest.useFakeTimers({ now: new Date(2031, 3, 9, 12), doNotFake: ['nextTick', 'queueMicrotask'] });
  await answer(new Request('http://localhost/reset', { method: 'POST' }));
});
afterEach(() => jest.useRealTimers());

it("keeps each device's subscriptions, changes only their preferences, and deletes them once", async () => {
  const mine = await create();
  await create({ deviceId: 'theirs' });
  expect(await listed()).toEqual([mine]);

  // The language sent along is ignored. The ttl is equal too, since a recurring subscription gets
  // a full year again.
  const updated = await ask('PUT', addressOf(mine), { ...preferences, enabled: false, language: 'FR' });
  expect(await updated.json()).toEqual({ ...mine, enabled: false });

  // The right id with a wrong shard key finds nothing.
  expect((await ask('DELETE', `/${mine.subscriptionId}/elsewhere`, {})).status).toBe(404);
  expect((await ask('DELETE', addressOf(mine), {})).status).toBe(204);
  expect((await ask('DELETE', addressOf(mine), {})).status).toBe(404);
  expect(await listed()).toEqual([]);
});

it('lets a one-off subscription end with its lifetime, in the night after its last day', async () => {
  const [weekly, once] = [await create(), await create({ recurrence: false })];
  // From Wednesday noon, the last chosen day is Friday the 11th, and the end is Saturday at 03:00.
  // One second earlier the date is already the 12th and both are still listed.
  jest.setSystemTime(Date.now() + (once.ttl - 1) * 1000);
  expect([new Date().getDate(), await listed()]).toEqual([12, [weekly, once]]);

  jest.setSystemTime(Date.now() + 1000);
  expect(await listed()).toEqual([weekly]);
  expect((await ask('PUT', addressOf(once), preferences)).status).toBe(404);
});

// The empty key is refused although its wish is complete. The last train has a number where text
// is needed, and lacks both station codes.
it.each([
  [401, wish, ''],
  [400, { ...wish, weekPlanning: '101' }, 'key'],
  [400, { ...wish, language: 'nl' }, 'key'],
  [400, { ...wish, trip: { tripId: 'context', trains: [{ trainNumber: 2104 }] } }, 'key'],
])('answers %i to what it cannot take (%#)', async (status, body, key) => {
  expect((await ask('POST', '', body, key)).status).toBe(status);
  expect(await listed()).toEqual([]);
});
