import { getBFFApiKey, getTicketingAPIHost } from '@/config/secretSettings';
import { isCorrelationIdHeaderPresent } from '@/config/settings';
import { getSalesClient, graphqlDocument } from './graphql';

jest.mock('@/config/secretSettings', () => ({
  getBFFApiKey: jest.fn(() => 'key'),
  getTicketingAPIHost: jest.fn(() => 'https://sales.example'),
}));
jest.mock('@/config/settings', () => ({
  isCorrelationIdHeaderPresent: jest.fn(() => 'FALSE'),
  getTicketingRequestTimeout: () => 10_000,
}));

const getStations = graphqlDocument<{ stations: string[] }, { language: string }>(
  'query getStations($language: String!) { stations(language: $language) }',
);

const answers = (status: number, body: unknown) =>
  new Response(typeof body === 'string' ? body : JSON.stringify(body), {
    status,
    headers: { 'Content-Type': typeof body === 'string' ? 'text/html' : 'application/json' },
  });
const fetchMock = jest.fn(async () => answers(200, { data: { stations: ['Aan'] } }));
const sent = () =>
  (fetchMock.mock.calls as unknown as [string, RequestInit][]).map(
    ([address, { method, headers, body }]) => ({
      address,
      method,
      headers: new Headers(headers),
      body: JSON.parse(String(body)),
    }),
  );

global.fetch = fetchMock as typeof fetch;

test('each call goes out on its own with the headers of its traveller and of the service', async () => {
  const ask = (jwt: string) =>
    getSalesClient().query(getStations, { language: 'en' }, { headers: { jwt, 'X-Correlation-ID': 'mine' } });
  const [first] = await Promise.all([ask('one'), ask('two')]);
  expect(first).toEqual({ data: { stations: ['Aan'] }, errors: [], status: 200 });

  const calls = sent();
  expect(calls).toHaveLength(2);
  expect(calls[0]).toMatchObject({
    address: 'https://sales.example/graphql',
    method: 'POST',
    body: { operationName: 'getStations', variables: { language: 'en' } },
  });
  expect(calls.map(({ headers }) => [headers.get('jwt'), headers.get('X-API-KEY')])).toEqual([
    ['one', 'key'],
    ['two', 'key'],
  ]);
  const ids = calls.map(({ headers }) => headers.get('X-Correlation-ID'));
  expect(new Set([...ids, 'mine', null]).size).toBe(4);
});

test('the address is that of the first use, the key that of the moment', async () => {
  jest.mocked(getTicketingAPIHost).mockReturnValue('https://moved.example');
  jest.mocked(getBFFApiKey).mockReturnValueOnce('new key');
  jest.mocked(isCorrelationIdHeaderPresent).mockReturnValueOnce('');
  await getSalesClient().query(getStations, { language: 'en' });
  expect(sent()[0]?.address).toBe('https://sales.example/graphql');
  expect(sent()[0]?.headers.get('X-API-KEY')).toBe('new key');
  expect(sent()[0]?.headers.has('X-Correlation-ID')).toBe(false);
});

test('errors of the service fail the call or come back beside the data', async () => {
  const errors = [{ message: 'No data', extensions: { code: 'ORVELLOGIN_6' } }];
  fetchMock.mockImplementation(async () => answers(200, { data: { stations: [] }, errors }));
  await expect(getSalesClient().mutate(getStations, { language: 'en' })).rejects.toMatchObject(
    errors[0] ?? {},
  );
  const answer = await getSalesClient().mutate(getStations, { language: 'en' }, { errorPolicy: 'all' });
  expect(answer).toMatchObject({ data: { stations: [] }, errors });
});

test('without an answer a call fails with the status, whatever the error policy', async () => {
  fetchMock.mockImplementationOnce(async () => answers(503, '<h1>Busy</h1>'));
  await expect(
    getSalesClient().query(getStations, { language: 'en' }, { errorPolicy: 'all' }),
  ).rejects.toMatchObject({ status: 503 });
});

describe('a connection that breaks', () => {
  const breaks = () => Promise.reject(new TypeError('Network request failed'));
  const breaksHalfWay = async () => new Response(new ReadableStream({ pull: breaks }));
  const isBusy = async () => answers(503, '<h1>Busy</h1>');
  const stations = async () => answers(200, { data: { stations: ['Aan'] } });
  const order = graphqlDocument<{ stations: string[] }, { language: string }>('mutation order { order }');

  beforeEach(() => void jest.useFakeTimers());
  afterEach(() => void jest.useRealTimers());

  test.each([
    ['a question', getStations, [breaks, stations], 2, 200],
    ['a question that is half answered', getStations, [breaksHalfWay, stations], 2, 200],
    ['a question that breaks twice', getStations, [breaks, breaks], 2, undefined],
    ['a question to a busy service', getStations, [isBusy], 1, 503],
    ['a change', order, [breaks], 1, undefined],
  ])('%s goes out as often as it may', async (_, document, fates, times, status) => {
    for (const fate of fates) fetchMock.mockImplementationOnce(fate);
    const answer = getSalesClient()
      .mutate(document, { language: 'en' })
      .catch((failure) => failure);
    await jest.advanceTimersByTimeAsync(2000);
    expect((await answer).status).toBe(status);
    expect(fetchMock).toHaveBeenCalledTimes(times);
  });

  test('sends nothing once the time of the question is up', async () => {
    fetchMock.mockImplementationOnce(async () => {
      await new Promise((resolve) => setTimeout(resolve, 10_500));
      return breaks();
    });
    const answer = getSalesClient()
      .query(getStations, { language: 'en' })
      .catch(() => 'let go');
    await jest.advanceTimersByTimeAsync(20_000);
    expect([await answer, fetchMock.mock.calls.length]).toEqual(['let go', 1]);
  });
});

test.each([
  [
    401,
    { errors: [{ message: 'Expired', extensions: { code: 'UNAUTHENTICATED' } }] },
    [{ extensions: { code: 'UNAUTHENTICATED' } }],
  ],
  [500, { data: null, errors: [null, { message: {} }] }, [{ message: 'No message specified' }]],
  [403, { errors: 'Forbidden' }, [{ message: 'Forbidden' }]],
  [502, { errors: [] }, []],
  [200, { data: 'none', errors: [] }, []],
])('a %d with %j is an error with its status and its errors, but not in their words', async (...row) => {
  const [status, body, errors] = row;
  fetchMock.mockImplementation(async () => answers(status, body));
  for (const errorPolicy of ['fail', 'all'] as const) {
    const call = getSalesClient().query(getStations, { language: 'en' }, { errorPolicy });
    await expect(call).rejects.toBeInstanceOf(Error);
    await expect(call).rejects.toMatchObject({ status, message: 'No data', errors });
  }
});

test.each([
  [200, undefined],
  [500, { stations: [] }],
])('a %d with errors and the data %j is still an answer', async (status, data) => {
  fetchMock.mockImplementation(async () => answers(status, { data, errors: [{ message: 'Sold out' }] }));
  const answer = await getSalesClient().query(getStations, { language: 'en' }, { errorPolicy: 'all' });
  expect(answer).toEqual({ data, errors: [{ message: 'Sold out' }], status });
});

test('only what is to be kept can be shown again, by its variables', async () => {
  const client = getSalesClient();
  fetchMock.mockImplementation(async () => answers(200, { data: { stations: ['Aan'] } }));
  await client.query(getStations, { language: 'nl' });
  expect(client.lastAnswer(getStations, { language: 'nl' })).toBeUndefined();
  await client.query(getStations, { language: 'nl' }, { keep: true });
  expect(client.lastAnswer(getStations, { language: 'nl' })).toEqual({ stations: ['Aan'] });
  expect(client.lastAnswer(getStations, { language: 'fr' })).toBeUndefined();
});

test('what stalls gives its connection free, a long answer when its own time is up, and a change after a minute', async () => {
  jest.useFakeTimers();
  const signals: (AbortSignal | undefined)[] = [];
  const stall = (_address: string, { signal }: RequestInit) => {
    signals.push(signal ?? undefined);
    return new Promise((_, reject) => signal?.addEventListener('abort', reject));
  };
  fetchMock.mockImplementation(stall as typeof fetchMock);
  const { query, mutate } = getSalesClient();
  const question = query(getStations, { language: 'en' }).catch(() => 'let go');
  const long = query(getStations, { language: 'en' }, { timeoutMs: 30_000 }).catch(() => 'let go');
  const change = mutate(getStations, { language: 'en' }).catch(() => 'let go');

  // By then, whoever asked has been told that it takes too long.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(signals.map((signal) => signal?.aborted)).toEqual([false, false, false]);
  await jest.advanceTimersByTimeAsync(1000);
  expect(await question).toBe('let go');
  expect(signals[1]?.aborted).toBe(false);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await long).toBe('let go');
  expect(signals[2]?.aborted).toBe(false);
  await jest.advanceTimersByTimeAsync(29_000);
  expect(await change).toBe('let go');
});
