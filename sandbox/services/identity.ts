import { showLogin, takeLogin } from '../identity/authorize';
import { notice } from '../identity/pages';
import { endSession, resetSessions } from '../identity/sessions';
import { readToken } from '../identity/tokens';
import type { Service } from '../service';

/** The identity provider. Its token endpoint is on the profile host. */
export const service: Service = {
  name: 'identity',
  requests: {
    'GET /v1/authorize': showLogin,
    'POST /v1/authorize': takeLogin,
    'GET /v1/logout': (_request, { query }) => {
      // One that has expired will do.
      const claims = readToken('id', query.get('id_token_hint'));
      if (!claims) return notice('Not logged out', 'The ID token is not one of this provider.', 400);
      endSession(claims.sid);
      return notice('Logged out', 'Have a good journey.');
    },
  },
  reset: resetSessions,
};
