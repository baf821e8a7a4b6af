/*
 * Tells on which days around its departure a trip runs, as a short text and as hexadecimal digits
 * with one bit per day.
 */
import { dayOf, isWeekend, momentOf, wholeDay } from '../clock';
import { runsOfLine, timetableDayOf } from '../timetable/runs';
import { runsOf, type Trip } from './trip';
import { inLanguage } from './writeMessages';

// The timetable never ends, so the planning period simply reaches half a year to either side of the trip.
const daysAround = 184;

const aSaturday = '2031-04-12';

const daily = { en: 'daily', nl: 'dagelijks', fr: 'tous les jours', de: 'täglich' };
const onWorkingDays = { en: 'Mon - Fri', nl: 'ma - vr', fr: 'lu - ve', de: 'Mo - Fr' };

export const writeServiceDays = (trip: Trip, language: string) => {
  // One Saturday stands for all weekends. A trip without runs counts as daily, since every() is
  // true for an empty list.
  const runsAtWeekends = runsOf(trip).every(({ line, name }) =>
    runsOfLine(line, aSaturday).some((run) => run.name === name),
  );
  // These are 368 days, with the trip's own at index 184. The number must stay divisible by 4, as
  // four bits make one digit: 1001 gives 9.
  const days = Array.from(
    { length: 2 * daysAround },
    (_, index) => trip.departure + (index - daysAround) * wholeDay,
  );
  const bits = days.map((departure) => (runsAtWeekends || !isWeekend(timetableDayOf(departure)) ? 1 : 0));
  const begin = momentOf(dayOf(trip.departure)) - daysAround * wholeDay;
  return {
    planningPeriodBegin: dayOf(begin),
    planningPeriodEnd: dayOf(begin + (days.length - 1) * wholeDay),
    sDaysR: inLanguage(language, runsAtWeekends ? daily : onWorkingDays),
    sDaysI: '',
    sDaysB: bits.join('').replace(/.{4}/g, (four) => Number.parseInt(four, 2).toString(16).toUpperCase()),
  };
};
