import type { LanguageCode } from '@/i18n/languages';
import { toCamelCase } from '@/utils/text';
import type { LanguageLetter, ProfileLanguage, User } from '../records';

/** By the ID token's letter. */
export const genderMap: ReadonlyMap<string, User['gender']> = new Map([
  ['M', 'MALE'],
  ['F', 'FEMALE'],
] as const);

const languages = [
  ['nl', 'DUTCH'],
  ['fr', 'FRENCH'],
  ['en', 'ENGLISH'],
  ['de', 'GERMAN'],
] as const;

/** By the language's code. */
export const languageMap: ReadonlyMap<string, ProfileLanguage> = new Map(languages);

export const profileLanguageToLanguage = (name: string | undefined): LanguageCode | undefined =>
  languages.find(([, language]) => language === name)?.[0];

const languageByLetter = { D: 'DUTCH', F: 'FRENCH', G: 'GERMAN', E: 'ENGLISH' } as const;

export const languageOfLetter = (letter: LanguageLetter): ProfileLanguage =>
  languageByLetter[letter] ?? 'ENGLISH';

/** "VAN D'ORSEL" and "van d'orsel" as "Van D'Orsel". One that has both kinds of letters is as its owner writes it. */
export const writeName = (name: string): string =>
  [name.toLowerCase(), name.toUpperCase()].includes(name) ? toCamelCase(name) : name;

type Typed<Value> = Value & { __typename?: string };

/** As the services take it: one that could not be read is left out. An empty text would refuse the whole request. */
export const birthdateOf = (user: Pick<User, 'birthdate'> | null): string | undefined =>
  user?.birthdate || undefined;

/** Without the names that a GraphQL service gives its records. */
export function cleanupUserModel({
  __typename,
  ...user
}: Typed<User & { address: Typed<User['address']> }>): User {
  const { __typename: _, ...address } = user.address;
  return { ...user, address };
}
