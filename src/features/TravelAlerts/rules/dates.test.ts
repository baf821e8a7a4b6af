import { dailyTrip, period, plannedOn, subscriptionTo } from '@catalogue/examples/subscriptions';
import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import type { Trip } from '@/features/RoutePlanner/records';
import { weekdays } from '@/i18n/dayNames';
import { toDateString } from '@/utils/dates/format';
import { filterActiveSubscriptions, getNextActiveDate, parseNextActiveDayWithTrip } from './activeDays';
import { getPollingWindow, getRealtimeWindow, isRealtimeSubscription, isRealtimeTrip } from './realtime';
import { isTripServiceDay, parseWeekPlanningTemplate } from './serviceDays';
import { getFortnightPlanning, getNextPlannedDate } from './weekPlanning';

// 9 April 2031 is a Wednesday.
const windowAt = (time: string, day?: string) => getRealtimeWindow(at(time, day));

const running = (...serviceDays: Trip['serviceDays']) => ({ ...dailyTrip, serviceDays });
const between = (time: number, arrival: number, rtTime?: number) =>
  tripOf([leg('1', station('A', { time }), station('B', { time: arrival, rtTime }))], {
    serviceDays: [period()],
  });
const nightTrip = between(at('23:50'), at('00:20', '2031-04-10'));
const firstTrip = between(at('00:30'), at('01:00'));
const lateTrip = between(at('08:00'), at('09:00'), at('09:20'));
const wednesdays = plannedOn('wednesday');

test.each([
  ['04:00', dailyTrip, false, false],
  ['04:30', dailyTrip, false, true],
  ['08:30', dailyTrip, true, true],
  ['09:00', dailyTrip, false, false],
  ['09:10', lateTrip, true, true],
  ['23:55', nightTrip, true, true],
  ['00:10', firstTrip, false, true],
])('at %s a trip is under way, and worth polling, or not', (time, trip, ...expected) => {
  const windows = [getRealtimeWindow(at(time)), getPollingWindow(at(time))];
  expect(windows.map((window) => isRealtimeSubscription(subscriptionTo(trip), trip, window))).toEqual(
    expected,
  );
});

test('a trip that set out before midnight is under way until its arrival', () => {
  const isUnderWay = (time: string) => isRealtimeTrip(nightTrip, windowAt(time, '2031-04-10'));
  expect([isUnderWay('00:10'), isUnderWay('00:20')]).toEqual([true, false]);
});

describe('the next active date', () => {
  test.each([
    ['today until the arrival', dailyTrip, wednesdays, windowAt('09:00'), '2031-04-09'],
    ['a week later after it', dailyTrip, wednesdays, windowAt('09:01'), '2031-04-16'],
    ['today while the train is late', lateTrip, wednesdays, windowAt('09:10'), '2031-04-09'],
    [
      'today for some minutes more',
      dailyTrip,
      wednesdays,
      { ...windowAt('09:10'), realtimePostInterval: 15 },
      '2031-04-09',
    ],
    ["today for tonight's trip", nightTrip, wednesdays, windowAt('12:00'), '2031-04-09'],
    ['today, whichever run is stored', nightTrip, wednesdays, windowAt('23:00', '2031-04-02'), '2031-04-02'],
    ['the next planned day', dailyTrip, plannedOn('monday', 'tuesday'), windowAt('07:00'), '2031-04-14'],
    ['beyond a change of the clocks', dailyTrip, wednesdays, windowAt('23:30', '2031-10-24'), '2031-10-29'],
    [
      'the first on which it runs',
      running(period(`${'0'.repeat(28)}1`, '2031-04-09')),
      wednesdays,
      windowAt('07:00'),
      '2031-05-07',
    ],
    [
      'the first day of the next timetable',
      running(period('1'.repeat(30), '2031-06-15')),
      wednesdays,
      windowAt('07:00'),
      '2031-06-18',
    ],
    [
      'the earliest of the periods that are not over',
      running(
        period('0'.repeat(14).concat('1'), '2031-04-09'),
        period('1'.repeat(9), '2031-04-08'),
        period('1', '2031-03-05'),
      ),
      wednesdays,
      windowAt('10:00'),
      '2031-04-16',
    ],
  ])('is %s', (_, trip, planning, window, day) => {
    expect(getNextActiveDate(trip, planning, window)).toBe(at('00:00', day));
  });

  test.each([
    ['a trip', undefined, wednesdays],
    ['a planned day', dailyTrip, plannedOn()],
    ['a planned day on which it runs', running(period('0111111', '2031-04-09')), wednesdays],
    ['a period that is not over', running(period('1'.repeat(30), '2031-03-01')), wednesdays],
    ['a period that can be read', running({ ...period(), planningPeriodBegin: '' }), wednesdays],
  ])('is none without %s', (_, trip, planning) => {
    expect(getNextActiveDate(trip, planning, windowAt('07:00'))).toBeNull();
  });
});

test('the next planned date keeps the time of day', () => {
  const next = (...days: Parameters<typeof plannedOn>) =>
    getNextPlannedDate(subscriptionTo(dailyTrip, { weekPlanning: plannedOn(...days) }), at('14:30'));
  expect([next('monday', 'wednesday'), next('tuesday'), next()]).toEqual([
    at('14:30'),
    at('14:30', '2031-04-15'),
    undefined,
  ]);
});

test.each([
  [false, ['wednesday', 'monday']],
  [true, ['wednesday', 'monday', 'nextWednesday', 'nextMonday']],
])('a fortnight begins on its date, and repeats: %s', (isRecurrent, expected) => {
  const subscription = subscriptionTo(dailyTrip, {
    isRecurrent,
    weekPlanning: plannedOn('monday', 'wednesday'),
  });
  const days = Object.entries(getFortnightPlanning(subscription, at('12:00')));
  expect(days).toHaveLength(14);
  expect(days.filter(([, isPlanned]) => isPlanned).map(([day]) => day)).toEqual(expected);
});

test("a trip runs on its period's marked days, at any hour, and not on the marks that fill up the text", () => {
  const trip = running({ ...period('1011', '2031-04-09'), planningPeriodEnd: '2031-04-11' });
  const days = ['08', '09', '10', '11', '12'].map((day) => at('23:59', `2031-04-${day}`));
  expect(days.filter((day) => isTripServiceDay(trip, day)).map(toDateString)).toEqual([
    '2031-04-09',
    '2031-04-11',
  ]);
});

test('a weekday can be chosen when any period still runs on it, or none tells of it', () => {
  const choices = (...periods: ReturnType<typeof period>[]) =>
    parseWeekPlanningTemplate(periods, at('18:00'));
  const fromMonday = period('10110001000000', '2031-04-07');
  const laterFromThursday = period('1010', '2031-05-01');
  expect(choices(fromMonday, laterFromThursday)).toEqual(
    plannedOn('monday', 'wednesday', 'thursday', 'saturday'),
  );
  // What fills up the text tells nothing.
  expect(choices({ ...period('10100000', '2031-04-07'), planningPeriodEnd: '2031-04-10' })).toEqual(
    plannedOn('monday', 'tuesday', 'wednesday', 'friday', 'saturday', 'sunday'),
  );
  expect(choices()).toEqual(plannedOn(...weekdays));
});

describe('a subscription', () => {
  const days = 86_400;
  const once = { isRecurrent: false, weekPlanning: plannedOn('saturday') };

  test.each([
    ['today', { weekPlanning: wednesdays }, dailyTrip, '08:30', 'wednesday'],
    ['tonight', { ...once, weekPlanning: wednesdays, ttl: 0 }, nightTrip, '12:00', 'wednesday'],
    ['next week', { weekPlanning: wednesdays }, dailyTrip, '09:30', 'nextWednesday'],
    ['never, once its one day is over', { ...once, weekPlanning: wednesdays }, dailyTrip, '09:30', null],
    ['on the last day of its life', { ...once, ttl: 3 * days }, dailyTrip, '09:30', 'saturday'],
    ['never after its life', { ...once, ttl: 2 * days }, dailyTrip, '09:30', null],
    ['on its day when its life is unknown', { ...once, ttl: undefined }, dailyTrip, '09:30', 'saturday'],
    [
      'never when the trip pauses for two weeks',
      {},
      running(period(`${'0'.repeat(14)}1`, '2031-04-09')),
      '07:00',
      null,
    ],
  ])('is next active %s', (_, others, trip, time, expected) => {
    expect(parseNextActiveDayWithTrip(subscriptionTo(trip, others), trip, windowAt(time))).toBe(expected);
  });

  test('stays until its last day is over, or while there is no trip to judge by', () => {
    const subscriptions = [
      subscriptionTo(dailyTrip, { id: 'running' }),
      subscriptionTo(dailyTrip, { id: 'over', ...once, ttl: 0 }),
      subscriptionTo(dailyTrip, { id: 'no trip', ...once, ttl: 0 }),
      subscriptionTo(dailyTrip, { id: 'no day', weekPlanning: plannedOn() }),
    ];
    const trips = { running: dailyTrip, over: dailyTrip };
    const activeOn = (day: string, time = '12:00') =>
      filterActiveSubscriptions(subscriptions, trips, windowAt(time, day)).map(({ id }) => id);
    expect(activeOn('2031-04-09')).toEqual(['running', 'over', 'no trip']);
    expect(activeOn('2031-04-10')).toEqual(['running', 'no trip']);
    expect(activeOn('2031-04-19', '08:30')).toEqual(['running', 'no trip']);
  });
});
