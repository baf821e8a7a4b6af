import type { LanguageCode } from '@/i18n/languages';
import type { TextKey } from '@/i18n/translate';
import { readDate } from '@/utils/dates/date';
import type { SignupValues } from '../records';
import { isValidEmail } from './email';

export type SignupText = 'firstname' | 'lastname' | 'email' | 'password' | 'confirmPassword';

/** What the sign-up form holds. The texts are as they were typed. */
export type SignupFields = Record<SignupText, string> & {
  /** YYYY-MM-DD */
  birthdate?: string;
  gender: SignupValues['gender'] | '';
  language: LanguageCode;
  isPromoAllowed: boolean;
  privacyPolicy: boolean;
};

export type CheckedField = SignupText | 'birthdate' | 'gender';

/** True is in error. `equalPassword` is so when the two passwords differ. */
export type SignupErrors = Partial<Record<CheckedField | 'equalPassword', boolean>>;

export const emptySignup = (language: LanguageCode): SignupFields => ({
  firstname: '',
  lastname: '',
  email: '',
  password: '',
  confirmPassword: '',
  gender: '',
  language,
  isPromoAllowed: false,
  privacyPolicy: false,
});

const isBlank = (text: string) => text.trim() === '';

export const checkSignup = (fields: SignupFields): SignupErrors => ({
  firstname: isBlank(fields.firstname),
  lastname: isBlank(fields.lastname),
  email: !isValidEmail(fields.email.trim()),
  password: isBlank(fields.password),
  confirmPassword: isBlank(fields.confirmPassword),
  equalPassword: fields.password !== fields.confirmPassword,
  birthdate: !fields.birthdate,
  gender: !fields.gender,
});

const required = 'myorvel.errors.requiredField';

/** What stands under a field, if anything. */
export function errorTextOf(
  name: CheckedField,
  fields: SignupFields,
  errors: SignupErrors,
): TextKey | undefined {
  if (name === 'password' || name === 'confirmPassword') {
    if (!errors[name] && !errors.equalPassword) return undefined;
    return isBlank(fields[name]) ? required : 'myorvel.errors.differentPassword';
  }
  if (!errors[name]) return undefined;
  if (name === 'birthdate') return 'myorvel.errors.birthday';
  return name === 'email' && fields.email ? 'myorvel.errors.email' : required;
}

const MINIMUM_AGE = 13;

export const isUnderAge = (birthdate: string, today: string) =>
  readDate(today).diff(readDate(birthdate), 'year') < MINIMUM_AGE;

const letterOfLanguage = { en: 'E', fr: 'F', nl: 'D', de: 'G' } as const;

/** What is sent of the form; nothing while a choice is missing. */
export function toSignupValues(fields: SignupFields): SignupValues | undefined {
  const { firstname, lastname, email, password, birthdate, gender, isPromoAllowed } = fields;
  if (!birthdate || !gender) return undefined;
  const language = letterOfLanguage[fields.language];
  // Keyboards add a blank behind an address that they complete.
  return { firstname, lastname, email: email.trim(), password, birthdate, gender, language, isPromoAllowed };
}
