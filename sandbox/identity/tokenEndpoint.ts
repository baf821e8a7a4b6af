import { randomUUID } from 'node:crypto';
import { accountWithId } from '../profile/accounts';
import { refusal } from '../service';
import { situations } from '../situations';
import { clientId } from './client';
import { notice } from './pages';
import { redeemCode, redeemRefreshToken } from './sessions';
import { type Session, writeIdToken, writeRefreshToken } from './tokens';

type Field = (name: string) => string;
type Granted = { session: Session; nonce?: string };

const grants: Record<string, (field: Field) => Granted | undefined> = {
  authorization_code: (field) => redeemCode(field('code'), field('redirect_uri'), field('code_verifier')),
  refresh_token: (field) =>
    situations.tokenRefresh === 'refused' ? undefined : redeemRefreshToken(field('refresh_token')),
};

const refused = (error: string, status = 400) => Response.json({ error }, { status });

/** Stands on the profile host, and speaks for the identity provider. */
export async function giveTokens(request: Request): Promise<Response> {
  if (situations.tokenAnswer === 'webPage') {
    return notice('Welcome on board', 'Accept the conditions of this network to go online.');
  }
  if (situations.services.identity === 'unreachable' || situations.services.identity === 'failing') {
    return refusal('The identity provider does not answer.', 502);
  }
  if (situations.tokenAnswer !== 'usual') {
    return refused(situations.tokenAnswer, situations.tokenAnswer === 'invalid_client' ? 401 : 400);
  }

  const form = new URLSearchParams(await request.text());
  const field: Field = (name) => form.get(name) ?? '';
  if (field('client_id') !== clientId) return refused('invalid_client', 401);
  if (!Object.hasOwn(grants, field('grant_type'))) return refused('unsupported_grant_type');

  const granted = grants[field('grant_type')]?.(field);
  const account = accountWithId(granted?.session.sub);
  if (!granted || !account) return refused('invalid_grant');

  const seconds = situations.token === 'shortLived' ? 5 * 60 : 60 * 60;
  const tokens = {
    token_type: 'Bearer',
    // No service asks for it: they all take the ID token.
    access_token: randomUUID(),
    expires_in: seconds,
    id_token: writeIdToken(granted.session, account.user, seconds, granted.nonce),
    refresh_token: writeRefreshToken(granted.session),
  };
  return Response.json(tokens, { headers: { 'Cache-Control': 'no-store' } });
}
