import { getSandboxHost } from '@/config/settings';
import { OrvelError } from '@/errors/OrvelError';
import { logError, registerUser } from '.';

jest.mock('@/config/settings', () => ({ getSandboxHost: jest.fn(() => 'http://sandbox.example') }));

const fetchMock = jest.fn(async () => Promise.reject(new Error('The sandbox is away')));
global.fetch = fetchMock as typeof fetch;
const entries = () =>
  (fetchMock.mock.calls as unknown as [string, RequestInit][]).map(([address, { body }]) => [
    address,
    JSON.parse(String(body)),
  ]);

test('the development log gets the whole error and the traveller’s name, and may be away', () => {
  logError(
    new OrvelError('RP_FETCH_TRIPS_ERROR', { category: 'TIME_OUT', message: 'Too slow', skipLogging: false }),
  );
  logError(new OrvelError('RP_FETCH_TRIPS_ERROR', { category: 'TIME_OUT', message: 'Not to be logged' }));
  registerUser({ email: 'an@mail.example', firstname: 'An', lastname: 'Smit' });
  const address = 'http://sandbox.example/log/crashReporting';
  expect(entries()).toMatchObject([
    [address, { operation: 'logJSError', details: { name: 'RP_FETCH_TRIPS_ERROR', message: 'Too slow' } }],
    [address, { operation: 'registerUser', details: { email: 'an@mail.example', userName: 'An Smit' } }],
  ]);
});

test('without a sandbox nothing is sent', () => {
  jest.mocked(getSandboxHost).mockReturnValue('');
  registerUser({ email: 'an@mail.example', firstname: 'An', lastname: 'Smit' });
  expect(fetchMock).not.toHaveBeenCalled();
});
