import { lruMemoize } from '@reduxjs/toolkit';
import { jwtDecode } from 'jwt-decode';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { type Fields, readFields, readText } from '@/utils/read';
import type { User } from '../records';
import { genderMap, languageMap } from './user';

/*
 * Who an ID token names. Its signature is not checked: it comes straight from the token endpoint.
 */

/** The operator's own claims without their prefix, and the language. */
export type IdTokenClaims = Fields;

const prefix = 'b_';
const requiredClaims = ['birthDate', 'clientId', 'street', 'mail', 'firstname', 'lastName', 'language'];

/** The payload, read as UTF-8 or else as Latin-1. Fails when it is no JSON. */
export const parseJWT = (token: string): unknown => jwtDecode(token);

export const isValidJWTReturn = (claims: IdTokenClaims): boolean =>
  requiredClaims.every((name) => claims[name] !== undefined);

export function decodeJWT(token: string): IdTokenClaims | undefined {
  const { language, ...payload } = readFields(parseJWT(token));
  const ours = Object.entries(payload).filter(([name]) => name.startsWith(prefix));
  const claims = {
    ...Object.fromEntries(ours.map(([name, value]) => [name.slice(prefix.length), value])),
    language: typeof language === 'string' ? language.toLowerCase() : language,
  };
  return isValidJWTReturn(claims) ? claims : undefined;
}

/** A required claim may be null. Its text is then empty: a user without it would not outlast a restart. */
function readUser(claims: IdTokenClaims): User {
  const text = (name: string) => readText(claims[name]) ?? '';
  const birthdate = readDate(text('birthDate'));
  const countryId = Number.parseInt(text('countryId'), 10);
  return {
    id: text('clientId'),
    firstname: text('firstname'),
    lastname: text('lastName'),
    email: text('mail'),
    birthdate: birthdate.isValid() ? toDateString(birthdate) : '',
    gender: genderMap.get(text('sex')),
    language: languageMap.get(text('language')),
    isPromoAllowed: claims.promoAllowed === 'true',
    isContactAllowed: claims.contactAllowed === 'true',
    isStudyAllowed: claims.studyAllowed === 'true',
    address: {
      street: readText(claims.street),
      streetNumber: readText(claims.streetNumber),
      postBoxNumber: text('postBoxNumber'),
      postalCode: readText(claims.postCode),
      city: readText(claims.cityNl),
      countryId: Number.isFinite(countryId) ? countryId : undefined,
    },
  };
}

type TokenHolder = { user: User; loginToken: string | null };
type Unreadable = Error & { user?: undefined; loginToken?: undefined };

function readHolder(token: string): TokenHolder | Unreadable {
  try {
    const claims = decodeJWT(token);
    if (claims) return { user: readUser(claims), loginToken: readText(claims.logintoken) ?? null };
    return new OrvelError(ErrorTypes.MYORVEL_DECODE_TOKEN_ERROR, {
      category: ErrorCategories.FAILED_FORMATTING,
      skipLogging: false,
    });
  } catch (failure) {
    return failure as Error;
  }
}

/** Never fails: the failure is the answer, and has no `user`. Every customer call asks, so the last is remembered. */
export const formatUserFromJWT: (token: string) => TokenHolder | Unreadable = lruMemoize(readHolder);
