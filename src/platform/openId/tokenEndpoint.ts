import { readFields, readNumber, readText } from '@/utils/read';
import { errorWord, failure } from './failure';
import type { OpenIdConfiguration, TokenResponse } from './types';

type TokenRequest = {
  grant: Record<string, string>;
  /** The failure's code when the provider refuses the grant. */
  codeOfRefusal: string;
  signal?: AbortSignal;
};

/** These speak of a busy provider, or of an app that it does not know for a while: never of the traveller. */
const notOfTheGrant = [
  'invalid_client',
  'unauthorized_client',
  'temporarily_unavailable',
  'server_error',
  'slow_down',
];

/** Counted from the lifetime, so that it holds on a phone whose clock is wrong. */
function readExpiry(askedAt: number, expiresIn: unknown): string | undefined {
  const end = new Date(askedAt + (readNumber(expiresIn) ?? Number.NaN) * 1000);
  return Number.isNaN(end.getTime()) ? undefined : end.toISOString();
}

/**
 * The library's own request never looks at the status: it takes a server's error for a refusal, and any other
 * JSON for tokens. Here that decides whether the traveller stays signed in.
 */
export async function askForTokens(
  { tokenEndpoint, clientId }: OpenIdConfiguration,
  { grant, codeOfRefusal, signal }: TokenRequest,
): Promise<TokenResponse> {
  const askedAt = Date.now();
  const response = await fetch(tokenEndpoint, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded', Accept: 'application/json' },
    body: new URLSearchParams({ ...grant, client_id: clientId }).toString(),
    signal,
  });
  const { status } = response;
  // The parser's failure would quote the answer.
  const answer = readFields(await response.json().catch(() => undefined));
  const textOf = (name: string) => readText(answer[name]) || undefined;

  if ((status === 400 || status === 401) && typeof answer.error === 'string' && answer.error) {
    const error = answer.error.toLowerCase();
    const code = notOfTheGrant.includes(error) ? undefined : codeOfRefusal;
    throw failure(`The token endpoint refused: ${errorWord(error)}`, { code, status });
  }
  const accessToken = textOf('access_token');
  if (!response.ok || !accessToken) throw failure('The token endpoint gave no tokens', { status });
  return {
    idToken: textOf('id_token'),
    accessToken,
    accessTokenExpirationDate: readExpiry(askedAt, answer.expires_in),
    refreshToken: textOf('refresh_token'),
  };
}
