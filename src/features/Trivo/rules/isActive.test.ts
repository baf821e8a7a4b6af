import { orderedAt as now, passReceivable } from '@catalogue/examples/orders';
import dayjs from 'dayjs';
import { isActive } from './isActive';

test.each([
  ['READY', 30, 60, true],
  ['READY', 31, 60, false],
  ['READY', -9, 0, false],
  ['PENDING', -9, 9, false],
])('a %s subscription from day %d to day %d counts as held: %s', (status, begin, end, expected) => {
  const on = (day: number) => dayjs(now).add(day, 'day').valueOf();
  const period = { beginValidityDateTime: on(begin), endValidityDateTime: on(end) };
  expect(isActive(passReceivable('a', 'order', { status, ...period }), now)).toBe(expected);
});

test('in the night after its last day, a subscription covers no further use', () => {
  const last = passReceivable('a', 'order', {
    endValidityDateTime: new Date(2031, 3, 9, 23, 59, 59).getTime(),
  });
  const at = (day: number, hour: number) => isActive(last, new Date(2031, 3, day, hour, 20).getTime());
  expect([at(9, 23), at(10, 0)]).toEqual([true, false]);
});
