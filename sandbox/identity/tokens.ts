import { createHmac, randomUUID } from 'node:crypto';
import type { User } from '../profile/travellers';

/*
 * Every token says itself whose it is, so that a traveller stays signed in when the sandbox is started anew.
 */
const signingKey = 'sandbox-signing-key-of-no-worth-elsewhere';

/** One login, through all its refreshes. */
export type Session = { iss: string; aud: string; sub: string; sid: string; scope: string };

type Claims = {
  id: Omit<Session, 'scope'> & { exp: number };
  refresh: Session;
  login: { sub: string };
};

const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');

export const signatureOf = (text: string) =>
  createHmac('sha256', signingKey).update(text).digest('base64url');

function writeToken<Use extends keyof Claims>(use: Use, claims: Claims[Use]): string {
  const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({ ...claims, use, jti: randomUUID() })}`;
  return `${text}.${signatureOf(text)}`;
}

/** The claims of a token that was made here for this use, however long ago. */
export function readToken<Use extends keyof Claims>(use: Use, token: string | null): Claims[Use] | undefined {
  const [header, payload = '', signature] = (token ?? '').split('.');
  if (signature !== signatureOf(`${header}.${payload}`)) return undefined;
  const { use: madeFor, ...claims } = JSON.parse(Buffer.from(payload, 'base64url').toString());
  return madeFor === use ? claims : undefined;
}

export const writeLoginToken = (userId: string) => writeToken('login', { sub: userId });

export const writeRefreshToken = (session: Session) => writeToken('refresh', session);

const languageCodes = { DUTCH: 'NL', FRENCH: 'FR', ENGLISH: 'EN', GERMAN: 'DE' };

/** All of them are texts. */
const profileClaims = ({ address, ...user }: User) => ({
  language: languageCodes[user.language],
  b_clientId: user.id,
  b_firstname: user.firstname,
  b_lastName: user.lastname,
  b_birthDate: user.birthdate,
  b_sex: user.gender?.charAt(0) ?? 'X',
  b_mail: user.email,
  b_promoAllowed: String(user.isPromoAllowed),
  b_contactAllowed: String(user.isContactAllowed),
  b_studyAllowed: String(user.isStudyAllowed),
  b_street: address.street ?? '',
  b_streetNumber: address.streetNumber ?? undefined,
  b_postBoxNumber: address.postBoxNumber ?? undefined,
  b_postCode: address.postalCode ?? undefined,
  b_cityNl: address.city ?? undefined,
  b_countryId: address.countryId?.toString().padStart(3, '0'),
  b_logintoken: writeLoginToken(user.id),
});

export function writeIdToken({ scope, ...session }: Session, user: User, seconds: number, nonce?: string) {
  const iat = Math.floor(Date.now() / 1000);
  const profile = scope.split(' ').includes('b_fullProfile') && profileClaims(user);
  const claims = { ...session, iat, exp: iat + seconds, nonce, ...profile };
  return writeToken('id', claims);
}
