// A zone far from China shows at once where the device's zone and the default zone are mixed up.
process.env.TZ = 'America/New_York';

const { transformIgnorePatterns } = require('jest-expo/android/jest-preset');

const moduleNameMapper = {
  '^@/(.*)$': '<rootDir>/src/$1',
  '^@assets/(.*)$': '<rootDir>/assets/$1',
};

module.exports = {
  projects: [
    {
      displayName: 'rules',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/src/shared/**/*.test.ts', '<rootDir>/local-server/**/*.test.ts'],
      transform: { '\\.[jt]sx?$': 'babel-jest' },
      transformIgnorePatterns: ['/node_modules/(?!(nanoid|hono|@hono|expo/virtual)/)'],
      moduleNameMapper,
    },
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      resolver: '<rootDir>/scripts/jest-resolver.js',
      setupFiles: ['<rootDir>/scripts/jest-setup.js'],
      transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
        pattern.replace('(?!(', '(?!(nanoid|'),
      ),
      testMatch: ['<rootDir>/src/!(shared)/**/*.test.{ts,tsx}'],
      moduleNameMapper,
    },
  ],
};
