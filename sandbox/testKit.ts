import { controlSandbox } from '../e2e/sandbox';
import { answer } from './answer';
import { writeIdToken } from './identity/tokens';
import type { User } from './profile/travellers';

/* For tests that ask the services through the app's own clients: the sandbox answers in this process. */

const ask = (url: RequestInfo | URL, options?: RequestInit) => answer(new Request(String(url), options));

export const sandbox = controlSandbox('http://localhost', ask);

export const tokenOf = (user: User) =>
  writeIdToken({ iss: '', aud: '', sid: '', sub: user.id, scope: 'b_fullProfile' }, user, 7200);

beforeAll(() => {
  globalThis.fetch = ask;
});
