/*
 * Checks the server over real connections, with one sandbox on a free port for the whole file. The
 * tests share its state: the first leaves remote-config unreachable, so a test added below it
 * can't count on that service.
 */
import { request } from 'node:http';
import { json } from 'node:stream/consumers';
import { createSandbox } from './server';

type Sent = { method?: string; headers?: Record<string, string>; body?: string };

const ask = (address: string, { method = 'GET', headers = {}, body }: Sent = {}) =>
  new Promise<{ status?: number; allowed?: string; body: unknown }>((resolve, reject) => {
    request(address, { method, headers }, async (answer) => {
      const { statusCode: status, headers: received } = answer;
      // A 204 has no body, and json() would fail on the empty text.
      const isEmpty = status === 204;
      resolve({
        status,
        allowed: received['access-control-allow-origin'],
        body: isEmpty ? undefined : await json(answer),
      });
    })
      .on('error', reject)
      .end(body);
  });

const sandbox = createSandbox();
let address = '';

beforeAll(async () => {
  address = await sandbox.listen(0);
});
afterAll(() => sandbox.close());

it('answers over the wire, and cuts the connection of an unreachable service', async () => {
  await ask(`${address}/remote-config`, { method: 'PUT', body: '{"GREETING":"Bonne journée"}' });
  expect((await ask(`${address}/remote-config`)).body).toEqual({ GREETING: 'Bonne journée' });

  const body = '{"services":{"remote-config":"unreachable"}}';
  await ask(`${address}/situations`, { method: 'PUT', body });
  // No status arrives when the socket is cut. The request emits an error, which ask turns into a
  // rejection.
  await expect(ask(`${address}/remote-config`)).rejects.toThrow();
});

// The third origin merely starts with "localhost", so it gets no header; neither does "null",
// which browsers send for a page without an origin of its own.
it.each([
  ['http://localhost:8081', 'http://localhost:8081'],
  ['http://[::1]:3000', 'http://[::1]:3000'],
  ['https://localhost.example', undefined],
  ['null', undefined],
])('tells a page of %s whether it may read the answers', async (origin, allowed) => {
  const preflight = { method: 'OPTIONS', headers: { Origin: origin } };
  expect(await ask(`${address}/log/analytics`, preflight)).toMatchObject({ status: 204, allowed });
});
