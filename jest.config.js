// Tests tell times as a traveller in this zone reads them, on whatever computer.
process.env.TZ = 'UTC';
// Jest keeps a value that is set for all programs, and with any but this one Babel and React fail the tests.
process.env.NODE_ENV = 'test';

const { transformIgnorePatterns } = require('jest-expo/jest-preset');
const { require: requireTyped } = require('tsx/cjs/api');

const { writeBuildSettings } = requireTyped('./scripts/buildSettings.ts', __filename);

/** Packages that ship modules in a form that needs compiling. */
const modern = ['immer', 'redux', 'react-redux', 'reselect', '@reduxjs', 'nanoid', '@noble'];

const shared = {
  moduleNameMapper: { '^build-settings$': writeBuildSettings() },
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('/node_modules/(?!(', `/node_modules/(?!(${modern.join('|')}|`),
  ),
  clearMocks: true,
};

const unitTests = {
  ...shared,
  displayName: 'unit',
  preset: 'jest-expo',
  setupFiles: ['./jest.setup.js'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/'],
};

/** The whole app as a phone runs it. A file named *.android.test.ts or *.ios.test.ts is for that phone alone. */
const journeysOn = (system, otherSystem) => ({
  ...shared,
  displayName: system,
  preset: `jest-expo/${system}`,
  setupFiles: ['./e2e/phone/kit/engine.ts', 'react-native-gesture-handler/jestSetup'],
  testMatch: ['<rootDir>/e2e/phone/*.test.ts'],
  testPathIgnorePatterns: [`\\.${otherSystem}\\.test\\.ts$`],
});

module.exports = {
  projects: [unitTests, journeysOn('ios', 'android'), journeysOn('android', 'ios')],
  // The first test of a file also pays for compiling what it loads.
  testTimeout: 30_000,
};
