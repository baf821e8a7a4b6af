import type { Locale, Locales } from './types';

/** Many browsers name no country, or a part of the world ("es-419"). It is then the one where most speak the language. */
function readLocale(languageTag: string): Locale[] {
  try {
    const { language, region } = new Intl.Locale(languageTag.replace(/-\d{3}\b/, '')).maximize();
    return [{ languageCode: language, countryCode: region ?? '', languageTag }];
  } catch {
    return [];
  }
}

const locales: Locales = {
  preferredLocales: () => navigator.languages.flatMap(readLocale),
  decimalSeparator: () =>
    new Intl.NumberFormat(locales.preferredLocales()[0]?.languageTag)
      .formatToParts(0.5)
      .find(({ type }) => type === 'decimal')?.value ?? '.',
  setTextLanguage: (languageCode) => {
    document.documentElement.lang = languageCode;
  },
};

export const { preferredLocales, decimalSeparator, setTextLanguage } = locales;
