import dayjs from 'dayjs';
import { generateEnabledDates, getDaysArray } from './enabledDates';
import { formatDay } from './formatDay';

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 2, 28, 14, 30) }));
afterEach(() => jest.useRealTimers());

test.each([
  ['the same day', '2026-03-28T10:00', '2026-03-28T10:00', ['2026-03-28']],
  [
    'an end earlier in the day than the start',
    '2026-02-27T18:00',
    '2026-03-01T06:00',
    ['2026-02-27', '2026-02-28', '2026-03-01'],
  ],
  ['an end before the start', '2026-03-28T10:00', '2026-03-27T10:00', []],
])('days from start to end with %s', (_, start, end, days) => {
  expect(getDaysArray(start, end)).toEqual(days);
});

test('only days of a range that are not past can be chosen', () => {
  const today = dayjs();
  const marked = generateEnabledDates(
    today.subtract(3, 'day'),
    today.add(10, 'day'),
    [[today.subtract(1, 'day').startOf('day'), today.add(5, 'day').startOf('day')]],
    '2026-04-30',
  );
  const isFree = (daysAhead: number) => !marked[today.add(daysAhead, 'day').format('YYYY-MM-DD')]?.disabled;
  const days = Array.from({ length: 14 }, (_, position) => position - 3);
  expect(days.filter(isFree)).toEqual([0, 1, 2, 3, 4, 5]);
  expect(marked['2026-04-30']).toEqual({ marked: true });
});

test.each([
  ['D/M/Y', '8/3/2026'],
  ['DD MMM, YYYY', '08 Mar, 2026'],
])('writes a day as %s', (pattern, text) => {
  expect(formatDay(dayjs('2026-03-08'), pattern)).toBe(text);
});
