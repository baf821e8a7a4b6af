import { UICToCountry } from './country';

test.each([
  ['8799999', 'FRA'],
  ['008799999', 'FRA'],
  ['7700001', 'XVE'],
  ['1199999', undefined],
  ['879999', undefined],
  [null, undefined],
])('the station %s lies in %s', (code, country) => {
  expect(UICToCountry(code)).toBe(country);
});
