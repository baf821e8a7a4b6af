import { translate } from '@/i18n/translate';
import { getDiffInMinutes, secondsToMinutes } from '@/utils/dates/difference';
import type { Journey, Trip } from '../records';

type Duration = { days: number; hours: number; minutes: number };

/** Rounded first, so that 59½ minutes are an hour and never "60 min". */
export function getTripDurationInHoursAndMinutes({ duration }: Trip): Duration {
  const minutes = secondsToMinutes(duration ?? 0);
  return { days: Math.trunc(minutes / 1440), hours: Math.trunc(minutes / 60) % 24, minutes: minutes % 60 };
}

/** "45 min", "2 hours 5 min", "1 day 2 hours 10 min". */
export function getTravelTimeText(trip: Trip): string {
  const { days, hours, minutes } = getTripDurationInHoursAndMinutes(trip);
  const values = {
    days,
    hours,
    minutes,
    formattedDays: translate(days === 1 ? 'global.day' : 'global.days'),
    formattedHours: translate(hours === 1 ? 'global.hour' : 'global.hours'),
  };
  if (days >= 1) return translate('routeplanner.dates.travelTimeDH', values);
  return translate(hours >= 1 ? 'routeplanner.dates.travelTimeH' : 'routeplanner.dates.travelTime', values);
}

/** Of a leg without a vehicle. When the clocks go back, its planned times can be an hour off, its duration can't. */
export const getOwnWayMinutes = ({ departure, destination, duration }: Journey): number =>
  duration ? secondsToMinutes(duration) : Math.max(0, getDiffInMinutes(destination.time, departure.time));

/** The trip's duration in per cent of the longest among the others; above 100 when it is longer still. */
export function getTripDurationPercentage(trip?: Trip | null, trips?: readonly Trip[] | null): number {
  const longest = Math.max(0, ...(trips ?? []).map(({ duration }) => duration ?? 0));
  return trip?.duration && longest ? (trip.duration / longest) * 100 : 100;
}
