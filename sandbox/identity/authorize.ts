import { randomUUID } from 'node:crypto';
import { type Account, accountWithEmail, accountWithId } from '../profile/accounts';
import { travellers } from '../profile/travellers';
import { type Asked, leadTo } from '../service';
import { clientId, isReturnAddress } from './client';
import { loginPage, notice } from './pages';
import { giveCode } from './sessions';

const issuerOf = (request: Request) => `${new URL(request.url).origin}/identity`;

function sendBack(request: Request, query: URLSearchParams, answer: Record<string, string>): Response {
  const address = new URL(query.get('redirect_uri') ?? '');
  const parameters = { ...answer, state: query.get('state'), iss: issuerOf(request) };
  for (const [name, value] of Object.entries(parameters)) if (value) address.searchParams.set(name, value);
  return leadTo(address.href);
}

function faultOf(query: URLSearchParams): string | undefined {
  if (query.get('response_type') !== 'code') return 'unsupported_response_type';
  if (!query.get('scope')?.split(' ').includes('openid')) return 'invalid_scope';
  const isComplete = ['state', 'nonce', 'code_challenge'].every((name) => query.get(name));
  return isComplete && query.get('code_challenge_method') === 'S256' ? undefined : 'invalid_request';
}

/** The answer to a request that is not in order. Nobody is sent to an address that is not the app's. */
function turnAway(request: Request, query: URLSearchParams): Response | undefined {
  if (query.get('client_id') !== clientId || !isReturnAddress(query.get('redirect_uri') ?? '')) {
    return notice(
      'This app is not known here',
      'Its client id or its return address is not registered.',
      400,
    );
  }
  const error = faultOf(query);
  return error ? sendBack(request, query, { error }) : undefined;
}

function whoLogsIn(form: URLSearchParams): Account | undefined {
  const example = Object.values(travellers).find(({ id }) => id === form.get('traveller'));
  if (example) return accountWithId(example.id);
  const account = accountWithEmail(form.get('email') ?? '');
  return account?.password === form.get('password') ? account : undefined;
}

export const showLogin = (request: Request, { query }: Asked) => turnAway(request, query) ?? loginPage();

/** The page's forms come back to its own address, so the app's request is still in the query. */
export async function takeLogin(request: Request, { query }: Asked): Promise<Response> {
  const turnedAway = turnAway(request, query);
  if (turnedAway) return turnedAway;

  const form = new URLSearchParams(await request.text());
  if (form.has('cancel')) return sendBack(request, query, { error: 'access_denied' });

  const account = whoLogsIn(form);
  if (!account?.isConfirmed) {
    const problem = account
      ? 'This account is not confirmed yet.'
      : 'The e-mail address or the password is wrong.';
    return loginPage({ problem, email: form.get('email') ?? '' });
  }

  const asked = (name: string) => query.get(name) ?? '';
  const code = giveCode({
    session: {
      iss: issuerOf(request),
      aud: clientId,
      sub: account.user.id,
      sid: randomUUID(),
      scope: asked('scope'),
    },
    redirectUri: asked('redirect_uri'),
    challenge: asked('code_challenge'),
    nonce: asked('nonce'),
  });
  return sendBack(request, query, { code });
}
