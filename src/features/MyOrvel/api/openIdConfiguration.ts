import { getProfileAPIHost, getProfileClientId } from '@/config/secretSettings';
import { getProfileIssuer, getProfileRedirectURL } from '@/config/settings';
import type { OpenIdConfiguration } from '@/platform/openId/types';

/** Made anew for each login and refresh, since the settings may have changed. */
export function getOpenIdConfiguration(): OpenIdConfiguration {
  const issuer = getProfileIssuer() ?? '';
  return {
    issuer,
    clientId: getProfileClientId() ?? '',
    redirectUrl: getProfileRedirectURL() ?? '',
    scopes: ['openid', 'b_fullProfile'],
    clientAuthMethod: 'post',
    authorizationEndpoint: `${issuer}/v1/authorize`,
    tokenEndpoint: `${getProfileAPIHost()}/auth/token`,
  };
}
