import { createHash } from 'node:crypto';
import { openAuthSessionAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { openId } from '.';
import { logIn, refresh } from './protocol';
import { type OpenIdConfiguration, OpenIdFailures, USER_CANCELLED } from './types';

jest.mock('expo-web-browser', () => ({ openAuthSessionAsync: jest.fn(async () => ({ type: 'dismiss' })) }));
jest.mock('expo-crypto', () => {
  const node = require('node:crypto');
  return {
    CryptoDigestAlgorithm: {},
    CryptoEncoding: {},
    digestStringAsync: async (_: string, text: string) =>
      node.createHash('sha256').update(text).digest('base64'),
    getRandomValues: node.randomFillSync,
    randomUUID: node.randomUUID,
  };
});

const configuration: OpenIdConfiguration = {
  issuer: 'https://id.example',
  clientId: 'app',
  redirectUrl: 'velmora://auth',
  scopes: ['openid', 'b_fullProfile'],
  authorizationEndpoint: 'https://id.example/v1/authorize',
  tokenEndpoint: 'https://profile.example/auth/token',
  clientAuthMethod: 'post',
  additionalParameters: { prompt: 'login', ui_locales: 'fr' },
};

const idToken = (claims: object) =>
  `e30.${Buffer.from(JSON.stringify({ iss: 'https://id.example', aud: 'app', ...claims })).toString('base64url')}.secret`;

const fetched = jest.fn<Promise<Response>, [string, RequestInit]>();
const answerWith = (body: object | string, status = 200) =>
  fetched.mockImplementation(
    async () => new Response(typeof body === 'string' ? body : JSON.stringify(body), { status }),
  );
const sent = () => Object.fromEntries(new URLSearchParams(String(fetched.mock.lastCall?.[1].body)));

/** What the provider's page was asked last. */
let asked: Record<string, string> = {};

const logInWith = ({ answer = 'velmora://auth?code=secret&state=STATE', claims = {} } = {}) =>
  logIn(configuration, async (address) => {
    asked = Object.fromEntries(new URL(address).searchParams);
    answerWith({ access_token: 'secret', id_token: idToken({ nonce: asked.nonce, ...claims }) });
    return answer.replace('STATE', asked.state ?? '');
  });

async function failureOf(attempt: Promise<unknown>) {
  const thrown = await attempt.then(
    () => Promise.reject(new Error('It did not fail')),
    (error) => error,
  );
  expect(JSON.stringify([thrown, thrown.message])).not.toContain('secret');
  return thrown;
}

beforeEach(() => {
  jest.useFakeTimers({ now: Date.UTC(2031, 3, 9, 8), doNotFake: ['nextTick', 'queueMicrotask'] });
  globalThis.fetch = fetched as typeof fetch;
});

describe('a login', () => {
  it('proves its challenge with the code, and uses no state, nonce or challenge twice', async () => {
    await logInWith();
    const first = asked;
    expect(first).toMatchObject({
      response_type: 'code',
      scope: 'openid b_fullProfile',
      code_challenge_method: 'S256',
      prompt: 'login',
      ui_locales: 'fr',
    });
    const { code_verifier = '', ...others } = sent();
    expect(createHash('sha256').update(code_verifier).digest('base64url')).toBe(first.code_challenge);
    expect(others).toEqual({
      grant_type: 'authorization_code',
      code: 'secret',
      redirect_uri: 'velmora://auth',
      client_id: 'app',
    });

    await logInWith();
    for (const name of ['state', 'nonce', 'code_challenge']) expect(asked[name]).not.toBe(first[name]);
  });

  it.each([
    { answer: 'velmora://auth/?state=STATE&code=secret&iss=https%3A%2F%2Fid.example#_' },
    { claims: { aud: ['app', 'sales'], azp: 'app' } },
    // By this phone's clock.
    { claims: { exp: 1000 } },
  ])('takes what other providers send: %j', async (answers) => {
    expect((await logInWith(answers)).idToken).toBeDefined();
  });

  it.each([
    'velmora://auth?code=secret&state=forged',
    'velmora://auth?code=secret',
    'velmora://auth?state=STATE',
    'velmora://authority?code=secret&state=STATE',
    'velmora://auth/login?code=secret&state=STATE',
    'velmora://auth?code=secret&state=STATE&iss=https://other.example',
    'velmora://auth?error=access_denied&error_description=secret&state=STATE',
  ])('exchanges nothing after %s', async (answer) => {
    expect((await failureOf(logInWith({ answer }))).code).toBe(OpenIdFailures.loginRefused);
    expect(fetched).not.toHaveBeenCalled();
  });

  it.each([
    { nonce: 'forged' },
    { nonce: undefined },
    { iss: 'https://other.example' },
    { aud: 'other-app' },
    { aud: ['app', 'other-app'], azp: 'other-app' },
  ])('refuses an ID token with %p', async (claims) => {
    expect((await failureOf(logInWith({ claims }))).code).toBe(OpenIdFailures.loginRefused);
  });

  it('is cancelled by closing the page', async () => {
    expect((await failureOf(logIn(configuration, async () => undefined))).message).toBe(USER_CANCELLED);
  });

  it('gives up an exchange that stalls, also one that an iPhone never ends reading', async () => {
    const neverRead = Object.assign(new Response(), { json: () => new Promise(() => {}) });
    fetched.mockResolvedValueOnce(neverRead);
    const failed = failureOf(logInWith());
    await jest.advanceTimersByTimeAsync(20_000);
    expect((await failed).message).toMatch(/in time/);
    expect(fetched.mock.lastCall?.[1].signal?.aborted).toBe(true);
  });
});

describe('a refresh', () => {
  const tryRefresh = () => refresh(configuration, { refreshToken: 'secret' });

  it.each([
    [3600, '2031-04-09T09:00:00.000Z'],
    ['300', '2031-04-09T08:05:00.000Z'],
    [undefined, undefined],
    [1e18, undefined],
  ])("counts a lifetime of %p from this phone's time", async (expires_in, accessTokenExpirationDate) => {
    answerWith({ access_token: 'new', refresh_token: '', expires_in });
    expect(await tryRefresh()).toEqual({ accessToken: 'new', accessTokenExpirationDate });
    expect(sent()).toEqual({ grant_type: 'refresh_token', refresh_token: 'secret', client_id: 'app' });
  });

  it('passes on an ID token that cannot be read', async () => {
    answerWith({ access_token: 'new', id_token: 'unreadable', refresh_token: 'next' });
    expect(await tryRefresh()).toMatchObject({ idToken: 'unreadable', refreshToken: 'next' });
  });

  it.each([
    [400, { error: 'invalid_grant', error_description: 'secret has expired' }, OpenIdFailures.refreshRefused],
    [401, { error: 'secret is unknown' }, OpenIdFailures.refreshRefused],
    [401, { error: 'invalid_client' }, undefined],
    [400, { error: 'Unauthorized_Client' }, undefined],
    [400, { error: 'temporarily_unavailable' }, undefined],
    [400, { error: 'server_error' }, undefined],
    [400, { error: 'slow_down' }, undefined],
    [400, { message: 'Bad request' }, undefined],
    [401, '<h1>Log in to this network</h1>', undefined],
    [429, { error: 'slow_down' }, undefined],
    [500, { error: 'server_error' }, undefined],
    [200, { error: 'invalid_grant' }, undefined],
    [200, 'secret', undefined],
    [200, {}, undefined],
    [200, { access_token: 'secret', id_token: idToken({ aud: 'other-app' }) }, undefined],
  ])('answered with %i %j fails with the code %p', async (status, body, code) => {
    answerWith(body, status);
    expect((await failureOf(tryRefresh())).code).toBe(code);
  });
});

test('a page that may still be open is shown again in the language of by then, whatever links come', async () => {
  const links = jest.spyOn(Linking, 'addEventListener');
  for (const language of ['en', 'de']) {
    const additionalParameters = { ui_locales: language };
    await expect(openId.authorize({ ...configuration, additionalParameters })).rejects.toThrow(
      USER_CANCELLED,
    );
    links.mock.lastCall?.[1]({ url: 'velmora://stboard?state=%ZZ' });
  }
  const [first, second] = jest.mocked(openAuthSessionAsync).mock.calls.map(([address]) => address);
  expect(second).toBe(first?.replace('ui_locales=en', 'ui_locales=de'));
});
