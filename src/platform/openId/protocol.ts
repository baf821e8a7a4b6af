import { AuthRequest } from 'expo-auth-session';
import { randomUUID } from 'expo-crypto';
import { jwtDecode } from 'jwt-decode';
import { letGoAfter } from '@/utils/letGoAfter';
import { type Fields, readFields } from '@/utils/read';
import { errorWord, failure, loginRefusal } from './failure';
import { askForTokens } from './tokenEndpoint';
import {
  type OpenId,
  type OpenIdConfiguration,
  OpenIdFailures,
  type TokenResponse,
  USER_CANCELLED,
} from './types';

/** Shows the provider's page. Answers the address at which it came back, or nothing when it was closed. */
type ShowLoginPage = (address: string) => Promise<string | undefined>;

/** The worker can't set this limit: it doesn't know when the traveller is done with the page. */
const EXCHANGE_TIMEOUT_MS = 20_000;

function readClaims(idToken: string): Fields | undefined {
  try {
    return readFields(jwtDecode(idToken));
  } catch {
    return undefined;
  }
}

/**
 * The token comes straight from the token endpoint, which stands for its signature. Its expiry is left to
 * the services: the phone's clock may be wrong, and the nonce shows that it is new.
 */
const isMeantForUs = ({ iss, aud, azp }: Fields, { issuer, clientId }: OpenIdConfiguration) =>
  iss === issuer && [aud].flat().includes(clientId) && (azp ?? clientId) === clientId;

/** Some browsers put a slash behind an address without a path. */
const placeOf = (address: string) => address.replace(/\/?([?#].*)?$/, '');

function readCode(answer: string, request: AuthRequest, issuer: string): string {
  const result = request.parseReturnUrl(answer);
  const {
    state,
    iss = issuer,
    error,
    code,
  } = 'params' in result ? result.params : ({} as Record<string, string>);
  if (placeOf(answer) !== placeOf(request.redirectUri) || state !== request.state || iss !== issuer) {
    throw loginRefusal('The answer is not the one to this login');
  }
  if (error || !code) throw loginRefusal(`The provider refused the login: ${errorWord(error ?? '')}`);
  return code;
}

const exchange = (code: string, request: AuthRequest, configuration: OpenIdConfiguration) =>
  letGoAfter(EXCHANGE_TIMEOUT_MS, (signal) =>
    askForTokens(configuration, {
      grant: {
        grant_type: 'authorization_code',
        code,
        redirect_uri: request.redirectUri,
        code_verifier: request.codeVerifier ?? '',
      },
      codeOfRefusal: OpenIdFailures.loginRefused,
      signal,
    }),
  );

/** The authorisation-code login, with a state, a nonce and a challenge that serve this once. */
export async function logIn(configuration: OpenIdConfiguration, show: ShowLoginPage): Promise<TokenResponse> {
  const { issuer, clientId, redirectUrl, scopes, authorizationEndpoint } = configuration;
  const nonce = randomUUID();
  const request = new AuthRequest({
    clientId,
    redirectUri: redirectUrl,
    scopes: [...scopes],
    state: randomUUID(),
    extraParams: { ...configuration.additionalParameters, nonce },
  });

  const answer = await show(await request.makeAuthUrlAsync({ authorizationEndpoint }));
  if (answer === undefined) throw failure(USER_CANCELLED);

  const tokens = await exchange(readCode(answer, request, issuer), request, configuration);
  if (tokens.idToken) {
    const claims = readClaims(tokens.idToken);
    if (claims?.nonce !== nonce || !isMeantForUs(claims, configuration)) {
      throw loginRefusal('The ID token is not the one of this login');
    }
  }
  return tokens;
}

export const refresh: OpenId['refresh'] = async (configuration, { refreshToken }) => {
  const tokens = await askForTokens(configuration, {
    grant: { grant_type: 'refresh_token', refresh_token: refreshToken },
    codeOfRefusal: OpenIdFailures.refreshRefused,
  });
  // One that can't be read is passed on: the caller finds no traveller in it.
  const claims = tokens.idToken && readClaims(tokens.idToken);
  if (claims && !isMeantForUs(claims, configuration)) throw failure('The ID token is not meant for this app');
  return tokens;
};
