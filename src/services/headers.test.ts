import { useSessionHeader as sessionSwitch } from '@/config/settings';
import { setSessionHeader, setSessionHeaderForQraphql } from './headers';

jest.mock('@/config/settings', () => ({ useSessionHeader: jest.fn() }));

const noUser = '------NO_USER------';

test.each([
  ['TRUE', { id: 'abc' }, 'ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad'],
  ['FALSE', { id: 'é' }, '4a99557e4033c3539de2eb65472017cad5f9557f7a0625a09f1c3f6e2ba69c4c'],
  ['TRUE', { id: '' }, noUser],
  ['TRUE', undefined, noUser],
  ['', { id: 'abc' }, undefined],
  [undefined, { id: 'abc' }, undefined],
])('with the switch at %j the session of %j is %s', (value, user, session) => {
  jest.mocked(sessionSwitch).mockReturnValue(value);
  expect(setSessionHeader(user)['X-Session']).toBe(session);

  const operation = { context: { headers: { jwt: 'token' }, url: 'address' } };
  setSessionHeaderForQraphql(operation, user);
  const headers = session ? { jwt: 'token', 'X-Session': session } : { jwt: 'token' };
  expect(operation).toEqual({ context: { headers, url: 'address' } });
});
