// Far from China's time zone, so that tests fail if code confuses the device's zone with China's.
process.env.TZ = 'America/New_York';
process.env.EXPO_OS = 'android';
// Jest keeps "production", which some containers set. React then lacks the functions for tests.
process.env.NODE_ENV = 'test';

const { transform, transformIgnorePatterns } = require('jest-expo/android/jest-preset');

const sourceTransform = { '\\.[jt]sx?$': '<rootDir>/scripts/jest-transform.js' };
const phoneEngine = '<rootDir>/scripts/jest-phone-engine.js';
// `Intl` isn't faked, because Jest's fake version has features that phones lack.
const fakeTimers = { doNotFake: ['Intl'] };
const moduleNameMapper = {
  '^@/(.*)$': '<rootDir>/src/$1',
  '^@assets/(.*)$': '<rootDir>/assets/$1',
};

const rules = {
  testEnvironment: 'node',
  transform: sourceTransform,
  transformIgnorePatterns: ['/node_modules/(?!(nanoid|hono|@hono|expo/virtual)/)'],
  moduleNameMapper,
};

module.exports = {
  // Packages load on first use, so the first test of a file can take long on a busy machine.
  testTimeout: 30_000,
  // By default, Jest reports a leak if a worker needs over 500 ms to free its memory and exit.
  workerGracefulExitTimeout: 10_000,
  // Workers grow with each test file. Restarting them lets eight run in 8 GB, next to the web build.
  workerIdleMemoryLimit: '400MB',
  projects: [
    {
      ...rules,
      displayName: 'rules',
      testMatch: ['<rootDir>/src/shared/**/*.test.ts'],
      setupFiles: [phoneEngine],
      fakeTimers,
    },
    { ...rules, displayName: 'server', testMatch: ['<rootDir>/local-server/**/*.test.ts'] },
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      resolver: '<rootDir>/scripts/jest-resolver.js',
      setupFiles: [phoneEngine, '<rootDir>/scripts/jest-setup.js'],
      fakeTimers,
      setupFilesAfterEnv: ['<rootDir>/scripts/jest-finish.js'],
      transform: { ...transform, ...sourceTransform },
      transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
        pattern.replace(
          '(?!(',
          '(?!(nanoid|mdast-|micromark|unist-|decode-named|character-entities|devlop|get-east-asian-width|htmlparser2|dom|entities|',
        ),
      ),
      testMatch: ['<rootDir>/src/!(shared)/**/*.test.{ts,tsx}'],
      moduleNameMapper: {
        ...moduleNameMapper,
        // Loads only the controls in use. The CommonJS build loads all of them at once.
        '^react-native-paper$': '<rootDir>/node_modules/react-native-paper/lib/module/index.js',
      },
    },
  ],
};
