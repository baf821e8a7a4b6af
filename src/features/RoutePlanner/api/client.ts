import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { readFields } from '@/utils/read';
import type { Location, Trip } from '../records';
import { formatJourneyDetails } from './formatters/legs';
import { tripFormatter, tripListFormatter } from './formatters/trips';
import {
  type JourneyPlannerResult,
  plannerRequest,
  type Query,
  stationsRequest,
  type Traveller,
  unavailable,
} from './request';
import { getTripsQuery, type SearchOptions } from './tripQuery';

/** Never fails: a question that can't be put and an answer that can't be read give an error like any other. */
export async function formatted<Data>(
  ask: () => Promise<JourneyPlannerResult<unknown>>,
  format: (answer: unknown) => Data,
): Promise<JourneyPlannerResult<Data>> {
  try {
    const result = await ask();
    return result.error ? result : { data: format(result.data) };
  } catch (failure) {
    return unavailable(failure);
  }
}

export const getLocationByName = (input: string, optional: Query = {}, user?: Traveller) =>
  formatted(
    () => plannerRequest('/location/name', { input, lang: 'en', ...optional }, user),
    (answer) => readFields(answer).stopLocationOrCoordLocation ?? [],
  );

/** A station's board, as the stations host sends it. */
export async function getDACForStation(
  kind: 'DeparturesApp' | 'ArrivalsApp',
  UicCode: string | null | undefined,
  optional: Query = {},
): Promise<JourneyPlannerResult<unknown>> {
  if (UicCode) return stationsRequest('/dacs', { query: kind, UicCode, ...optional });
  return unavailable(
    new OrvelError(ErrorTypes.DEPARTURES_NO_UIC_CODE, { category: ErrorCategories.DEPARTURES_NO_UIC_CODE }),
  );
}

export const getTrips = (
  departure: Location,
  destination: Location,
  options: SearchOptions,
  lang: string,
  user?: Traveller,
) =>
  formatted(
    () => plannerRequest('/journey', getTripsQuery(departure, destination, options, lang), user),
    tripListFormatter,
  );

/** The trips for a query that the caller has put together, such as those of one train. */
export const journay = (query: Query) =>
  formatted(() => plannerRequest('/journey', query), tripListFormatter);

type Reconstruction = { ctxRecon: string; date?: string; language?: string };

/** A known trip as it runs now. Fails when the planner answers without one, or with one that can't be read. */
export async function recon(
  { ctxRecon, date, language = 'en' }: Reconstruction,
  user?: Traveller,
): Promise<JourneyPlannerResult<Trip>> {
  const query = { ctx: ctxRecon, date, lang: language };
  const result = await plannerRequest('/journey/recon', query, user);
  if (result.error) return result;
  const { Trip: trips } = readFields(result.data);
  const trip: unknown = Array.isArray(trips) && trips[0];
  if (!trip)
    throw new OrvelError(ErrorTypes.RP_FETCH_TRIP_ERROR, { category: ErrorCategories.NO_DATA_RETURN });
  return { data: tripFormatter(trip) };
}

export const getJourneyDetails = (id: string, optional?: Query | null, lang = 'en', user?: Traveller) =>
  formatted(() => plannerRequest('/journey/detail', { id, ...optional, lang }, user), formatJourneyDetails);
