const { availableParallelism } = require('node:os')

const { countWorkers } = require('./tools/lib/workers')

const journeys = {
  testEnvironment: 'node',
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: ['node_modules/(?!(@noble|qr)/)'],
}

const mainJourneys = [
  'home/home',
  'home/tiles',
  'device/settings',
  'smart/actions',
  'house/rooms',
  'message/messages',
]

/** Journeys through the built app in a browser; each file has a simulated home of its own. */
module.exports = {
  projects: [
    { ...journeys, displayName: 'browser', testMatch: ['<rootDir>/e2e/**/*.test.ts'] },
    {
      ...journeys,
      displayName: 'other forms',
      testMatch: mainJourneys.map((name) => `<rootDir>/e2e/${name}.test.ts`),
      setupFiles: ['<rootDir>/e2e/support/otherForms.ts'],
    },
  ],
  // Only a hang takes so long.
  testTimeout: 600_000,
  testSequencer: '<rootDir>/jest/longestFirst.js',
  // A journey keeps a core busy with its browser, and leaves some work for its home and for itself.
  maxWorkers: countWorkers(availableParallelism() * 0.75),
}
