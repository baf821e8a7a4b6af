import { getMaxMetersBike, getMaxMetersCar, getMaxMetersWalk } from '@/config/settings';
import { type Instant, readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import {
  type Location,
  type RouteTripOptions,
  StartEndRouteOptions,
  TransportOptionNumericValues,
} from '../records';
import type { Query } from './request';

export type SearchOptions = RouteTripOptions & {
  date: Instant | null;
  searchForArrival: boolean;
  /** How many trips to find. */
  numF?: number;
  /** Where an earlier or a later page goes on. */
  context?: string;
};

type End = 'origin' | 'dest';

function endQuery(end: End, { extId, id, coordinates }: Location): Query {
  if (extId) return { [`${end}ExtId`]: extId };
  if (id) return { [`${end}Id`]: id };
  if (!coordinates) throw new Error('An end of the search has no code, no id and no position');
  return { [`${end}CoordLat`]: coordinates.latitude, [`${end}CoordLong`]: coordinates.longitude };
}

export const getDepartureQuery = (place: Location) => endQuery('origin', place);
export const getDestinationQuery = (place: Location) => endQuery('dest', place);

export function getTripsTimeQuery(options?: Pick<SearchOptions, 'date' | 'searchForArrival'>): Query {
  const when = readDate(options?.date ?? undefined);
  return {
    date: toDateString(when),
    time: when.format('HH:mm:ss'),
    searchForArrival: options?.searchForArrival ? 1 : 0,
  };
}

function firstOrLastMile(end: End, chosen: StartEndRouteOptions): Query {
  const upTo = (way: StartEndRouteOptions, metres: number) =>
    chosen === way || chosen === StartEndRouteOptions.ALL ? `1,,${metres}` : '0';
  return {
    [`${end}Walk`]: upTo(StartEndRouteOptions.WALK, getMaxMetersWalk()),
    [`${end}Bike`]: upTo(StartEndRouteOptions.BIKE, getMaxMetersBike()),
    [`${end}Car`]: upTo(StartEndRouteOptions.CAR, getMaxMetersCar()),
  };
}

export function parseTripOptions(options: RouteTripOptions): Query {
  const { startTrip, endTrip, transferTime, transportOptions, economic } = options;
  if (transportOptions.length === 0) throw new Error('No means of transport is chosen');
  return {
    ...firstOrLastMile('origin', startTrip),
    ...firstOrLastMile('dest', endTrip),
    minChangeTime: transferTime,
    products: transportOptions.reduce((sum, kind) => sum + TransportOptionNumericValues[kind], 0),
    economic,
  };
}

export const getTripsQuery = (
  departure: Location,
  destination: Location,
  options: SearchOptions,
  lang: string,
): Query => ({
  ...getDepartureQuery(departure),
  ...getDestinationQuery(destination),
  lang,
  ...getTripsTimeQuery(options),
  ...parseTripOptions(options),
  context: options.context || undefined,
  numF: options.numF || undefined,
});
