import { dailyTrip, plannedOn, subscriptionTo } from '@catalogue/examples/subscriptions';
import { at } from '@catalogue/examples/trips';
import { type Weekday, weekdays } from '@/i18n/dayNames';
import { isWeekPlanningValid, leavesAfterSunday } from './preferences';
import { getSubscriptionDaysText } from './subscriptions';

const [wednesday, sunday] = [at('12:00'), at('12:00', '2031-04-13')];

test.each<[Weekday[], boolean, number, boolean]>([
  [['monday'], false, wednesday, false],
  [['monday'], true, wednesday, true],
  [['wednesday'], false, wednesday, true],
  [['monday', 'sunday'], false, wednesday, true],
  [['monday', 'saturday'], false, sunday, false],
  [[], true, wednesday, false],
])('a plan for %j that repeats: %s can be submitted at %d: %s', (days, isRecurrent, now, isValid) => {
  expect(isWeekPlanningValid(plannedOn(...days), isRecurrent, now)).toBe(isValid);
});

test.each([
  ['Wednesday', '2031-04-09', '2031-04-13', false],
  ['Wednesday', '2031-04-09', '2031-04-14', true],
  ['Wednesday', '2031-04-09', '2031-04-18', true],
  ['Sunday', '2031-04-13', '2031-04-13', false],
  ['Sunday', '2031-04-13', '2031-04-14', true],
  ['Monday', '2031-04-07', '2031-04-13', false],
])('on %s %s, a trip of %s leaves after Sunday: %s', (_, today, day, isAfter) => {
  expect(leavesAfterSunday({ ...dailyTrip, startTime: at('00:10', day) }, at('23:50', today))).toBe(isAfter);
});

test.each<[readonly Weekday[], boolean, string]>([
  [['monday'], false, ''],
  [['monday'], true, 'Every Mon'],
  [['wednesday', 'monday'], false, 'Mon, Wed'],
  [weekdays, true, 'Every Mon - Fri'],
  [['wednesday', 'saturday', 'sunday'], false, 'Sat - Sun'],
])('the days %j, repeated: %s, read "%s"', (days, isRecurrent, text) => {
  const subscription = subscriptionTo(dailyTrip, { weekPlanning: plannedOn(...days), isRecurrent });
  expect(getSubscriptionDaysText(subscription)).toBe(text);
});
