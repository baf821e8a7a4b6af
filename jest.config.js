const preset = require('jest-expo/jest-preset');
const { writeBuildSettings } = require('./scripts/buildSettings');

/** Packages that ship modules in a form that needs compiling. */
const modern = ['immer', 'redux', 'react-redux', 'reselect', '@reduxjs', 'nanoid', '@noble'];

module.exports = {
  preset: 'jest-expo',
  moduleNameMapper: { '^build-settings$': writeBuildSettings() },
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) =>
    pattern.replace('/node_modules/(?!(', `/node_modules/(?!(${modern.join('|')}|`),
  ),
  setupFiles: ['./jest.setup.js'],
  testPathIgnorePatterns: ['/node_modules/', '/e2e/'],
  clearMocks: true,
  // The first test of a file also pays for compiling what it loads.
  testTimeout: 30_000,
};
