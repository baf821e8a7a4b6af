export type Locale = { languageCode: string; countryCode: string; languageTag: string };

export type Locales = {
  /** The traveller's locales, the preferred one first. */
  preferredLocales(): Locale[];
  decimalSeparator(): string;
  /** Tells screen readers how to pronounce the app's texts; on phones they know. */
  setTextLanguage(languageCode: string): void;
};
