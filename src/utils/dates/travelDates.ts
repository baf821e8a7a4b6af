import dayjs from 'dayjs';
import { type DateInput, daysFrom, readDate } from './date';

/** The four texts of `routeplanner.daysNotice` say it in words. */
export const DAYS_ON_SALE = 30;

/** Tickets are sold for the dates from now on … */
export const getTripMinDate = (): Date => new Date();

/** … until this one. */
export const getTripMaxDate = (): Date => dayjs().add(DAYS_ON_SALE, 'day').toDate();

export function isTripDateValid(date: DateInput): boolean {
  const daysAhead = daysFrom(dayjs(), readDate(date));
  return daysAhead >= 0 && daysAhead <= DAYS_ON_SALE;
}
