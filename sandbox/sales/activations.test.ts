/*
 * Tests activating rides on passes and reading the ticket list, from the app's request to the
 * sandbox's answer and back. Before each test the sandbox is reset and its order clock set to
 * `today`, so the traveller again holds a pass with 3 rides and one with 5 days. Tests pick a pass
 * by that number through `passWith`, spend rides with `activate`, and read the list again to see
 * what was really used.
 */
import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { activateTripReducer } from '@/features/Purchases/rules/activation';
import { refusalIn } from '@/features/Sales/api/activationApi';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Receivable } from '@/features/Sales/records/orders';
import { travellers } from '../profile/travellers';
import { sandbox, tokenOf } from '../testKit';

/* Asked through the app's own client, so that it, documents, service and readers are seen to agree. */

const traveller = travellers.withPasses;
const jwt = tokenOf(traveller);
/**
 * Months count from 0, so 3 is April. The hour is 8 in the local time zone, while tickets are
 * expected to begin at that day's midnight.
 */
const today = new Date(2031, 3, 9, 8).getTime();
const dayMs = 86_400_000;
const [quelmar, zevrany, zone] = ['30001', '40001', '90001'];

beforeEach(async () => {
  await sandbox.reset();
  await sandbox.setOrderClock(today);
});

const list = async () =>
  (await salesApi.receivables.getByCustomer(traveller.id, { language: 'nl', jwt })).data?.receivables ?? [];

/** The pass with so many rides or days left. */
async function passWith(ridesLeft: number): Promise<Receivable> {
  const pass = (await list()).find(({ amountOfActivationsLeft }) => amountOfActivationsLeft === ridesLeft);
  if (!pass) throw new Error('No such pass');
  return pass;
}

type Ride = { count?: number; from?: string; to?: string; day?: number };

/**
 * The defaults fit the pass with 3 rides. The one with 5 days needs `from: zone`, as its route is
 * fixed.
 */
function activate(pass: Receivable, { count = 1, from = quelmar, to = zevrany, day = today }: Ride = {}) {
  const { user } = formatUserFromJWT(jwt);
  if (!user) throw new Error('No user');
  const names = Array(count).fill({ firstname: 'Anne Lies', lastname: 'Torm' });
  return salesApi.receivables.activateTrip({
    variables: activateTripReducer(user, names, pass, from, to, day, 'nl'),
    jwt,
  });
}

test('rides for two are issued on the pass with their codes, and the list then shows them', async () => {
  const result = await activate(await passWith(3), { count: 2 });
  const issued = {
    type: 'PASS_TICKET',
    traveler: { id: traveller.id, firstname: 'Anne Lies' },
    inputDeparture: { name: 'Quelmar' },
    beginValidityDateTime: new Date(2031, 3, 9).getTime(),
  };
  // Two of the 3 rides are spent, so 1 is left, and by that number the pass is found again below.
  expect(result).toMatchObject({ success: true, data: [{ amountOfActivationsLeft: 1 }] });
  expect(result.data?.[0]?.passTickets.at(-1)).toMatchObject({ ...issued, base64: expect.any(String) });
  expect((await passWith(1)).passTickets.slice(-2)).toMatchObject([issued, issued]);
});

// Each row breaks one rule: 4 rides from a pass with 3, yesterday, a day 60 days on, the same
// station at both ends, a route that is not the pass's, and one day used twice.
test.each<[string, number, Ride]>([
  ['niet genoeg ritten', 3, { count: 4 }],
  ['niet geldig op die dag', 3, { day: today - dayMs }],
  ['niet geldig op die dag', 5, { day: today + 60 * dayMs, from: zone }],
  ['ander station', 3, { to: quelmar }],
  ['zijn eigen twee stations', 5, {}],
  ['al geactiveerd', 5, { count: 2, from: zone }],
])('a ride is refused with "%s", and none is spent', async (reason, ridesLeft, ride) => {
  const pass = await passWith(ridesLeft);
  const { errors } = await activate(pass, ride);
  expect(refusalIn('nl', errors)).toContain(reason);
  expect(await passWith(ridesLeft)).toEqual(pass);
});

test('in its situations an activation is refused, done without an answer, or listed late', async () => {
  const pass = await passWith(3);
  await sandbox.setSituations({ activation: 'refused' });
  expect(refusalIn('nl', (await activate(pass)).errors)).toContain('geblokkeerd');
  await sandbox.setSituations({ activation: 'refusedInList' });
  const inList = await activate(pass);
  expect(inList).toMatchObject({ success: false, isRefused: true, data: [] });
  expect(refusalIn('nl', inList.errors)).toContain('geblokkeerd');
  await sandbox.setSituations({ activation: 'answerLost' });
  expect(await activate(pass)).toMatchObject({ success: false, isRefused: false });
  await sandbox.setSituations({ activation: 'ticketsListedLate' });
  expect(await activate(pass)).toMatchObject({ data: [{ amountOfActivationsLeft: 1 }] });
  // The list still shows 3 although two rides are gone, the one whose answer was lost and the one
  // just answered. A minute later both count, and 1 is left.
  await passWith(3);
  await sandbox.letMinutesPass(1);
  await passWith(1);
});

test.each([
  ['answerLost', false, 4],
  ['requestLost', false, 5],
  // The day is used by the time of the second request.
  ['repeated', true, 4],
  ['unauthorised', true, 5],
] as const)(
  'a change that is set to "%s" is refused: %s, and leaves %i days',
  async (change, isRefused, left) => {
    // A refusal does not prove that nothing happened: in `repeated` the first request uses the day
    // and the second is refused for it, which leaves 4 of the 5.
    const pass = await passWith(5);
    await sandbox.setSituations({ change });
    expect(await activate(pass, { from: zone })).toMatchObject({ success: false, isRefused });
    await passWith(left);
  },
);

test('a traveller can be given tickets', async () => {
  const held = await list();
  await sandbox.giveTickets(traveller, ['2031-04-09', '2031-04-10']);
  // New tickets stand before the old ones, so cutting `held.length` entries off the end leaves
  // just the new.
  expect((await list()).slice(0, -held.length)).toMatchObject([
    { beginValidityDate: '2031-04-10', status: 'READY' },
    { beginValidityDate: '2031-04-09' },
  ]);
});

test.each([
  ['whole', 0, 0, false],
  ['nullEntry', 1, 0, true],
  ['withoutProduct', 0, 1, false],
  ['besideErrors', 1, 0, true],
] as const)(
  'a list set to "%s" lacks %i ticket and %i product, on each pass too, and has gaps: %s',
  async (ticketList, missing, bare, hasGaps) => {
    const held = await list();
    await sandbox.setSituations({ ticketList });
    const { data } = await salesApi.receivables.getByCustomer(traveller.id, { language: 'nl', jwt });
    expect(data?.hasGaps).toBe(hasGaps);
    const told = data?.receivables ?? [];
    const pairs = [
      [told, held],
      ...told.map(({ id, passTickets }) => [
        passTickets,
        held.find((one) => one.id === id)?.passTickets ?? [],
      ]),
    ];
    // Where a list was empty before, there was nothing to damage, so that pair is skipped. Of 4
    // entries, 1 missing must leave 3.
    for (const [now = [], before = []] of pairs.filter(([, before]) => before && before.length > 0)) {
      expect(now).toHaveLength(before.length - missing);
      expect(now.filter(({ product }) => !product)).toHaveLength(bare);
    }
  },
);
