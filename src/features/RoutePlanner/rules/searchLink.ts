import { type Instant, readDate } from '@/utils/dates/date';
import { type LinkedSearch, type Location, LocationClass, LocationType } from '../records';

export type LinkedEnd = 'departure' | 'destination';

const classOf = { departure: LocationClass.DEPARTURE, destination: LocationClass.DESTINATION };

/** The end as a link gives it by its position, if it does. */
export function getLinkedPosition(link: LinkedSearch, end: LinkedEnd): Location | undefined {
  if (link[`${end}Coordinate`] === undefined) return undefined;
  const latitude = link[`${end}Latitude`] ?? '';
  const longitude = link[`${end}Longitude`] ?? '';
  return {
    coordinates: { latitude, longitude },
    type: LocationType.LOCATION,
    class: classOf[end],
    name: link[`${end}Name`] || `${longitude} ${latitude}`,
  };
}

/** "5-3-2024" and "7:05"; what the link leaves out is as it is now. Null for a day or a time that does not exist. */
export function getLinkedDate({ date, time }: LinkedSearch, now: Instant): Instant | null {
  if (date === undefined && time === undefined) return now;
  const text = `${date ?? readDate(now).format('DD-MM-YYYY')},${time ?? readDate(now).format('HH:mm')}`;
  // The phone's engine would take 25:00 for 01:00 of the next day.
  const fields = /^(\d\d?)-(\d\d?)-(\d{4}),([01]?\d|2[0-3]):([0-5]?\d)(?::\d\d?)?$/.exec(text) ?? [];
  const [, day, month, year, hour, minute] = fields.map((field) => field.padStart(2, '0'));
  const read = readDate(`${year}-${month}-${day} ${hour}:${minute}`);
  return read.isValid() ? read.valueOf() : null;
}
