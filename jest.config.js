const preset = require('jest-expo/android/jest-preset');

require('./test/timeZone');

const [files, [, babel]] = Object.entries(preset.transform).find(([, transform]) => transform[0] === 'babel-jest');

module.exports = {
  ...preset,
  testMatch: ['<rootDir>/src/**/*.test.ts?(x)', '<rootDir>/tenant/**/*.test.ts'],
  moduleNameMapper: { ...preset.moduleNameMapper, '^@/(.*)$': '<rootDir>/src/$1', '^@(test|tenant)/(.*)$': '<rootDir>/$1/$2' },
  transform: {
    ...preset.transform,
    [files]: ['babel-jest', { presets: ['babel-preset-expo'], caller: { ...babel.caller, supportsReactCompiler: true } }],
  },
  // The calendar depends on ES modules that need transforming.
  transformIgnorePatterns: preset.transformIgnorePatterns.map((pattern) => pattern.replace('(?!(', '(?!(color|')),
  // The first test of a file compiles the screens that it opens.
  testTimeout: 60_000,
  // Frees the elements of earlier tests, which React Native's mocked components record.
  clearMocks: true,
  // The preset replaces Node's fetch: save it first and restore it afterwards.
  setupFiles: [
    './test/keepFetch.js',
    ...preset.setupFiles,
    'react-native-gesture-handler/jestSetup',
    './test/listSizes.js',
    './test/restoreFetch.js',
  ],
  setupFilesAfterEnv: [...(preset.setupFilesAfterEnv ?? []), './test/beforeEach.ts'],
};
