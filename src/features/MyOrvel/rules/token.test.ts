import { idTokenWith } from '@catalogue/examples/idTokens';
import { keptOfProfile } from '../state/profile/reducer';
import { formatUserFromJWT } from './token';
import { needsRefresh } from './tokenAge';

const userWith = (claims: object) => formatUserFromJWT(idTokenWith(claims)).user;

test('a token names its traveller and the login token', () => {
  const token = idTokenWith({
    b_sex: 'F',
    b_promoAllowed: 'true',
    b_contactAllowed: 'TRUE',
    b_streetNumber: '12',
    b_postCode: '4100',
    b_cityNl: 'Harbeke',
    b_countryId: '056',
    b_language: 'de',
    language: 'FR',
  });
  expect(formatUserFromJWT(token)).toEqual({
    loginToken: 'her-login-token',
    user: {
      id: 'ada',
      firstname: 'Ada',
      lastname: 'Verlo',
      email: 'ada@mail.example',
      birthdate: '1990-03-02',
      gender: 'FEMALE',
      language: 'FRENCH',
      isPromoAllowed: true,
      isContactAllowed: false,
      isStudyAllowed: false,
      address: {
        street: 'Lindenlaan',
        streetNumber: '12',
        postBoxNumber: '',
        postalCode: '4100',
        city: 'Harbeke',
        countryId: 56,
      },
    },
  });
  expect(formatUserFromJWT(token)).toBe(formatUserFromJWT(token));
});

test.each([
  ['UTF-8', 'Zo\xC3\xAB'],
  ['Latin-1', 'Zo\xEB'],
])('a name in %s is read exactly', (_, bytes) => {
  expect(userWith({ b_firstname: bytes })?.firstname).toBe('Zoë');
});

test.each([
  ['null', null],
  ['a number', 7],
  ['a word that objects know', 'constructor'],
])('with %s in every claim, the user is one that a restart brings back', (_, value) => {
  const names = 'clientId firstname lastName birthDate mail street sex countryId postBoxNumber'.split(' ');
  const user = userWith({
    ...Object.fromEntries(names.map((name) => [`b_${name}`, value])),
    language: value,
  });
  expect(user).toMatchObject({ birthdate: '', gender: undefined, language: undefined });
  expect(keptOfProfile.user?.read(JSON.parse(JSON.stringify(user)))).toEqual(user);
});

test.each([
  ['lacks a required claim', idTokenWith({ b_street: undefined }), 'MYORVEL_DECODE_TOKEN_ERROR'],
  [
    'has only a prefixed language',
    idTokenWith({ language: undefined, b_language: 'nl' }),
    'MYORVEL_DECODE_TOKEN_ERROR',
  ],
  ['holds null', 'a.bnVsbA.c', 'MYORVEL_DECODE_TOKEN_ERROR'],
  ['is cut off', 'a.bnVsb.c', 'InvalidTokenError'],
  ['has no payload', 'opaque', 'InvalidTokenError'],
])('a token that %s gives its failure in place of a user', (_, token, name) => {
  expect(formatUserFromJWT(token)).toMatchObject({ name });
  expect(formatUserFromJWT(token).user).toBeUndefined();
});

test.each([
  ['ends in ten minutes', 600, 3000, false],
  ['ends a second sooner', 599, 3000, true],
  ['has no end', undefined, 60, true],
  ['has no end, but is new', undefined, 59, false],
  ['has ended at once', -5, 0, false],
  ['seems to last, but came before the clock was put back', 7200, -3600, true],
])('whether a token that %s needs a refresh', (_, secondsLeft, secondsOld, expected) => {
  const now = Date.UTC(2031, 3, 9);
  const expiry = secondsLeft === undefined ? undefined : new Date(now + secondsLeft * 1000).toISOString();
  expect(needsRefresh({ expiry, gotAt: now - secondsOld * 1000 }, now)).toBe(expected);
});
