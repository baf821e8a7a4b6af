import * as settings from '@/config/settings';
import { getSessionIdFromUser } from '@/services/headers';
import { answer } from '../../../../sandbox/answer';
import { writeLoginToken } from '../../../../sandbox/identity/tokens';
import { travellers } from '../../../../sandbox/profile/travellers';
import { profileApi } from './profileApi';

const mirel = travellers.withOneCard;

const send = jest.spyOn(globalThis, 'fetch');
const sessionsSent = () =>
  send.mock.calls.map(([, options]) => new Headers(options?.headers).get('X-Session'));

beforeEach(() => send.mockImplementation((url, options) => answer(new Request(String(url), options))));

test.each([
  [
    [{ extensions: { code: 'ORVELLOGIN_6' } }, { extensions: { code: 'ORVELLOGIN_1' } }],
    'ACCOUNT_ALREADY_EXISTS',
    'ORVELLOGIN_6',
  ],
  [[{ extensions: { code: 'constructor' } }], 'UNKNOWN', 'constructor'],
  [[{ message: 'Alas' }], 'UNKNOWN', 'undefined'],
])('the first of the errors %j decides', async (errors, category, code) => {
  send.mockResolvedValue(Response.json({ errors }));
  await expect(profileApi.signup()).rejects.toMatchObject({
    name: 'MYORVEL_SIGNUP_ERROR',
    category,
    messageKey: `settings.apiErrors.${code}`,
    skipLogging: true,
  });
});

test('a login token gives the traveller, and with the session header off only that call names a session', async () => {
  const asked = { token: writeLoginToken(mirel.id), userId: mirel.id };
  expect(await profileApi.getUser(asked)).toEqual(mirel);

  jest.spyOn(settings, 'useSessionHeader').mockReturnValue(undefined);
  await profileApi.getUser(asked);
  expect(await profileApi.loginByToken(asked)).toMatchObject({ data: { result: { user: mirel } } });
  expect(sessionsSent()).toEqual([getSessionIdFromUser(mirel), '------NO_USER------', null]);
});

test('the logout leaves its token in no cache and in no failure', async () => {
  send.mockImplementation((url) => Promise.reject(new Error(`Could not reach ${url}`)));
  const failure = await profileApi.logOut('her.id.token').catch((thrown) => thrown);

  expect(send).toHaveBeenCalledWith(`${settings.getProfileIssuer()}/v1/logout?id_token_hint=her.id.token`, {
    headers: { 'Cache-Control': 'no-store' },
  });
  expect(failure).toMatchObject({
    name: 'MYORVEL_LOGOUT_ERROR',
    message: expect.stringMatching(/^Could not/),
  });
  expect(failure.message + failure.stack).not.toContain('her.id.token');
});
