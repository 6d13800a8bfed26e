/** Journeys through the built app in a browser; each file has a simulated home of its own. */
module.exports = {
  displayName: 'browser',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/e2e/**/*.test.ts'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: ['node_modules/(?!(@noble|qr)/)'],
  testTimeout: 60_000,
  maxWorkers: '75%',
}
