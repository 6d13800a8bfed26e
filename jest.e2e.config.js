const { availableParallelism, totalmem } = require('node:os')

const GIGABYTE = 2 ** 30

/** Journeys wait more than they work, but each has a browser and a home, which take their room. */
const bearable = Math.min(availableParallelism() * 1.5, totalmem() / (1.5 * GIGABYTE))

/** Journeys through the built app in a browser; each file has a simulated home of its own. */
module.exports = {
  displayName: 'browser',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/e2e/**/*.test.ts'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: ['node_modules/(?!(@noble|qr)/)'],
  testTimeout: 60_000,
  testSequencer: '<rootDir>/jest/longestFirst.js',
  maxWorkers: Math.max(1, Math.floor(bearable)),
}
