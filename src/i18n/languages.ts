import { preferredLocales } from '@/platform/locale';

export const SUPPORTED_LANGUAGES = ['nl', 'fr', 'de', 'en'] as const;
export type LanguageCode = (typeof SUPPORTED_LANGUAGES)[number];
export const FALLBACK_LANGUAGE: LanguageCode = 'en';

const isSupported = (code: string): code is LanguageCode =>
  (SUPPORTED_LANGUAGES as readonly string[]).includes(code);

/** The first of the traveller's languages that the app speaks, English when it speaks none. */
export const getBestAvailableLanguage = (): LanguageCode =>
  preferredLocales()
    .map(({ languageCode }) => languageCode)
    .find(isSupported) ?? FALLBACK_LANGUAGE;

/** The phone's first locale as language and country, "nl_XV". */
export function getLocale(): string {
  const locale = preferredLocales()[0];
  return `${locale?.languageCode ?? FALLBACK_LANGUAGE}_${locale?.countryCode ?? ''}`;
}

export const getLanguageTag = (): string => preferredLocales()[0]?.languageTag ?? FALLBACK_LANGUAGE;
