import { UICToCountry } from './country';

test.each([
  ['8775000', 'FRA'],
  ['008775000', 'FRA'],
  ['7700001', 'XVE'],
  ['1199999', undefined],
  ['877500', undefined],
  [null, undefined],
])('the station %s lies in %s', (code, country) => {
  expect(UICToCountry(code)).toBe(country);
});
