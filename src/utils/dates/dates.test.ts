import { runInThisContext } from 'node:vm';
import { getTranslationForDate, sortWeekPlanningFromNow } from '@/i18n/dayNames';
import { getDiffInMinutes, getDiffRefactor } from './difference';
import { getTime, toDateString, toDateStringForShare, toTimeStringForShare, toUIDate } from './format';
import { getTripMaxDate, isTripDateValid } from './travelDates';

/** Jest hands tests a copy of the environment; the clock follows the real one. */
const setTimeZone = (zone: string) => runInThisContext(`process.env.TZ = '${zone}'`);

afterEach(() => {
  setTimeZone('UTC');
  jest.useRealTimers();
});

test.each(['America/New_York', 'UTC', 'Pacific/Auckland'])(
  'a day without a time is that day in %s',
  (zone) => {
    setTimeZone(zone);
    expect(toDateString('2021-03-04')).toBe('2021-03-04');
    expect(toUIDate('2021-03-04', '-')).toBe('04-03-2021');
    expect(getTranslationForDate('2021-03-05', false, '2021-03-04')).toBe('Tomorrow');
  },
);

test.each([
  ['America/New_York', '03/03/2021', '18:30'],
  ['UTC', '03/03/2021', '23:30'],
  ['Pacific/Auckland', '04/03/2021', '12:30'],
])('an instant is written in the time of %s', (zone, day, time) => {
  setTimeZone(zone);
  for (const instant of ['2021-03-03T23:30:00Z', Date.UTC(2021, 2, 3, 23, 30)]) {
    expect(toDateStringForShare(instant)).toBe(day);
    expect(toTimeStringForShare(instant)).toBe(time);
    expect(getTime(instant)).toBe(time);
  }
});

test.each(['soon', 'Track 5', '2021-02-31', '', null])('%j is no date and refused with its text', (text) => {
  expect(() => toUIDate(text, '/')).toThrow(`Could not parse date (invalid date provided): ${text}`);
  expect(() => toDateString(text)).toThrow(`Could not parse date (invalid toDateStr provided): ${text}`);
});

test('a year of five digits is refused', () => {
  expect(() => toDateString(new Date(10_000, 0))).toThrow('Could not parse date');
});

test.each([
  ['2021-03-02', '2 March 2021', '2 March 2021'],
  ['2021-03-03', 'Today', 'Today'],
  ['2021-03-04', 'Tomorrow', 'Tomorrow'],
  ['2021-03-05', 'Friday', 'Fri'],
  ['2021-03-08', 'Monday', 'Mon'],
  ['2021-03-10', 'Next Wednesday', 'Next Wed'],
  ['2021-03-16', 'Next Tuesday', 'Next Tue'],
  ['2021-03-17', '17 March 2021', '17 March 2021'],
])('seen from Wednesday 3 March late in the evening, %s is %s', (date, long, short) => {
  expect(getTranslationForDate(date, false, '2021-03-03T23:59:00')).toBe(long);
  expect(getTranslationForDate(date, true, '2021-03-03T23:59:00')).toBe(short);
});

test('days are counted by the calendar where midnight is skipped or a day lasts 23 hours', () => {
  // In Chile clocks go from 23:59 on Saturday to 1:00 on Sunday.
  setTimeZone('America/Santiago');
  expect(getTranslationForDate('2024-09-08', false, '2024-09-07')).toBe('Tomorrow');
  expect(getTranslationForDate('2024-09-09', false, '2024-09-08')).toBe('Tomorrow');
  expect(getTranslationForDate('2024-09-15', false, '2024-09-07')).toBe('Next Sunday');
});

test('two weeks are turned to begin on the weekday of the date', () => {
  const weeks = [...'abcdefgABCDEFG'];
  expect(sortWeekPlanningFromNow(weeks, '2021-03-07').join('')).toBe('gabcdefGABCDEF');
  expect(sortWeekPlanningFromNow(weeks, '2021-03-08').join('')).toBe('abcdefgABCDEFG');
});

test('journeys can be sold from today to the same clock time 30 days ahead', () => {
  setTimeZone('Europe/Paris');
  // Summer time begins in between.
  jest.useFakeTimers({ now: new Date('2021-03-10T22:00:00') });
  expect(toDateString(getTripMaxDate())).toBe('2021-04-09');
  expect(getTime(getTripMaxDate())).toBe('22:00');
  expect(
    ['2021-03-09', '2021-03-10', '2021-03-10T00:01:00', '2021-04-09T23:59:00', '2021-04-10'].map(
      isTripDateValid,
    ),
  ).toEqual([false, true, true, true, false]);
});

test('differences in minutes are cut, and an hour is 60 minutes until it is over', () => {
  const at = (time: string) => `2021-03-03T${time}`;
  expect(getDiffInMinutes(at('10:05:59'), at('10:00:00'))).toBe(5);
  expect(getDiffInMinutes(at('10:00:00'), at('10:05:59'))).toBe(-5);
  expect(getDiffInMinutes(at('10:00:00'), undefined)).toBe(0);
  expect(getDiffRefactor(at('10:00'), at('11:00'))).toMatchObject({ hours: 0, minutes: 60 });
  expect(getDiffRefactor(at('10:00'), at('11:30'))).toMatchObject({ hours: 1, minutes: 30 });
  expect(getDiffRefactor(at('10:00'), at('09:30'))).toMatchObject({ hours: 0, minutes: -30 });
});
