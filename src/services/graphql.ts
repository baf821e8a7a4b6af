import { getBFFApiKey, getProfileAPIHost, getTicketingAPIHost } from '@/config/secretSettings';
import { getProfileAPITimeout, getTicketingRequestTimeout } from '@/config/settings';
import { fetchAgain } from '@/utils/fetchAgain';
import { letGoAfter } from '@/utils/letGoAfter';
import { once } from '@/utils/once';
import { isRecord, readFields, readList, readText } from '@/utils/read';
import { type RequestHeaders, setCorrelationId } from './headers';

/** The text of an operation, which knows the types of its variables and of its answer. */
export type GraphQLDocument<Data, Variables> = string & { types?: (variables: Variables) => Data };

export const graphqlDocument = <Data, Variables extends object>(text: string) =>
  text as GraphQLDocument<Data, Variables>;

export type ServiceError = { message: string; extensions?: Record<string, unknown> };
/** With a `status` that is not 2xx, errors beside the data come from a service that has failed, and refuse nothing. */
export type Answer<Data> = { data?: Data; errors: readonly ServiceError[]; status: number };

type Options = {
  headers?: RequestHeaders;
  /** What the service's errors do: "fail" throws the first, "all" returns them beside what data arrived. */
  errorPolicy?: 'fail' | 'all';
  /** Of a change that may be sent again: the service knows the repetition by it. All others get one of their own. */
  correlationId?: string;
  /** Remembers the data for `lastAnswer`. Only for lists that are the same for everybody. */
  keep?: boolean;
  /** For a question whose worker waits longer than the service's usual time. */
  timeoutMs?: number;
};

type Send = <Data, Variables extends object>(
  document: GraphQLDocument<Data, Variables>,
  variables: NoInfer<Variables>,
  options?: Options,
) => Promise<Answer<Data>>;

/**
 * Each call asks the service. It throws when no answer comes, and for one without data that is not 2xx or
 * names no error: that `Error` has the HTTP `status` and the service's `errors`.
 */
type GraphQLClient = {
  query: Send;
  mutate: Send;
  /** What the same query with `keep` brought last, to show while it is asked again. */
  lastAnswer<Data, Variables extends object>(
    document: GraphQLDocument<Data, Variables>,
    variables: NoInfer<Variables>,
  ): Data | undefined;
};

function readError(error: unknown): ServiceError {
  const { message, extensions, ...others } = readFields(error);
  return {
    ...others,
    message: readText(error) ?? readText(message) ?? 'No message specified',
    ...(isRecord(extensions) && { extensions }),
  };
}

/** A gateway in front of the service may send a single error, or a mere text, in place of the list. */
const readErrors = (errors: unknown) =>
  readList([errors].flat(), (error) => (error ? readError(error) : null));

/** One operation over the wire. */
async function post<Data>(
  address: string,
  document: string,
  variables: object,
  { headers, signal }: Pick<RequestInit, 'signal'> & { headers: RequestHeaders },
) {
  const [, kind, operationName] = /(query|mutation)\s+(\w+)/.exec(document) ?? [];
  const ask = kind === 'query' ? fetchAgain : fetch;
  const response = await ask(address, {
    method: 'POST',
    headers: { ...headers, 'Content-Type': 'application/json' },
    body: JSON.stringify({ operationName, query: document, variables }),
    signal,
  });
  const body = readFields(await response.json().catch(() => undefined));
  const data = isRecord(body.data) ? (body.data as Data) : undefined;
  const errors = readErrors(body.errors);
  const { status } = response;
  if (data || (response.ok && errors.length > 0)) return { data, errors, status };
  // Not in the service's words, which can repeat what it was asked: whoever fails with this may report it.
  throw Object.assign(new Error(response.statusText || 'No data'), { status, errors });
}

/** What changes something is on its way when its worker gives up, and a late answer still counts. */
const CHANGE_MS = 60_000;

function createClient(
  address: string,
  serviceHeaders: (correlationId?: string) => RequestHeaders,
  getTimeoutMs: () => number,
): GraphQLClient {
  const kept = new Map<string, unknown>();
  const keyOf = (document: string, variables: object) => document + JSON.stringify(variables);

  async function send<Data, Variables extends object>(
    document: GraphQLDocument<Data, Variables>,
    variables: Variables,
    { headers, errorPolicy = 'fail', correlationId, keep = false }: Options = {},
    signal?: AbortSignal,
  ): Promise<Answer<Data>> {
    const answer = await post<Data>(address, document, variables, {
      headers: { ...headers, ...serviceHeaders(correlationId) },
      signal,
    });
    if (errorPolicy === 'fail' && answer.errors[0]) throw answer.errors[0];
    if (keep && answer.data) kept.set(keyOf(document, variables), answer.data);
    return answer;
  }

  return {
    query: (document, variables, options) =>
      letGoAfter((options?.timeoutMs ?? getTimeoutMs()) + 1000, (signal) =>
        send(document, variables, options, signal),
      ),
    mutate: (document, variables, options) =>
      letGoAfter(CHANGE_MS, (signal) => send(document, variables, options, signal)),
    lastAnswer: <Data>(document: string, variables: object) =>
      kept.get(keyOf(document, variables)) as Data | undefined,
  };
}

const operatorHeaders = (correlationId?: string): RequestHeaders => ({
  'X-API-KEY': getBFFApiKey() ?? '',
  ...setCorrelationId(correlationId),
});

// The address is that of the first use; a host changed later counts from the next start.
export const getProfileClient = once(() =>
  createClient(`${getProfileAPIHost()}/graphql`, operatorHeaders, getProfileAPITimeout),
);
export const getSalesClient = once(() =>
  createClient(`${getTicketingAPIHost()}/graphql`, operatorHeaders, getTicketingRequestTimeout),
);
/** Belongs to no service; no operation is sent with it. */
export const getDummyClient = once(() =>
  createClient('DUMMY/graphql', () => ({}), getTicketingRequestTimeout),
);
