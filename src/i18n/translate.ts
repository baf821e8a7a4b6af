import dayjs from 'dayjs';
import { operatorTexts } from '@/config/operator';
import { setTextLanguage } from '@/platform/locale';
import { observable, useObservable } from '@/platform/observable';
import { debugLog } from '@/utils/debugLog';
import { FALLBACK_LANGUAGE, type LanguageCode } from './languages';
import english from './texts/en.json';
import type lateEnglish from './texts/en.late.json';

type TranslationTable = { [name: string]: string | TranslationTable };
type KeysOf<Table> = {
  [Name in keyof Table & string]: Table[Name] extends string ? Name : `${Name}.${KeysOf<Table[Name]>}`;
}[keyof Table & string];

/** Every key of the app's texts; a wrong one does not compile. */
export type TextKey = KeysOf<typeof english> | KeysOf<typeof lateEnglish>;

type Texts = ReadonlyMap<string, string>;
type Values = Record<string, unknown>;
type Fallback = { defaults: readonly { scope: TextKey }[] };

/** English is always there; the others come when they are chosen, each with its names of days and months. */
const loaders: Record<LanguageCode, () => Promise<{ texts: TranslationTable }>> = {
  en: async () => ({ texts: english }),
  nl: () => import('./texts/nl'),
  fr: () => import('./texts/fr'),
  de: () => import('./texts/de'),
};

const insert = (text: string, pattern: RegExp, values: Values) =>
  text.replace(pattern, (_, name: string) => String(values[name] ?? ''));

function flatten(
  table: TranslationTable,
  prefix = '',
  texts = new Map<string, string>(),
): Map<string, string> {
  for (const [name, entry] of Object.entries(table)) {
    if (typeof entry === 'string') texts.set(prefix + name, insert(entry, /%\{(\w+)\}/g, operatorTexts));
    else flatten(entry, `${prefix}${name}.`, texts);
  }
  return texts;
}

const englishTexts = flatten(english);
/** Most of them come with the late script. */
export const addEnglish = (texts: TranslationTable): void => void flatten(texts, '', englishTexts);
const loaded = new Map<LanguageCode, Texts>([['en', englishTexts]]);
let wanted: LanguageCode = FALLBACK_LANGUAGE;
const current = observable<Texts>(englishTexts);

async function load(language: LanguageCode): Promise<Texts | undefined> {
  try {
    const texts = flatten((await loaders[language]()).texts);
    loaded.set(language, texts);
    return texts;
  } catch (failure) {
    debugLog.warn('The texts of a language did not arrive.', failure);
    return undefined;
  }
}

/**
 * Makes a language the app's; the one asked for last wins, however long its texts take to load. A browser
 * without a connection may not get them: the texts then stay as they are, and the answer is false.
 */
export async function setI18nConfig(language: LanguageCode): Promise<boolean> {
  wanted = language;
  const texts = loaded.get(language) ?? (await load(language));
  if (wanted !== language) return true;
  if (!texts) return false;
  dayjs.locale(language);
  setTextLanguage(language);
  current.set(texts);
  return true;
}

/** Draws a component again when other texts come into force; what it returns changes then, and only then. */
export const useTextsInForce = (): unknown => useObservable(current);

const find = (key: string) => current.get().get(key) ?? englishTexts.get(key);

/**
 * The text of a key in the app's language, English where that language lacks it. With `defaults` the key
 * may be any text, such as an error code's: the first default that exists takes its place.
 */
export function translate(key: TextKey, values?: Values): string;
export function translate(key: string, values: Values & Fallback): string;
export function translate(key: string, values: Values & Partial<Fallback> = {}): string {
  const text = [key, ...(values.defaults ?? []).map(({ scope }) => scope)]
    .map(find)
    .find((found) => found !== undefined);
  if (text === undefined) debugLog.warn('No text for', key);
  return text?.includes('{{') ? insert(text, /\{\{(\w+)\}\}/g, values) : (text ?? '');
}

/** For a label that stands before what it names: French sets a blank between it and the colon. */
export const withColon = (label: string): string => translate('global.withColon', { label });
