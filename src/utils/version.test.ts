/*
 * Runs version comparisons from a table, plus one symbol that must throw.
 */
import { compareOSVersion } from './version';

// Compared as text, 10.3 would sort before 9.3 and 13.10 before 13.7.
test.each([
  ['9.3', '>=', 14, false],
  ['14.4', '>=', 14, true],
  [14, '==', '14.0', true],
  ['10.3', '>', '9.3', true],
  ['14.0.1', '<=', '14', false],
  ['13.7', '<', '13.10', true],
])('%s %s %s is %s', (first, symbol, second, answer) => {
  expect(compareOSVersion(first, symbol, second)).toBe(answer);
});

test('another symbol is refused', () => {
  expect(() => compareOSVersion('1', '!=', '2')).toThrow('Compare symbol not supported: !=');
});
