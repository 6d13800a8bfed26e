// With changes of the clock, wherever the tests run.
process.env.TZ = 'Europe/Berlin'

const alias = { '^@/(.*)$': '<rootDir>/src/$1' }

module.exports = {
  // A busy machine takes its time, and a test that is given up on goes on beside the next ones.
  testTimeout: 60_000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo',
      testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}'],
      setupFiles: ['<rootDir>/jest/setup.ts'],
      moduleNameMapper: alias,
      transformIgnorePatterns: [
        'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@react-navigation/.*|react-redux|@reduxjs/toolkit|immer|@noble/.*|native-base|react-native-svg))',
      ],
    },
    {
      displayName: 'simulator',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/simulator/**/*.test.ts'],
      moduleNameMapper: alias,
      transformIgnorePatterns: ['node_modules/(?!(@noble|qr)/)'],
    },
  ],
}
