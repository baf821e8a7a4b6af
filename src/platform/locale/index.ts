import { getLocales } from 'expo-localization';
import type { Locales } from './types';

const locales: Locales = {
  preferredLocales: () =>
    getLocales().map(({ languageCode, regionCode, languageTag }) => ({
      languageCode: languageCode ?? '',
      countryCode: regionCode ?? '',
      languageTag,
    })),
  decimalSeparator: () => getLocales()[0]?.decimalSeparator ?? '.',
  setTextLanguage: () => {},
};

export const { preferredLocales, decimalSeparator, setTextLanguage } = locales;
