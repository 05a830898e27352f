// A zone far from China shows at once where the device's zone and the default zone are mixed up.
process.env.TZ = 'America/New_York';
process.env.EXPO_OS = 'android';

const { transform, transformIgnorePatterns } = require('jest-expo/android/jest-preset');

const sources = { '\\.[jt]sx?$': '<rootDir>/scripts/jest-transform.js' };
const phoneEngine = '<rootDir>/scripts/jest-phone-engine.js';
// Their copy of Intl still has what a phone lacks.
const fakeTimers = { doNotFake: ['Intl'] };
const moduleNameMapper = {
  '^@/(.*)$': '<rootDir>/src/$1',
  '^@assets/(.*)$': '<rootDir>/assets/$1',
};

const rules = {
  testEnvironment: 'node',
  transform: sources,
  transformIgnorePatterns: ['/node_modules/(?!(nanoid|hono|@hono|expo/virtual)/)'],
  moduleNameMapper,
};

module.exports = {
  // The first test of a file also loads what it draws; a busy machine needs its time for that.
  testTimeout: 30_000,
  // A worker's memory takes longer to free than the half second after which Jest speaks of a leak.
  workerGracefulExitTimeout: 10_000,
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
      transform: { ...transform, ...sources },
      transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
        pattern.replace(
          '(?!(',
          '(?!(nanoid|mdast-|micromark|unist-|decode-named|character-entities|devlop|htmlparser2|dom|entities|',
        ),
      ),
      testMatch: ['<rootDir>/src/!(shared)/**/*.test.{ts,tsx}'],
      moduleNameMapper: {
        ...moduleNameMapper,
        // Its CommonJS build loads every control at once.
        '^react-native-paper$': '<rootDir>/node_modules/react-native-paper/lib/module/index.js',
      },
    },
  ],
};
