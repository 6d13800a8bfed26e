const { availableParallelism } = require('node:os')

const { countWorkers, memory } = require('./tools/lib/workers')

// With changes of the clock, wherever the tests run.
process.env.TZ = 'Europe/Berlin'
// In production, React lacks its functions for tests.
process.env.NODE_ENV = 'test'

const alias = { '^@/(.*)$': '<rootDir>/src/$1' }

const transformIgnorePatterns = [
  'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@react-navigation/.*|standard-navigation|react-redux|@reduxjs/toolkit|immer|@noble/.*|native-base|react-native-svg))',
]

/** The whole app with the modules that it has on one kind of phone. */
const onPhone = (platform) => ({
  displayName: platform,
  preset: `jest-expo/${platform}`,
  testMatch: ['<rootDir>/jest/phones/*.test.ts'],
  setupFiles: ['<rootDir>/jest/setup.ts', '<rootDir>/jest/phones/setup.ts'],
  moduleNameMapper: alias,
  transform: {
    '\\.[jt]sx?$': [
      'babel-jest',
      {
        caller: { name: 'metro', bundler: 'jest', platform },
        plugins: [require.resolve('./jest/phones/importAsRequire')],
      },
    ],
  },
  transformIgnorePatterns,
})

module.exports = {
  // A busy machine takes its time, and a test that is given up on goes on beside the next ones.
  testTimeout: 60_000,
  testSequencer: '<rootDir>/jest/longestFirst.js',
  maxWorkers: countWorkers(availableParallelism() - 1),
  // Idle workers that use more memory are restarted, as each test file leaves some behind. Restarts
  // take time, so the limit grows with the memory of the machine.
  workerIdleMemoryLimit: memory / 20,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo',
      testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
      setupFiles: ['<rootDir>/jest/setup.ts'],
      moduleNameMapper: alias,
      transformIgnorePatterns,
    },
    {
      displayName: 'simulator',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/simulator/**/*.test.ts'],
      moduleNameMapper: alias,
      transformIgnorePatterns: ['node_modules/(?!(@noble|qr)/)'],
    },
    onPhone('android'),
    onPhone('ios'),
  ],
}
