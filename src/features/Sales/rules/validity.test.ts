import { runInThisContext } from 'node:vm';
import { passReceivable, receivable } from '@catalogue/examples/orders';
import { getEnd, holdsStill, isOpenForRides, receivableCanBeUsed, type Validity } from './validity';

const on = (day: number, hour = 0, minute = 0) => new Date(2031, 3, day, hour, minute).getTime();

const noTimes = { beginValidityDateTime: undefined, endValidityDateTime: undefined };
const days = { ...noTimes, beginValidityDate: '2031-04-09', endValidityDate: '2031-04-10' };
const ticket = (changes: Validity) => receivable('a', 'A', { issuingDateTime: on(1), ...changes });
const pass = (changes: Validity) => passReceivable('a', 'A', { issuingDateTime: on(1), ...changes });

// A day ends when its last trains are in.
test.each<[string, Validity, number]>([
  ['a ticket that names a time', ticket({ endValidityDateTime: on(9, 12) }), on(9, 12)],
  ['one of the late evening', ticket({ endValidityDateTime: on(9, 23, 58) }), on(9, 23, 58)],
  ['a ticket until 23:59', ticket({ endValidityDateTime: on(9, 23, 59) }), on(10, 4)],
  ["a ticket until a day's last moment", ticket({ endValidityDateTime: on(10) - 1 }), on(10, 4)],
  ['a ticket until midnight', ticket({ endValidityDateTime: on(10) }), on(10, 4)],
  ['a ticket that names a day', ticket(days), on(11, 4)],
  ['a pass that names a day', pass(days), on(11, 4)],
  ['a ticket that names no end', ticket({ endValidityDateTime: undefined }), on(10, 4)],
  ['one that names its first day alone', ticket({ ...days, endValidityDate: undefined }), on(10, 4)],
  ['one whose last day does not exist', ticket({ ...days, endValidityDate: '2031-04-31' }), on(10, 4)],
  [
    'a ticket that is still being made',
    ticket({ status: 'PENDING', issuingDateTime: on(9, 23, 58) }),
    on(10, 4),
  ],
])('%s is over after its end', (_, bought, end) => {
  expect([end, end + 1].map((time) => holdsStill(time)(bought))).toEqual([true, false]);
});

test.each([
  ['spring', 2, 29],
  ['autumn', 9, 25],
])('in the night in which the clocks change in %s, a day lasts until four, too', (_, month, day) => {
  runInThisContext("process.env.TZ = 'Europe/Paris'");
  const end = getEnd(ticket({ endValidityDateTime: new Date(2031, month, day, 23, 59, 59).getTime() }));
  const four = new Date(2031, month, day + 1, 4).getTime();
  runInThisContext("process.env.TZ = 'UTC'");
  expect(end).toBe(four);
});

test('a pass without an end holds from its beginning on', () => {
  const lasting = pass({ endValidityDateTime: undefined });
  expect([on(8), on(9), on(9999)].map((time) => receivableCanBeUsed(time)(lasting))).toEqual([
    false,
    true,
    true,
  ]);
});

test.each<[string, Validity]>([
  ['days', days],
  ['23:59', { endValidityDateTime: on(10, 23, 59) }],
  ['midnight', { endValidityDateTime: on(11) }],
])('in the night after its last day, told by %s, a pass holds, but gives no further ride', (_, end) => {
  const times = [on(10, 23), on(11, 1)];
  expect(times.map((time) => holdsStill(time)(pass(end)))).toEqual([true, true]);
  expect(times.map((time) => receivableCanBeUsed(time)(pass(end)))).toEqual([true, false]);
  expect(times.map((time) => isOpenForRides(time)(pass(end)))).toEqual([true, false]);
});
