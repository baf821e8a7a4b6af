import { isVersionSupported } from './versionGate';

test.each([
  ['an older minor version', '4.9.9', '1', '4.10.0', '1', false],
  ['an older build of the same version', '4.9.9', '251', '4.9.9', '252', false],
  ['the oldest supported build', '4.9.9', '251', '4.9.9', '251', true],
  ['a build with more digits', '4.9.9', '1000', '4.9.9', '999', true],
  ['the installed texts themselves, whatever they are', '1.0', 'beta', '1.0', 'beta', true],
  ['an older build in parts', '1.0.0', '1.0.9', '1.0.0', '1.0.10', false],
  ['a newer build with more parts', '1.0.0', '1.0.1', '1.0.0', '1', true],
  ['a build that is no number', '1.0.0', '1', '1.0.0', 'none', false],
  ['a newer version with a lower build', '5.0.0', '1', '4.9.9', '900', true],
  ['a setting with blanks around it', '5.0.0', '1', ' 5.0.0 ', '1 ', true],
  ['a setting that is no version', '5.0.0', '1', 'none', '1', false],
  ['a setting with a part missing', '5.0.0', '1', '4..0', '1', false],
])('%s', (_, version, build, oldestVersion, oldestBuild, expected) => {
  expect(isVersionSupported({ version, build }, { version: oldestVersion, build: oldestBuild })).toBe(
    expected,
  );
});
