import { passReceivable, receivable } from '@catalogue/examples/orders';
import { holdsStill, receivableCanBeUsed, type Validity } from './validity';

const on = (day: number, hour = 0, minute = 0) => new Date(2031, 3, day, hour, minute).getTime();

const noTimes = { beginValidityDateTime: undefined, endValidityDateTime: undefined };
const days = { ...noTimes, beginValidityDate: '2031-04-09', endValidityDate: '2031-04-10' };
const ticket = (changes: Validity) => receivable('a', 'A', { issuingDateTime: on(1), ...changes });
const pass = (changes: Validity) => passReceivable('a', 'A', { issuingDateTime: on(1), ...changes });

// A day ends when its last trains are in.
test.each<[string, Validity, number]>([
  ['a ticket that names a time', ticket({ endValidityDateTime: on(9, 12) }), on(9, 12)],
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

test('a pass without an end holds from its beginning on', () => {
  const lasting = pass({ endValidityDateTime: undefined });
  expect([on(8), on(9), on(9999)].map((time) => receivableCanBeUsed(time)(lasting))).toEqual([
    false,
    true,
    true,
  ]);
});

test('in the night after its last day, a pass holds, but gives no further ride', () => {
  const times = [on(10, 23), on(11, 1)];
  expect(times.map((time) => holdsStill(time)(pass(days)))).toEqual([true, true]);
  expect(times.map((time) => receivableCanBeUsed(time)(pass(days)))).toEqual([true, false]);
});
