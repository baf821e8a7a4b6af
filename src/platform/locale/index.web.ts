import type { Locale, Locales } from './types';

/** Browsers often name the language alone; the country is then the one where most speak it. */
function readLocale(languageTag: string): Locale[] {
  try {
    const { language, region } = new Intl.Locale(languageTag).maximize();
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
