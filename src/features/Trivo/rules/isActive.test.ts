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
