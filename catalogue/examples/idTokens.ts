import { formatUserFromJWT } from '@/features/MyOrvel/rules/token';
import { loginSuccess } from '@/features/MyOrvel/state/profile/actions';
import { Base64 } from '@/utils/base64';

/* For tests. The app itself never loads them. */

const claims = {
  b_clientId: 'ada',
  b_firstname: 'Ada',
  b_lastName: 'Verlo',
  b_birthDate: '1990-03-02',
  b_mail: 'ada@mail.example',
  b_street: 'Lindenlaan',
  b_logintoken: 'her-login-token',
  language: 'NL',
};

/** An unsigned ID token of Ada, with these claims changed. It is written in Latin-1. */
export function idTokenWith(changes: object = {}): string {
  const payload = Base64.btoa(JSON.stringify({ ...claims, ...changes }));
  return `header.${payload.replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '')}.signature`;
}

/** The login of Ada, or of a relative with another first name. */
export function loginOf(name: string) {
  const idToken = idTokenWith({ b_clientId: name, b_firstname: name });
  const { user } = formatUserFromJWT(idToken);
  if (!user) throw new Error('The token names nobody');
  return loginSuccess({ user, auth: { idToken }, loginToken: null, timestamp: 0 });
}
