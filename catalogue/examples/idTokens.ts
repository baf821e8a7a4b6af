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
