import { getRouteplannerApiKey, getRouteplannerHost, getStationsHost } from '@/config/secretSettings';
import { getRouteplannerTimeoutDelay } from '@/config/settings';
import type { PlannerError } from '@/errors/handlers';
import type { User } from '@/features/MyOrvel/records';
import { type RequestHeaders, setCorrelationId, setSessionHeader } from '@/services/headers';
import { fetchAgain } from '@/utils/fetchAgain';
import { letGoAfter } from '@/utils/letGoAfter';
import { appendQueryString } from '@/utils/queryString';
import { readFields, readText } from '@/utils/read';

export type JourneyPlannerResult<Data> =
  { data: Data; error?: undefined } | { data?: undefined; error: PlannerError & { ok: false } };

/** Members without a value are not sent. */
export type Query = Record<string, string | number | boolean | null | undefined>;

export type Traveller = Pick<User, 'id'> | null | undefined;

/** Whatever leaves the app without an answer that it can read counts as an unavailable service. */
export const unavailable = (failure: unknown): JourneyPlannerResult<never> => ({
  error: { ok: false, status: 503, message: failure instanceof Error ? failure.message : String(failure) },
});

/** The body is whatever the service sent: a formatter has to read it. */
async function get(
  address: string,
  query: Query,
  headers: RequestHeaders,
): Promise<JourneyPlannerResult<unknown>> {
  const given = Object.entries(query).flatMap(([name, value]) => (value == null ? [] : [[name, value]]));
  try {
    return await letGoAfter(getRouteplannerTimeoutDelay() + 1000, async (signal) => {
      // With its cache, a browser makes a question wait for the same one that has stalled.
      const options = { headers, cache: 'no-store', signal } as const;
      const response = await fetchAgain(appendQueryString(address, Object.fromEntries(given)), options);
      const body: unknown = await response.json();
      if (response.ok) return { data: body };
      const { errorCode, errorText } = readFields(body);
      const [code, message] = [errorCode, errorText].map(readText);
      return { error: { ok: false, status: response.status, code, message } };
    });
  } catch (failure) {
    return unavailable(failure);
  }
}

const keyHeader = () => ({ 'X-API-KEY': getRouteplannerApiKey() ?? '' });

export const plannerRequest = (path: string, query: Query, user?: Traveller) =>
  get(`${getRouteplannerHost()}${path}`, query, {
    Accept: 'application/json; charset=utf-8',
    'Access-Control-Allow-Origin': '*',
    e_platform: 'mobile',
    ...keyHeader(),
    ...setSessionHeader(user),
    ...setCorrelationId(),
  });

export const stationsRequest = (path: string, query: Query) =>
  get(`${getStationsHost()}${path}`, query, keyHeader());
