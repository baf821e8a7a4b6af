import { preferredLocales } from './index.web';

test.each([
  ['nl-XV', 'XV'],
  ['nl', 'NL'],
  ['es-419', 'ES'],
])('a browser in %s has the country %s', (languageTag, countryCode) => {
  Object.assign(globalThis, { navigator: { languages: [languageTag] } });
  expect(preferredLocales()).toEqual([{ languageCode: languageTag.slice(0, 2), countryCode, languageTag }]);
});
